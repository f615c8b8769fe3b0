#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/gui/PrizePanel.h"

namespace Mirovane::Gui {

/// Shows an amount of tickets that was won.
class RewardTicketsPanel final : public PrizePanel {
public:
    /// Neither seen nor in the way until the delay is over.
    static RewardTicketsPanel* Create(int tickets, const Action& onClose, float delay = 0);
    void Initialize(int tickets, float delay);
    /// Or is about to be.
    static bool IsAnyShown();

    // Called by the clip that shows it.
    void OnItemShow();

protected:
    void OnEnable() override;

private:
    Ref<Label> rewardAmountText;
    Ref<Button> buttonGet;
    std::vector<Ref<ParticleSystem>> particles;
    Ref<Animator> panelAnimator;

    REFLECT_METHODS(OnItemShow)
    REFLECT(RewardTicketsPanel, PrizePanel, rewardAmountText, buttonGet, particles, panelAnimator)
};

}  // namespace Mirovane::Gui
