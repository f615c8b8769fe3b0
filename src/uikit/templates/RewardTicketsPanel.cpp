/*
 * Fills and plays the popup that shows a reward as a picture and a number. Enabling it starts the
 * show animation, the clip then calls OnItemShow for particles and sound, and the button ends in
 * Hide.
 */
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
    const auto panelSettings = CastSettings<IRewardTicketsPanelSettings>(settings);
    onHideCallback = panelSettings->HideCallback();
    rewardAmountText->text = fmt::format("{}", panelSettings->RewardAmount());
    rewardAmountText->Owner().SetActive(panelSettings->RewardAmount() > 1);
    // Taken only the first time, before the line below overwrites it, so a later reward without a
    // sprite gets the template's picture back.
    if (!defaultSprite) defaultSprite = rewardSprite->sprite;
    rewardSprite->sprite = panelSettings->RewardSprite() ? panelSettings->RewardSprite() : defaultSprite;
}

void RewardTicketsPanel::OnItemShow() {
    for (const Ref<ParticleSystem>& each : particles) each->Play();
    TemplateServices::Play(soundSettings);
}

void RewardTicketsPanel::Hide() {
    panelAnimator->SetTrigger(AnimationHide);
    for (const Ref<ParticleSystem>& each : particles) each->Stop();
    // The callback travels with the hide request instead of being called here.
    TemplateServices::Hide(*this, TakeCallback(onHideCallback));
}

}  // namespace Modules::UiKit
