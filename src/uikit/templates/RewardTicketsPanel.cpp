#include "uikit/templates/RewardTicketsPanel.h"

#include <fmt/format.h>

#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

void RewardTicketsPanel::OnEnable() {
    Listen(buttonGet->Click, &RewardTicketsPanel::ButtonGet_OnClick);
    panelAnimator->SetTrigger(AnimationShow);
}

void RewardTicketsPanel::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = CastSettings<IRewardTicketsPanelSettings>(settings);
    onHideCallback = own->HideCallback();
    rewardAmountText->text = fmt::format("{}", own->RewardAmount());
    rewardAmountText->Owner().SetActive(own->RewardAmount() > 1);
    if (!defaultSprite) defaultSprite = rewardSprite->sprite;
    rewardSprite->sprite = own->RewardSprite() ? own->RewardSprite() : defaultSprite;
}

void RewardTicketsPanel::OnItemShow() {
    for (const Ref<ParticleSystem>& each : particles) each->Play();
    TemplateServices::Play(soundSettings);
}

void RewardTicketsPanel::Hide() {
    panelAnimator->SetTrigger(AnimationHide);
    for (const Ref<ParticleSystem>& each : particles) each->Stop();
    TemplateServices::HideCurrentPopup();
    TakeCallback(onHideCallback).Call();
}

}  // namespace Modules::UiKit
