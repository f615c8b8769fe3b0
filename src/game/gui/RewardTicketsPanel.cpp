/*
 * Displays the amount won and reports when it has been collected. Create fills in the amount
 * through Initialize, and Show starts the animation, which calls OnItemShow for the particles and
 * the sound. The button leads through Hide to Close, which raises PrepareClose and destroys the
 * panel.
 */
#include "game/gui/RewardTicketsPanel.h"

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

// Subscribe to PrepareClose before calling this, since an inactive panel raises it immediately and
// is then destroyed.
void RewardTicketsPanel::Show() {
    if (Owner().IsActive()) panelAnimator->SetTrigger("Show");
    else Close();  // the panel couldn't be loaded
}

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
