/*
 * Runs the result screen in two parts, stars and coins, in the order that the settings choose.
 * Initialize loads the amounts and schedules SetStars; a stars-first screen counts its stars from
 * there, a coins-first one in StarsProgress after the coins are paid. Each counted star passes
 * through FillRewardProgress, which reports it, lowers pendingStars and may start an unlock popup
 * that holds up the next step. PayRest gives whatever is still owed when the screen closes or the
 * program quits, so pendingStars and areCoinsPaid must stay in step with the payments.
 */
#include "uikit/templates/UiScreenResultUnlock.h"

#include <fmt/format.h>
#include <algorithm>

#include "engine/base/Program.h"
#include "engine/ui/UiTweens.h"
#include "uikit/IUiManager.h"
#include "uikit/templates/UiPopupUnlock.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;
using RewardType = StarsRewardType;

void UiScreenResultUnlock::OnEnable() {
    Listen(coinsRewardedButton->OnSkipButtonClick, &UiScreenResultUnlock::CoinsRewardedButton_OnSkipButtonClick);
    Listen(starsRewardedButton->OnSkipButtonClick, &UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick);
    // Continue and skip share one handler, since both mean that the player is done with the stars.
    Listen(starsContinueButton->Click, &UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick);
    Listen(coinsRewardedButton->OnRewardedVideoButtonShow, &UiScreenResultUnlock::CoinsRewardedButton_OnRewardButtonClick);
    Listen(starsRewardedButton->OnRewardedVideoButtonShow, &UiScreenResultUnlock::StarsRewardedButton_OnRewardButtonClick);
    Listen(builderButton->Click, &UiScreenResultUnlock::BuilderButton_OnClick);
    Listen(moneyWidget->OnFlightEnd, &UiScreenResultUnlock::MoneyWidget_OnFlightEnd);
    // Quitting may not go through OnHide, so the debt is settled here as well. PayRest gives
    // nothing the second time if both happen.
    Listen(Engine::Program::Quitting(), &UiScreenResultUnlock::PayRest);
}

void UiScreenResultUnlock::Initialize(ScreenSettings screenSettings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = CastSettings<IResultUnlockSettings>(screenSettings);
    // Sequences tagged with this screen may be left from an earlier showing, and would act on the
    // values set below.
    Tweens::Kill(this);
    canSwitchStars = true;
    // The coins are owed from here on, until a button or PayRest sets areCoinsPaid again.
    wasStarsGot = areCoinsPaid = false;
    images = settings->RewardImageSettings();
    starsReward = settings->StarsReward();
    starsToUnlock = settings->CurrentShapeStarsCount();
    coinsReward = settings->CoinsReward();
    currentStarsCount = settings->CurrentStarsCount();

    coinsRewardButtonGroup->alpha = starsRewardButtonGroup->alpha = 0;
    coinsRewardButtonGroup->interactable = starsRewardButtonGroup->interactable = false;
    builderButton->Owner().SetActive(false);
    moneyWidget->Initialize(settings->GetCurrency()());
    coinsRewardedButton->Initialize(RewardedVideoPlacements::ResultCoins);
    starsRewardedButton->Initialize(RewardedVideoPlacements::ResultStars);
    coinsRewardedButton->SetInteractable(false);
    starsRewardedButton->SetInteractable(false);
    SetStarsRewardAvailability();
    if (!settings->FirstShowStarsReward()) {
        moneyRewardLabel->text = fmt::format("{}", coinsReward);
        if (settings->StarsRewardType() == RewardType::Builder && settings->FillBuilderRewardSettings()) UseBuilderReward();
    }
    ShowTexts();
    SetRewardImage(images.rewardImage, images.rewardBackImage);
    // Must follow UseBuilderReward, which may replace the price that the bar and the label are
    // based on.
    ShowProgress();
    SwitchScreenComponents(settings->FirstShowStarsReward());

    for (const LevelCompleteStar& star : stars) {
        star.back->color.a = 0;
        star.icon->GetTransform().SetLocalScale(0);
    }
    for (const Ref<ParticleSystem>& each : startParticles) {
        each->Restart();
        TemplateServices::Play(confettiDropSound);
    }
    // Each counted star lowers this number, and PayRest gives what is left of it. Three earned
    // stars with three slots start it at 3; without a stars part nothing is owed.
    pendingStars = HasStarsPart() ? VisibleStars() : 0;
    CallLater(this, starsAppearanceDelay, [this] { SetStars(); });
}

