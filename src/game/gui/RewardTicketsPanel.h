#pragma once
#include "engine/animation/Animator.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ISoundsService;
}
namespace Mirovane::Data {
class IRewardItem;
}

namespace Mirovane::Gui {

/// Shows the number of tickets won, in front of every screen, until the player collects them.
class RewardTicketsPanel final : public Component {
public:
    /// Raised when the tickets have been collected. The panel destroys itself.
    Event<> PrepareClose;

    /// Invisible and not blocking input until it is shown.
    static RewardTicketsPanel* Create(const Data::IRewardItem& chestItem);
    void Initialize(const Data::IRewardItem& chestItem);
    void Show();
    void Hide();

    // Called by the show animation.
    void OnItemShow();

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void ButtonGet_OnClick();
    void Close();

    Ref<Label> rewardAmountText;
    Ref<Button> buttonGet;
    std::vector<Ref<ParticleSystem>> particles;
    Ref<Animator> panelAnimator;
    ISoundsService* soundService = nullptr;

    REFLECT_METHODS(OnItemShow)
    REFLECT(RewardTicketsPanel, Component, rewardAmountText, buttonGet, particles, panelAnimator)
};

}  // namespace Mirovane::Gui
