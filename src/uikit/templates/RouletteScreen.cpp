/*
 * Runs a prize wheel. Initialize brings the stored period up to date, deals the rewards to the
 * segments and shows the free or the video button. Spin draws the reward first and then turns the
 * wheel to it, so the animation only presents a settled result; Win shows it and FinishSpin
 * reopens the wheel. Meanwhile OnUpdate runs the countdown and deals new rewards when a period
 * ends, but only between spins, which isInIdle marks. The tweens carry this screen as their id, so
 * that Initialize and Hide can stop them together.
 */
#include "uikit/templates/RouletteScreen.h"

#include <algorithm>

#include "uikit/templates/RouletteService.h"
#include "uikit/templates/ShowReward.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit {

using Engine::Time;
namespace Tweens = Engine::Tweens;

void RouletteScreen::OnEnable() {
    Listen(closeButton->Click, &RouletteScreen::CloseButton_OnClicked);
    Listen(freeSpinButton->Click, &RouletteScreen::FreeSpinButton_OnClicked);
    Listen(rewardedVideoButton->OnSingleRewardedVideoButtonShow, &RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow);
}

void RouletteScreen::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    UiScreen::Initialize(settings, std::move(stateEvents));
    rouletteSettings = CastSettings<IRouletteSettings>(settings);
    rouletteUpdateInterval = rouletteSettings->RouletteUpdateInterval();
    // Must come before RefreshSpinButtons and SetUpdateTimer, which read the free spin and the
    // start time that this may change.
    RouletteService::UpdateTimerStartTime(rouletteUpdateInterval);
    rewardedVideoButton->Initialize(RewardedVideoPlacements::Roulette);
    spinEffect->Stop();
    moneyWidget->Initialize(rouletteSettings->GetCurrency()());
    TemplateServices::Play(screenEnterSound);
    // Discard everything from the last visit.
    Tweens::Kill(this);
    bulbs->speed = 1;
    // Matches no countdown with time left, so the next OnUpdate writes the text.
    shownSeconds = -1;
    SetReward(rouletteSettings->RouletteRewards());
    RefreshSpinButtons();
    canUpdateTimer = isInIdle = true;
    SetUpdateTimer();
}

void RouletteScreen::SetReward(RouletteRewardList list) {
    if (lastWinElement) lastWinElement->HideWinEffect();
    lastWinElement = nullptr;
    list.resize(std::min(elements.size(), list.size()));  // the wheel can't stop at a reward without a segment
    currentReward = std::move(list);
    // Segments beyond the list get null: with 8 elements and 6 rewards, the last two stay empty.
    for (size_t i = 0; i < elements.size(); ++i) elements[i]->Initialize(i < currentReward.size() ? currentReward[i] : nullptr);
    RefreshVisual();
}

void RouletteScreen::RefreshVisual() {
    for (size_t i = 0; i < elements.size(); ++i) {
        elements[i]->RefreshVisual();
        elements[i]->SetBackColor(rouletteData->FindSegmentColor(static_cast<int>(i)));
    }
}

void RouletteScreen::HideSpinButtons() {
    freeSpinButton->Owner().SetActive(false);
    rewardedVideoButton->Owner().SetActive(false);
}

bool RouletteScreen::IsAnyRewardLeft() const {
    return std::any_of(currentReward.begin(), currentReward.end(), [](const auto& each) { return each->isActive; });
}

void RouletteScreen::RefreshSpinButtons() {
    const bool isFree = RouletteService::IsRouletteUpdated(), canWin = IsAnyRewardLeft();
    // With nothing left to win both stay hidden; otherwise exactly one shows.
    freeSpinButton->Owner().SetActive(isFree && canWin);
    rewardedVideoButton->Owner().SetActive(!isFree && canWin);
}

void RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow(AdActionResultType result) {
    if (result == AdActionResultType::Success) Spin();
}

void RouletteScreen::Spin() {
    // A video result can arrive during a spin or after Hide; both are ignored.
    if (!isInIdle) return;
    RouletteRewardList active = currentReward;
    std::erase_if(active, [](const RouletteRewardPtr& reward) { return !reward->isActive; });
    const RouletteRewardPtr reward = rouletteData->GetRandomSpinReward(active);
    isInIdle = false;
    HideSpinButtons();
    if (lastWinElement) lastWinElement->HideWinEffect();
    TemplateServices::Play(spinSound);
    TemplateServices::Play(flyingCollectSound);
    // The angle needs the index in elements, since the filtered list closes its gaps and would
    // number the segments differently. While the elements hold what SetReward dealt, the search
    // finds the drawn reward.
    const auto winner =
        std::find_if(elements.begin(), elements.end(), [&](const auto& element) { return element->RouletteReward() == reward; });
    lastWinElement = *winner;
    const float duration = rouletteData->RotateDuration();
    // The effect ends a second before the wheel stops: a turn of 5 seconds gets 4 of it.
    PlaySpinEffect(duration - 1);
    PlaySpinAnimation(rouletteData->AngleForSegment(static_cast<int>(winner - elements.begin())), duration)
        .Then(this, &RouletteScreen::Win)
        .Wait(1)
        .Then(this, &RouletteScreen::FinishSpin);
    // Give it now, since the player may leave while the wheel turns. Use up the spin first: the program may save in its callback.
    RouletteService::SetIsRouletteUpdated(false);
    // Money can be won again, a prize only once. The segment keeps its old look until FinishSpin
    // calls RefreshVisual, so it doesn't give the result away.
    reward->isActive = reward->rewardType == RouletteRewardType::Money;
    rouletteSettings->OnRewardClaimed()(*reward);
}

