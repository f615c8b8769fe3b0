/*
 * Declares a strength-test game: a counter of blows, the rewards, the tower, the striker and the
 * screen around them. The tower and the screen each hold a shared pointer to a counter. Start and
 * finish of a blow travel as events on the framework's bus, so the striker needs no pointer to the
 * screen or the tower. The screen hides its buttons when a blow starts and has a separate handler
 * for its finish. Subscription tokens are kept as members so that the subscriptions can be ended
 * later.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "framework/events/EventDispatcher.h"
#include "meta/PowerMeterMachine.h"
#include "meta/PowerMeterStriker.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"
#include "uikit/video/RewardedVideoPlacements.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::SceneObject;
using Engine::Sprite;

/// Counts the blows.
class PowerMeterService {
public:
    virtual ~PowerMeterService() = default;
    // With a maximum of 3 this holds at 0, 1 and 2 blows and fails at 3.
    virtual bool CanHit() const { return hits < maxHits; }
    virtual void Reset() { hits = 0; }
    // Checks and counts in one step. The third call returns true and leaves the count at 3; a
    // fourth returns false and changes nothing until Reset.
    virtual bool TryHit() { return CanHit() ? (++hits, true) : false; }
    int MaxHits() const { return maxHits; }
    int Hits() const { return hits; }

private:
    int maxHits = 3, hits = 0;
};

// Tells apart the two kinds of reward; a reward is Money unless set otherwise.
enum class PowerMeterRewardType { Money, Prize };
REFLECT_ENUM(PowerMeterRewardType, Money, Prize)

struct PowerMeterReward {
    std::string id;
    int rewardAmount = 0;
    Ref<Sprite> rewardSprite;
    PowerMeterRewardType rewardType = PowerMeterRewardType::Money;
    REFLECT_RECORD(PowerMeterReward, id, rewardAmount, rewardSprite, rewardType)
};
using PowerMeterRewardList = std::vector<PowerMeterReward>;

// On the framework's bus, with the number of the blow.
struct PowerMeterOnHitStart final : General::IEvent {
    explicit PowerMeterOnHitStart(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};
struct PowerMeterOnHitFinish final : General::IEvent {
    explicit PowerMeterOnHitFinish(int hitCount) : hitCount(hitCount) {}
    int hitCount;
};

/// The window in the tower that shows one reward.
class PowerMeterRewardSlot : public Engine::Component {
public:
    // Refers to the slot's own copy, so the result must not outlive the slot.
    const PowerMeterReward& RewardItem() const { return rewardItem; }
    virtual void Initialize(const PowerMeterReward& currentRewardItem);
    virtual void SetAttachmentEnabled(bool enabled);

private:
    Ref<Image> image;
    Ref<Label> rewardText;
    Ref<Engine::Skeleton> powerMeterAnimator;
    std::string textSlotName, textAttachmentName;  // what lies behind an amount
    PowerMeterReward rewardItem;
    REFLECT(PowerMeterRewardSlot, Engine::Component, image, rewardText, powerMeterAnimator, textSlotName, textAttachmentName)
};

/// The tower. Every blow is over when its reward has shown itself.
class PowerMeterController : public Meta::PowerMeterMachine {
public:
    virtual PowerMeterRewardSlot* GetSlot(int index) const;
    virtual void Initialize(const PowerMeterRewardList& rewards, std::shared_ptr<PowerMeterService> service);

protected:
    void OnEnable() override;
    void OnDisable() override;
    // Needs the service, unlike MaxHits, which answers 0 while there is none.
    int Hits() override { return powerMeterService->Hits(); }
    int MaxHits() override { return powerMeterService ? powerMeterService->MaxHits() : 0; }
    void OnSlotAnimationEnd() override;

private:
    std::vector<Ref<PowerMeterRewardSlot>> slots;
    std::shared_ptr<PowerMeterService> powerMeterService;
    // Keeps the subscription to the start of a blow, so that it can be ended.
    General::SubscriptionTokenPtr onHitStartToken;
    REFLECT(PowerMeterController, Meta::PowerMeterMachine, slots)
};

/// The one who strikes.
class PowerMeterCharacterController : public Meta::PowerMeterStriker {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    General::SubscriptionTokenPtr onHitStartToken;
    REFLECT_METHODS(Charging, Discharge)
    REFLECT(PowerMeterCharacterController, Meta::PowerMeterStriker)
};

// Builds on the settings of screens with advertising, whose video placement the final class below
// provides.
class IPowerMeterSettings : public IAdvertisedScreenSettings {
public:
    using RewardObject = Engine::Delegate<SceneObject*(int index)>;
    using GetReward = Engine::Delegate<void(const PowerMeterReward&)>;

    ASKED(PowerMeterRewardList, Rewards)  // one for each blow
    ASKED(RewardObject, GetRewardObject)  // none for what is shown as an amount
    ASKED(Action, OnScreenHide)
    ASKED(GetReward, OnRewardGet)
    ASKED(IntQuery, GetMoney)
};
class PowerMeterSettings final : public IPowerMeterSettings {
    SETTING(PowerMeterRewardList, Rewards)
    SETTING(RewardObject, GetRewardObject)
    SETTING(Action, OnScreenHide)
    SETTING(GetReward, OnRewardGet)
    SETTING(IntQuery, GetMoney)
public:
    // Returning a reference is fine because the string is a member; it lives as long as these
    // settings do.
    const std::string& RewardVideoPlacement() const override { return placement; }

private:
    const std::string placement = RewardedVideoPlacements::PowerMeter;
};

/// Three blows: the first is free, the others cost a video each. Each has its reward.
class PowerMeterScreen : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    virtual void UpdateUi(int hits);
    virtual void ShowButtons(int hits);
    // -1 can't be a real count, as the counter starts at 0 and only goes up or back to 0.
    virtual void HideButtons() { ShowButtons(-1); }
    virtual void Hide();
    // The blow is used as an index from 0, so blows 0 to 2 need three sounds in the template. A
    // missing one makes at() throw.
    virtual void PlayHitSound(int hit) { TemplateServices::Play(hitSoundSettings.at(static_cast<size_t>(hit))); }
    // Declining the video counts as closing the screen, here and for the third blow's button, so
    // an override of CloseButton_OnClick covers both.
    virtual void SuperHitRewardedButton_OnSkipButtonClick() { CloseButton_OnClick(); }
    virtual void MegaHitRewardedButton_OnSkipButtonClick() { CloseButton_OnClick(); }
    virtual void CloseButton_OnClick();
    // The free blow goes straight to Hit, with no video result to wait for.
    virtual void FreeHitButton_OnClick() { Hit(); }
    virtual void SuperHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result);
    virtual void MegaHitRewardedButton_OnRewardedVideoButtonShow(AdActionResultType result);
    // Hiding follows the event and not the click, so it works the same whichever button led to the
    // blow.
    virtual void PowerMeter_OnHitStart(const PowerMeterOnHitStart&) { HideButtons(); }
    virtual void PowerMeter_OnHitFinish(const PowerMeterOnHitFinish& info);
    virtual void RewardTicketsPanel_OnPrepareClose();

private:
    void Hit();

    Ref<MoneyWidget> moneyCounter;
    Ref<Button> closeButton, freeHitButton;
    Ref<RewardedVideoAdvertisingButton> superHitRewardedButton, megaHitRewardedButton;
    Ref<PowerMeterController> powerMeterController;
    std::vector<SoundSettings> hitSoundSettings;
    // The count behind the screen; the tower takes a shared pointer to such a service in its own
    // Initialize.
    std::shared_ptr<PowerMeterService> powerMeterService;
    General::SubscriptionTokenPtr onHitStartToken, onHitFinishToken;
    std::shared_ptr<IPowerMeterSettings> powerMeterSettings;
    bool isClosed = false;  // in this showing

    REFLECT(PowerMeterScreen, UiScreen, moneyCounter, closeButton, freeHitButton, superHitRewardedButton, megaHitRewardedButton,
            powerMeterController, hitSoundSettings)
};

}  // namespace Modules::UiKit