// A stars-first screen has this part even without a price. A coins-first one needs a reward type
// and a positive price, so the -1 from UseBuilderReward turns the part off.
bool UiScreenResultUnlock::HasStarsPart() const {
    return settings->FirstShowStarsReward() || (settings->StarsRewardType() != RewardType::None && starsToUnlock > 0);
}

// Without a builder the price becomes -1, which fails the checks for a positive price: the bar
// stays empty, and the screen closes after the coins.
void UiScreenResultUnlock::UseBuilderReward() {
    images = {hammerFrontImage, hammerBackImage};
    const auto builder = Builder::IBuilderService::Find();
    starsToUnlock = builder ? builder->UnlockService().GetNextUnlockPrice() : -1;
}

// The labels show either the factor or the gain. With 50 coins and a multiplier of 3 that is "x3",
// or "+100" for what the video adds to the 50 that the player gets anyway.
void UiScreenResultUnlock::ShowTexts() {
    const int multiplier = CoinsMultiplier();
    if (!showValuesOnButtons) {
        moneyRewardMultiplierLabel->text = fmt::format("x{}", multiplier);
        return;
    }
    moneyRewardMultiplierLabel->text = coinsFreeCount->text = fmt::format("+{}", coinsReward * (multiplier - 1));
    starsRewardedCount->text = starsFreeCount->text = fmt::format("+{}", StarsRewardCount);
}

void UiScreenResultUnlock::ShowProgress() {
    // The cast avoids an integer division, which would give 0 until the reward is full. 7 of 10
    // stars fill 0.7 of the image; 12 of 10 are clamped to 1, while the label still reads "12/10".
    const float part = starsToUnlock > 0 ? static_cast<float>(currentStarsCount) / static_cast<float>(starsToUnlock) : 0;
    rewardImage->fillAmount = std::clamp(part, 0.0f, 1.0f);
    starsCountLabel->text = fmt::format("{}/{}", currentStarsCount, starsToUnlock);
}

// Front and back fall back separately, so one missing sprite doesn't replace the other.
void UiScreenResultUnlock::SetRewardImage(const Ref<Sprite>& rewardSprite, const Ref<Sprite>& rewardBackSprite) {
    rewardImage->sprite = rewardSprite ? rewardSprite : errorSpriteFront;
    rewardBackImage->sprite = rewardBackSprite ? rewardBackSprite : errorSpriteBack;
}

// All backs fade in together, then the earned icons pop up one after another. With the default
// timings, three icons start at 0.3, 0.4 and 0.5 seconds and are full size at 0.6, 0.7 and 0.8. On
// a stars-first screen each star is counted at that moment; otherwise the icons are only shown,
// and StarsProgress counts them later.
void UiScreenResultUnlock::SetStars() {
    TemplateServices::Play(fireworks);
    const bool isStarsFirst = settings->FirstShowStarsReward();
    Engine::TweenSequence appearance = Tweens::Sequence().SetId(this);
    for (const LevelCompleteStar& star : stars) appearance.Insert(0, Tweens::Fade(star.back, 1, starsAnimationDuration));
    for (int i = 0; i < VisibleStars(); ++i) {
        const float start = starsAnimationDuration + static_cast<float>(i) * starsAnimationTimeOffset;
        const Ref<Image>& icon = stars[static_cast<size_t>(i)].icon;
        appearance.Insert(start, Tweens::Scale(icon, 1, starsAnimationDuration).SetEase(starsScaleCurve));
        if (isStarsFirst) appearance.Insert(start + starsAnimationDuration, Action(this, [this, i] { UpdateProgress(i); }));
    }
    // Appended after the stars, so the row appears last. The button is enabled at once, but its
    // row stays locked until the fade ends.
    ShowRow(appearance, isStarsFirst ? starsRewardButtonGroup : coinsRewardButtonGroup);
    (isStarsFirst ? starsRewardedButton : coinsRewardedButton)->SetInteractable(true);
}

/// Copies of the stars fly into the reward, and must be drawn in front of it.
void UiScreenResultUnlock::StarsProgress() {
    starsRoot->GetTransform().SetAsLastSibling();
    // Kept in a member so that LandStars can finish it early, and tagged with this screen so that
    // PayRest can kill it.
    starsFlight = Tweens::Sequence().SetId(this);
    for (int i = 0; i < VisibleStars(); ++i) {
        const float start = starsAnimationDuration + static_cast<float>(i) * starsAnimationTimeOffset;
        Image& icon = *stars[static_cast<size_t>(i)].icon;
        const Ref<SceneObject> copy = Engine::Instantiate(&icon.Owner(), icon.GetTransform().Parent());
        // PayRest destroys the copies through this list, since a killed flight never reaches the
        // step that does so below.
        flyingStars.push_back(copy);
        starsFlight.Insert(start, Tweens::Move(copy, shapeImageTransform->Position(), starsAnimationDuration).SetEase(starsScaleCurve));
        starsFlight.Insert(start + starsAnimationDuration, Action(this, [this, i, copy] {
                               UpdateProgress(i);
                               Engine::Destroy(copy);
                           }));
    }
}