void RouletteScreen::PlaySpinEffect(float duration) {
    Tweens::Sequence(this).Then([this] { spinEffect->Play(); }).Wait(duration).Then([this] { spinEffect->Stop(); });
}

/// To an absolute angle, which may include several full turns.
Engine::TweenSequence RouletteScreen::PlaySpinAnimation(float angle, float duration) {
    // Starts at the wheel's actual rotation, so that it doesn't jump.
    wheelAngle = rotateTransform->LocalEulerAngles().z;
    bulbs->speed = 3;
    return Tweens::Sequence().SetId(this).Append(
        Tweens::Value(this, wheelAngle, angle, duration, &RouletteScreen::TurnWheel).SetEase(rouletteData->SpinCurve()));
}

void RouletteScreen::TurnWheel(float angle) {
    if (rouletteData->DoesPinPass(wheelAngle, angle)) {
        pointer->SetTrigger("Kick");
        TemplateServices::Play(pinSound);
    }
    // Set after the pin check, which needs the previous angle.
    wheelAngle = angle;
    rotateTransform->SetLocalEulerAngles({0, 0, angle});
}

void RouletteScreen::Win() {
    TemplateServices::Play(rewardGetSound);
    lastWinElement->ShowWinEffect();
    bulbs->speed = 6;
    ApplyRewards(lastWinElement->RouletteReward());
}

void RouletteScreen::FinishSpin() {
    RefreshVisual();
    RefreshSpinButtons();
    bulbs->speed = 1;
    isInIdle = true;
}

void RouletteScreen::ApplyRewards(const RouletteRewardPtr& reward) {
    const bool isMoney = reward->rewardType == RouletteRewardType::Money;
    // Null makes ShowReward use the panel with picture and amount.
    ShowReward(isMoney ? nullptr : reward->prizeRewardObject.Get(), reward->rewardSprite, reward->rewardAmount,
               {this, [this, isMoney] {
                    // The widget catches up only when the popup closes, not when Spin reports the
                    // reward.
                    if (isMoney) moneyWidget->SetValueWithBounce(rouletteSettings->GetCurrency()());
                    if (!IsAnyRewardLeft()) Hide();
                }});
}

void RouletteScreen::SetUpdateTimer() {
    updateTime.reset();  // without a period there are never new prizes
    if (rouletteUpdateInterval > TimeSpan()) updateTime = Time::UtcNow() + RouletteService::TimeLeft(rouletteUpdateInterval);
}

void RouletteScreen::OnUpdate() {
    if (!canUpdateTimer) return;
    const TimeSpan left = RouletteService::TimeLeft(rouletteUpdateInterval);
    const int seconds = static_cast<int>(left.TotalSeconds());
    // The text is formatted only when the whole second changes, not at every update.
    if (std::exchange(shownSeconds, seconds) != seconds)
        timeForNextRefreshText->text = RouletteUtil::ToTotalHHMMSS(left, "{:02}:{:02}:{:02}");
    // A period that ends during a spin waits, since new rewards would clear lastWinElement, which
    // Win still needs.
    if (isInIdle && updateTime && Time::UtcNow() >= *updateTime) RefreshRouletteItems();
}

void RouletteScreen::RefreshRouletteItems() {
    // Comes first, since the due time is computed from it; it also grants the free spin that
    // RefreshSpinButtons reads.
    RouletteService::SetRouletteStartTime(Time::UtcNow());
    SetUpdateTimer();
    SetReward(rouletteSettings->NextRouletteRewards()());
    RefreshSpinButtons();
}

void RouletteScreen::Hide() {
    // A repeated call would otherwise run OnScreenHide again.
    if (!TemplateServices::IsOpen(*this)) return;
    canUpdateTimer = isInIdle = false;  // a pending video must not start another spin
    Tweens::Kill(this);
    currentReward.clear();
    rouletteSettings->OnScreenHide().Call();
    TemplateServices::Hide(*this);
}

}  // namespace Modules::UiKit
