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

/// Shows an amount of tickets that was won, above every screen, until the player takes it.
class RewardTicketsPanel final : public Component {
public:
    /// The tickets are taken. The panel goes by itself.
    Event<> PrepareClose;

    /// Neither seen nor in the way before it is shown.
    static RewardTicketsPanel* Create(const Data::IRewardItem& chestItem);
    void Initialize(const Data::IRewardItem& chestItem);
    void Show(float delay = 0);
    /// Or is about to be.
    static bool IsAnyShown();
    void Hide();

    // Called by the clip that shows it.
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