// Counts one star that has arrived. If the stars reward is active, the count waits for another
// flight by starsFlightController and happens in its callback; otherwise it happens at once. The
// sounds are checked separately, as their list may be shorter than the stars.
void UiScreenResultUnlock::UpdateProgress(int starIndex) {
    const auto index = static_cast<size_t>(starIndex);
    if (index < starSounds.size()) TemplateServices::Play(starSounds[index]);
    if (index < stars.size()) stars[index].particle->Restart();
    if (isStarsRewardActive && index < stars.size())
        starsFlightController->ProcessCoinsAnimation(stars[index].icon->GetTransform(), {this, [this] { FillRewardProgress(1); }});
    else FillRewardProgress(1);
}

// Reports the stars first and updates the picture afterwards, so a star is given even when there
// is nothing left to show. Passing 0 only repeats the check for a due reward, as
// UnlockPopup_OnClosed does.
void UiScreenResultUnlock::FillRewardProgress(int starsCount) {
    currentStarsCount += starsCount;
    pendingStars -= starsCount;
    settings->OnGetStars().Call(starsCount);
    const bool isContent = settings->StarsRewardType() == RewardType::Content;
    // The last reward may have left more stars than the next one costs.
    const bool isDue = isContent && canSwitchStars && currentStarsCount >= starsToUnlock;
    // Leaves without a price, or past the price with no reward due. For example, with a price of
    // 10 the star that makes 11 is reported, but the bar stays as it is while the popup for the
    // tenth is pending.
    if (starsToUnlock <= 0 || (currentStarsCount > starsToUnlock && !isDue)) return;
    ShowProgress();
    // A bounce that is cut short would leave the image enlarged, and the next one would then
    // return to that size instead of 1.
    Tweens::Kill(shapeImageTransform);
    shapeImageTransform->SetLocalScale(1);
    Tweens::Scale(shapeImageTransform, receiveScale, receiveDuration).SetEase(receiveCurve).SetLoops(2, Engine::LoopType::Yoyo);
    if (isDue) GiveRewardToUser();
    // Single stars raise the count through the exact price, and for a builder reward anything
    // above it has already returned. Equality therefore holds on the star that completes the
    // price.
    if (currentStarsCount == starsToUnlock && settings->StarsRewardType() == RewardType::Builder) {
        builderButton->Owner().SetActive(true);
        starsRewardedButtonObject->SetActive(false);
        starsContinueButton->Owner().SetActive(false);
    }
}

// Clearing canSwitchStars stops a further star from granting the same reward again, and keeps the
// buttons from moving on before the popup is closed.
void UiScreenResultUnlock::GiveRewardToUser() {
    canSwitchStars = false;
    rewardParticle->Restart();
    TemplateServices::Play(confettiDropSound);
    CallLater(this, unlockPopupDelay, [this] {
        auto popup = std::make_shared<PopupUnlockSettings>();
        popup->SetImage(images.rewardImage ? images.rewardImage : errorSpriteFront);
        popup->SetOnScreenHide({this, &UiScreenResultUnlock::UnlockPopup_OnClosed});
        UiManager()->Show(UiPopupType::Unlock, popup);
    });
}

/// The stars are only spent now, together with receiving the reward, since the program may be closed before.
void UiScreenResultUnlock::UnlockPopup_OnClosed() {
    // The old price is needed twice before it is replaced below. With 12 stars and a price of 10,
    // the settings are told -10 and 2 stars remain for the next reward.
    currentStarsCount -= starsToUnlock;
    settings->OnGetStars().Call(-starsToUnlock);
    settings->OnRewardComplete().Call();
    if (const auto& next = settings->NextRewardImageSettings()) images = next();
    SetRewardImage(images.rewardImage, images.rewardBackImage);
    const auto& nextPrice = settings->NextShapeStarsCount();
    // No next price gives 0, which switches the stars reward off and makes FillRewardProgress
    // return without touching the bar.
    starsToUnlock = nextPrice ? nextPrice() : 0;
    SetStarsRewardAvailability();
    // Has to be set before the call below, as FillRewardProgress grants a reward only while this
    // is true. It becomes false again if the 2 remaining stars, say, already pay for the next one.
    canSwitchStars = true;
    FillRewardProgress(0);
    if (!canSwitchStars) return;  // the remaining stars were enough for the next reward
    // On a stars-first screen this moves on only if wasStarsGot is set, by the video or by a
    // press. Otherwise the stars row stays for the player to choose.
    if (settings->FirstShowStarsReward()) SwitchStarsToCoins();
    else Hide();
}

