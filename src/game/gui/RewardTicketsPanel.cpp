#include "game/gui/RewardTicketsPanel.h"

#include "engine/tween/Tweens.h"
#include "game/base/Paths.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane::Gui {

static Ref<RewardTicketsPanel> shownPanel;

RewardTicketsPanel* RewardTicketsPanel::Create(int tickets, const Action& onClose, float delay) {
    return PrizePanel::Create<RewardTicketsPanel>(Paths::Screens::RewardTicketsPanel, onClose, tickets, delay);
}

void RewardTicketsPanel::Initialize(int tickets, float delay) {
    shownPanel = this;
    rewardAmountText->text = fmt::format("{}", tickets);
    const auto show = [this] { panelAnimator->SetTrigger("Show"); };
    if (delay > 0) Tweens::Sequence(this).Wait(delay).Then(show);
    else show();
}

bool RewardTicketsPanel::IsAnyShown() { return shownPanel; }

void RewardTicketsPanel::OnEnable() { Listen(buttonGet->Click, &RewardTicketsPanel::Close); }

void RewardTicketsPanel::OnItemShow() {
    for (ParticleSystem* system : particles) system->Play();
    ServicesHub::Instance().Sounds().Play(Sounds::AudioKeys::Ui::ConfettiDrop);
}

}  // namespace Mirovane::Gui
