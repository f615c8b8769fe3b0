/*
 * Ties the buttons, the rewarded videos, the meter and the reward panel into one sequence of hits.
 * The screen counts the hits in a service shared with the controller, and the two signal the start
 * and finish of a hit through events. Derived classes can replace the handlers and display steps,
 * while Hit stays private so that counting, event and reward remain together.
 */
#pragma once
#include "uikit/UiScreen.h"
#include "uikit/templates/PowerMeterController.h"
#include "uikit/templates/PowerMeterEvents.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;

/// Three hits at the strength tester, each with a reward: the first is free, the others cost a video each.
class PowerMeterScreen : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    virtual void UpdateUi(int hits);
    virtual void ShowButtons(int hits);
    // No hit count is ever -1, so this matches none of the buttons.
    virtual void HideButtons() { ShowButtons(-1); }
    virtual void Hide();
    // Takes an index from 0. The at call throws when there is no entry, so hitSoundSettings needs
    // one for each possible hit.
    virtual void PlayHitSound(int hit) { TemplateServices::Play(hitSoundSettings.at(static_cast<size_t>(hit))); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    // Skipping the video ends the visit, as the close button does.
    virtual void SuperHitRewardedButton_OnSkipButtonClick() { CloseButton_OnClick(); }
    virtual void MegaHitRewardedButton_OnSkipButtonClick() { CloseButton_OnClick(); }
    virtual void CloseButton_OnClick();
    virtual void FreeHitButton_OnClick() { Hit(); }
    virtual void SuperHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result);
    virtual void MegaHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result);
    virtual void PowerMeter_OnHitStart(const PowerMeterOnHitStart&) { HideButtons(); }
    virtual void PowerMeter_OnHitFinish(const PowerMeterOnHitFinish& info);
    virtual void RewardTicketsPanel_OnPrepareClose();

private:
    // Throws if no hit is left. The count goes up first because the sound, event and slot are all
    // derived from it.
    void Hit();

    Ref<MoneyWidget> moneyCounter;
    Ref<Button> closeButton, freeHitButton;
    Ref<RewardedVideoAdvertisingButton> superHitRewardedButton, megaHitRewardedButton;
    Ref<PowerMeterController> powerMeterController;
    std::vector<SoundSettings> hitSoundSettings;
    std::shared_ptr<PowerMeterService> powerMeterService;
    // Kept from OnEnable so that OnDisable can end these two subscriptions.
    General::SubscriptionTokenPtr onHitStartToken, onHitFinishToken;
    std::shared_ptr<IPowerMeterSettings> powerMeterSettings;

    REFLECT(PowerMeterScreen, UiScreen, moneyCounter, closeButton, freeHitButton, superHitRewardedButton, megaHitRewardedButton,
            powerMeterController, hitSoundSettings)
};

}  // namespace Modules::UiKit