// Offers the video only while more stars have a use: this level doesn't complete the reward, or
// another one follows. With a price of 10, 6 stars plus 3 make 9 and keep it active; 7 plus 3
// reach 10, and then a next price above 0 is needed.
void UiScreenResultUnlock::SetStarsRewardAvailability() {
    const auto& nextPrice = settings->NextShapeStarsCount();
    isStarsRewardActive = starsToUnlock > 0 && (currentStarsCount + starsReward < starsToUnlock || (nextPrice && nextPrice() > 0));
    starsRewardRoot->SetActive(isStarsRewardActive);
    starsRewardedButtonObject->SetActive(isStarsRewardActive && !wasStarsGot);  // one video is enough
    starsContinueButton->Owner().SetActive(!isStarsRewardActive);
}

// Shows the objects of one part and hides those of the other. In the stars part exactly one of the
// builder, video and continue buttons is active, in that order of preference.
void UiScreenResultUnlock::SwitchScreenComponents(bool isStarsPart) {
    const RewardType type = settings->StarsRewardType();
    if (isStarsPart && !HasStarsPart()) return Hide();
    starsRoot->SetActive(true);
    shapeImageTransform->Owner().SetActive(isStarsPart);
    // Includes stars that are still to be counted, so 7 of 10 with 3 earned already offers the
    // builder instead of a video.
    const bool isReached = type == RewardType::Builder && starsToUnlock > 0 && currentStarsCount + starsReward >= starsToUnlock;
    builderButton->Owner().SetActive(isStarsPart && isReached);
    starsRewardedButtonObject->SetActive(isStarsPart && !isReached && isStarsRewardActive);
    starsContinueButton->Owner().SetActive(isStarsPart && !isReached && !isStarsRewardActive);
    moneyRewardComponent->SetActive(!isStarsPart);
    coinsRewardedButtonObject->SetActive(!isStarsPart);
    // Only a coins-first screen counts its stars here. A stars-first one does so in SetStars, and
    // would otherwise count them twice.
    if (isStarsPart && !settings->FirstShowStarsReward()) StarsProgress();
}

/// Invisible rows can't be pressed.
void UiScreenResultUnlock::ShowRow(Engine::TweenSequence& sequence, CanvasGroup* row) {
    sequence.Append(Tweens::Fade(row, 1, buttonShowHideDelay)).Then(Action(this, [row] { row->interactable = true; }));
}

// The old row is locked at once, so it can't be pressed again while it fades. With the default of
// 0.2 seconds for each fade, the new row can be pressed after 0.4.
void UiScreenResultUnlock::SwapRows(CanvasGroup* from, CanvasGroup* to) {
    from->interactable = false;
    Engine::TweenSequence sequence = Tweens::Sequence().SetId(this);
    sequence.Append(Tweens::Fade(from, 0, buttonShowHideDelay));
    ShowRow(sequence, to);
}

// Does nothing while an unlock popup is pending or before the player has finished with the stars.
void UiScreenResultUnlock::SwitchStarsToCoins() {
    if (!canSwitchStars || !wasStarsGot) return;
    coinsRewardedButton->SetInteractable(true);
    // Initialize fills this label only when the coins come first.
    moneyRewardLabel->text = fmt::format("{}", coinsReward);
    SwitchScreenComponents(false);
    SwapRows(starsRewardButtonGroup, coinsRewardButtonGroup);
}

void UiScreenResultUnlock::SwitchCoinsToStars() {
    starsRewardedButton->SetInteractable(true);
    SwitchScreenComponents(true);
    // SwitchScreenComponents hides the screen if there is no reward to fill, and a closed screen
    // must not start another animation.
    if (TemplateServices::IsOpen(*this)) SwapRows(coinsRewardButtonGroup, starsRewardButtonGroup);
}

// Amount and reward name aren't used here, but are passed along for overrides. Only a rewarded,
// successful video is sent.
void UiScreenResultUnlock::SendAnalyticsEvent(RewardedVideoShowingAdsState buttonState, AdActionResultType resultType, float,
                                              const std::string&, const std::string& placement) {
    if (buttonState == RewardedVideoShowingAdsState::Rewarded && resultType == AdActionResultType::Success)
        TemplateServices::SendVideoReward(placement);
}

