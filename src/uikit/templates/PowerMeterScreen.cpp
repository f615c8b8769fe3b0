/*
 * Runs the strength tester from opening to closing. The free button or a successful video leads to
 * Hit, which counts the hit, publishes its start and hands out the reward. When the controller
 * publishes the finish, the reward is presented, and closing that panel updates the money and
 * offers the next hit or hides the screen. Initialize must come first, since it creates the
 * counter shared with the controller.
 */
#include "uikit/templates/PowerMeterScreen.h"

#include "framework/events/EventDispatcher.h"
#include "uikit/templates/ShowReward.h"

namespace Modules::UiKit {

using General::EventDispatcher;

void PowerMeterScreen::OnEnable() {
    Listen(freeHitButton->Click, &PowerMeterScreen::FreeHitButton_OnClick);
    Listen(closeButton->Click, &PowerMeterScreen::CloseButton_OnClick);
    Listen(superHitRewardedButton->OnSingleRewardedVideoButtonShow, &PowerMeterScreen::SuperHitRewardedButton_OnRewardedVideoButtonShow);
    Listen(megaHitRewardedButton->OnSingleRewardedVideoButtonShow, &PowerMeterScreen::MegaHitRewardedButton_OnRewardedVideoButtonShow);
    Listen(superHitRewardedButton->OnSkipButtonClick, &PowerMeterScreen::SuperHitRewardedButton_OnSkipButtonClick);
    Listen(megaHitRewardedButton->OnSkipButtonClick, &PowerMeterScreen::MegaHitRewardedButton_OnSkipButtonClick);
    onHitStartToken = EventDispatcher::Subscribe<PowerMeterOnHitStart>(this, &PowerMeterScreen::PowerMeter_OnHitStart);
    onHitFinishToken = EventDispatcher::Subscribe<PowerMeterOnHitFinish>(this, &PowerMeterScreen::PowerMeter_OnHitFinish);
}

void PowerMeterScreen::OnDisable() {
    EventDispatcher::Unsubscribe(onHitStartToken);
    EventDispatcher::Unsubscribe(onHitFinishToken);
    UiScreen::OnDisable();
}

void PowerMeterScreen::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(settings, std::move(stateEvents));
    powerMeterSettings = CastSettings<IPowerMeterSettings>(settings);
    // A new counter for each visit. The controller still holds the old one at this point and uses
    // it to decide whether to rewind.
    powerMeterService = std::make_shared<PowerMeterService>();
    // Hit n takes reward n - 1, so with three hits a list of two would leave the last one without
    // a reward. Longer lists are accepted.
    if (static_cast<int>(powerMeterSettings->Rewards().size()) < powerMeterService->MaxHits())
        throw Engine::ArgumentError("The strength tester needs a reward for each hit");
    // The first call returns the delegate, the second runs it to get the amount.
    moneyCounter->Initialize(powerMeterSettings->GetMoney()());
    superHitRewardedButton->Initialize(powerMeterSettings->Placement());
    megaHitRewardedButton->Initialize(powerMeterSettings->Placement());
    powerMeterController->Initialize(powerMeterSettings->Rewards(), powerMeterService);
    UpdateUi(0);
}

void PowerMeterScreen::UpdateUi(int hits) {
    HideButtons();
    ShowButtons(hits);
    // After the third of three hits ShowButtons finds no button to show, so the screen closes.
    if (hits == powerMeterService->MaxHits()) Hide();
}

void PowerMeterScreen::ShowButtons(int hits) {
    // The number of hits already made picks the button: 0 the free one, 1 the super one, 2 the
    // mega one. Other values, such as the -1 from HideButtons, hide all three.
    freeHitButton->Owner().SetActive(hits == 0);
    superHitRewardedButton->Owner().SetActive(hits == 1);
    megaHitRewardedButton->Owner().SetActive(hits == 2);
}

void PowerMeterScreen::Hit() {
    if (!powerMeterService->TryHit()) throw Engine::InvalidOperationError("There are no hits left");
    // TryHit has already raised the count, so the first hit reads 1 here and uses sound 0 and slot
    // 0.
    const int hits = powerMeterService->Hits();
    PlayHitSound(hits - 1);
    // This screen listens too and hides its buttons, which keeps the player from starting another
    // hit while this one plays.
    EventDispatcher::Dispatch(PowerMeterOnHitStart(hits));
    // Give it now, since the hit may have cost a video, and the player may leave before it is presented.
    powerMeterSettings->OnRewardGet().Call(powerMeterController->GetSlot(hits - 1)->RewardItem());
}

void PowerMeterScreen::SuperHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result) {
    // Any other result leaves the count as it is, so the same hit is still to be had.
    if (result == AdActionResultType::Success) Hit();
}
void PowerMeterScreen::MegaHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result) {
    if (result == AdActionResultType::Success) Hit();
}

void PowerMeterScreen::PowerMeter_OnHitFinish(const PowerMeterOnHitFinish& info) {
    if (!TemplateServices::IsOpen(*this)) return;  // the panel would cover the next screen
    const int index = info.hitCount - 1;
    const PowerMeterReward& reward = powerMeterController->GetSlot(index)->RewardItem();
    // The object is requested whatever the reward is, but passed on only for a prize. A missing
    // delegate counts as no object.
    const auto& getObject = powerMeterSettings->GetRewardObject();
    SceneObject* object = getObject ? getObject(index) : nullptr;
    ShowReward(reward.rewardType == PowerMeterRewardType::Prize ? object : nullptr, reward.rewardSprite, reward.rewardAmount,
               {this, &PowerMeterScreen::RewardTicketsPanel_OnPrepareClose});
}

void PowerMeterScreen::RewardTicketsPanel_OnPrepareClose() {
    // The reward was handed out in Hit; only the display catches up here, after the player has
    // seen what was won.
    moneyCounter->SetValueWithBounce(powerMeterSettings->GetMoney()());
    UpdateUi(powerMeterService->Hits());
}

void PowerMeterScreen::CloseButton_OnClick() {
    superHitRewardedButton->StopRewardRequest();
    megaHitRewardedButton->StopRewardRequest();
    Hide();
}

// Called by the last reward and by the close button.
void PowerMeterScreen::Hide() {
    // Once the screen is no longer open, a further call does nothing, so OnScreenHide isn't passed
    // on again.
    if (TemplateServices::IsOpen(*this)) TemplateServices::Hide(*this, powerMeterSettings->OnScreenHide());
}

}  // namespace Modules::UiKit
