#include "game/gui/RewardTicketsPanel.h"

#include "engine/tween/Tweens.h"
#include "game/base/Paths.h"
#include "game/gui/PrizePanel.h"
#include "game/gui/RoomDissolve.h"
#include "game/shop/IRewardItem.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane::Gui {

RewardTicketsPanel* RewardTicketsPanel::Create(const Data::IRewardItem& chestItem) {
    return CreatePrizePanel<RewardTicketsPanel>(Paths::Screens::RewardTicketsPanel, chestItem);
}

void RewardTicketsPanel::Initialize(const Data::IRewardItem& chestItem) {
    rewardAmountText->text = fmt::format("{}", chestItem.RewardAmount());
}

void RewardTicketsPanel::OnWake() { soundService = &ServicesHub::Instance().Sounds(); }
void RewardTicketsPanel::OnEnable() { Listen(buttonGet->Click, &RewardTicketsPanel::ButtonGet_OnClick); }

static Ref<RewardTicketsPanel> shownPanel;

void RewardTicketsPanel::Show(float delay) {
    if (!Owner().IsActive()) return Close();  // the panel couldn't be loaded
    shownPanel = this;
    const auto show = [this] { panelAnimator->SetTrigger("Show"); };
    if (delay > 0) Tweens::Sequence(this).Wait(delay).Then(show);
    else show();
}
bool RewardTicketsPanel::IsAnyShown() { return shownPanel; }

void RewardTicketsPanel::Hide() {
    panelAnimator->SetTrigger("Hide");
    for (ParticleSystem* system : particles) system->Stop();
}

void RewardTicketsPanel::OnItemShow() {
    for (ParticleSystem* system : particles) system->Play();
    soundService->Play(Sounds::AudioKeys::Ui::ConfettiDrop);
}

void RewardTicketsPanel::ButtonGet_OnClick() {
    if (Owner().IsDestroying()) return;  // already collected
    Hide();
    Close();
}

void RewardTicketsPanel::Close() {
    RoomDissolve::Begin();
    PrepareClose.Raise();
    Destroy(&Owner());
}

}  // namespace Mirovane::Gui