void UiScreenResultUnlock::CoinsRewardedButton_OnRewardButtonClick(RewardedVideoShowingAdsState adsState, AdActionResultType type,
                                                                   float reward) {
    if (type != AdActionResultType::Success || areCoinsPaid) return;
    SendAnalyticsEvent(adsState, type, reward, CoinsRewardName, RewardedVideoPlacements::ResultCoins);
    // Multiplied before the shared payment below, so 50 coins with a multiplier of 3 are paid once
    // as 150.
    coinsReward *= CoinsMultiplier();
    CoinsRewardedButton_OnSkipButtonClick();
}

// The only payment made by a button, with or without a video. The exchange lets just the first
// call through, so a second press or a late video result can't pay again. The second part then
// follows, or the screen closes if the coins were last.
void UiScreenResultUnlock::CoinsRewardedButton_OnSkipButtonClick() {
    if (std::exchange(areCoinsPaid, true)) return;
    coinsRewardedButton->SetInteractable(false);
    settings->OnGetCoins().Call(coinsReward);
    rewardParticle->Restart();
    moneyWidget->CreateVisualMoney(moneyRewardComponent->GetTransform(), 0);
    if (settings->FirstShowStarsReward()) CallLater(this, screenHideDelay, [this] { Hide(); });
    else CallLater(this, screenSwitchDelay, [this] { SwitchCoinsToStars(); });
}

void UiScreenResultUnlock::StarsRewardedButton_OnRewardButtonClick(RewardedVideoShowingAdsState adsState, AdActionResultType type, float) {
    SendAnalyticsEvent(adsState, type, StarsRewardCount, StarsRewardName, RewardedVideoPlacements::ResultStars);
    if (type != AdActionResultType::Success) return;
    wasStarsGot = true;
    // All bonus stars are owed at once, although they start 0.1 seconds apart by default. If the
    // screen closes in between, PayRest still gives those that haven't been counted.
    pendingStars += StarsRewardCount;
    starsRewardedButtonObject->SetActive(false);
    for (int i = 0; i < StarsRewardCount; ++i)
        CallLater(this, static_cast<float>(i) * starsAnimationTimeOffset, [this] { StartBonusStarsAnimation(); });
    // Continue from here if neither the builder nor a reward follows.
    CallLater(this, StarsRewardCount * starsAnimationTimeOffset,
              [this] { starsContinueButton->Owner().SetActive(canSwitchStars && !builderButton->Owner().IsActive()); });
}

void UiScreenResultUnlock::StartBonusStarsAnimation() {
    starsFlightController->ProcessCoinsAnimation(starsRewardedButton->GetTransform(), {this, [this] { FillRewardProgress(1); }});
}

// The order matters: completing the first flight runs UpdateProgress, which may start new flights
// on the controller, and the second line finishes those too.
void UiScreenResultUnlock::LandStars() {
    starsFlight.Complete();
    Tweens::Complete(starsFlightController, Engine::TweenMatch::Target);
}

void UiScreenResultUnlock::StarsRewardedButton_OnSkipButtonClick() {
    wasStarsGot = true;
    // Landing the last star may grant a reward and clear canSwitchStars, so the check has to come
    // after it.
    LandStars();
    if (!canSwitchStars) return;  // continues in UnlockPopup_OnClosed
    if (settings->FirstShowStarsReward()) SwitchStarsToCoins();
    else Hide();
}

// Reads the balance anew instead of adding up the reward, so the counter ends on what the player
// really has.
void UiScreenResultUnlock::MoneyWidget_OnFlightEnd() { moneyWidget->SetValueWithBounce(settings->GetCurrency()()); }

// Delayed calls and several buttons lead here, so a screen that is no longer open is left alone.
void UiScreenResultUnlock::Hide() {
    if (TemplateServices::IsOpen(*this)) TemplateServices::Hide(*this, settings->OnHide());
}

/// The player or the program has closed it.
void UiScreenResultUnlock::OnHide() {
    PayRest();
    UiScreen::OnHide();
}

// Lands the flights first, because a controller flight that ended after the payment would report
// its star again. If 1 of 3 stars has been counted by the time the rest is paid, the other 2 are
// given in one call. The exchanges clear both debts, so a second run gives nothing.
void UiScreenResultUnlock::PayRest() {
    LandStars();
    Tweens::Kill(this);
    for (const Ref<SceneObject>& star : std::exchange(flyingStars, {})) Engine::Destroy(star);
    if (pendingStars > 0) settings->OnGetStars().Call(std::exchange(pendingStars, 0));
    if (!std::exchange(areCoinsPaid, true)) settings->OnGetCoins().Call(coinsReward);
}

}  // namespace Modules::UiKit
