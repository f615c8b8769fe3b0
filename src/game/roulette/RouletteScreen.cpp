/*
 * Runs the prize wheel from the choice of a prize to its payment. Spin draws the winner first and
 * then turns the wheel to that segment; Win pays when it stops, and FinishSpin follows a second
 * later, loads the current prizes and makes the screen idle again. While a spin runs, isIdle is
 * false, which keeps the prizes and their indices unchanged. A refresh or a finished video in that
 * time is just noted in a flag and dealt with at the end of the spin.
 */
#include "game/roulette/RouletteScreen.h"

#include <algorithm>
#include <cmath>

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/MetaEvents.h"
#include "game/base/RewardedVideos.h"
#include "game/roulette/RouletteService.h"
#include "game/shop/PaidPrizes.h"
#include "game/shop/ShopService.h"
#include "game/shop/TicketsRewardItem.h"
#include "game/sound/AudioKeys.h"
#include "meta/RouletteUtil.h"

namespace Mirovane::Gui {

using Sounds::AudioKeys::Ui;

// Zero for anything but tickets, so the result can be passed on together with the optional item.
static int TicketsOf(const RouletteRewardInfo& reward) {
    const auto* tickets = dynamic_cast<const CurrencyRouletteRewardInfo*>(&reward);
    return tickets ? tickets->value : 0;
}

void RouletteScreen::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    currencyService = &hub.CurrencyService();
    rouletteService = &hub.RouletteService();
    gameEventService = &hub.GameEventService();
    sounds = &hub.Sounds();
    rouletteData = Data::DataHub::Instance().Roulette();
    UpdateSpinButtons();
    rewardedVideoButton->Initialize(RewardedVideoPlacements::Roulette);
    // Needs rouletteData, set above, because the segments are coloured as well.
    SetReward(rouletteService->LastRewardData());
    spinEffect->Stop();
    ShowCountdown();
}

void RouletteScreen::OnStart() { sounds->Play(Ui::RouletteEnter); }

void RouletteScreen::OnEnable() {
    Listen(closeButton->Click, &RouletteScreen::CloseButton_OnClick);
    Listen(freeSpinButton->Click, &RouletteScreen::FreeSpinButton_OnClick);
    Listen(rewardedVideoButton->OnRewardedVideoButtonShow, &RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow);
    Listen(gameEventService->RouletteEvents().Refreshed, &RouletteScreen::RouletteEvents_Refreshed);
}

void RouletteScreen::OnUpdate() {
    ShowCountdown();
    // The countdown goes on while the wheel turns, but new prizes are requested only between
    // spins.
    if (isIdle) rouletteService->TryRefresh();
}

void RouletteScreen::ShowCountdown() {
    timeForNextRefreshText->text = Modules::Meta::RouletteUtil::ToTotalHHMMSS(rouletteService->TimeUntilRefresh(), "{:02}:{:02}:{:02}");
}

// ---- prizes

void RouletteScreen::UpdateSpinButtons() {
    const bool isFree = rouletteService->IsRouletteRefreshed();
    rewardedVideoButton->Owner().SetActive(!isFree);
    freeSpinButton->Owner().SetActive(isFree);
}

void RouletteScreen::SetReward(const Data::RouletteData::Pack& pack) {
    currentReward = pack;
    // With ten prizes and eight segments, the last two can't be won here. This also keeps
    // elements[i] in range wherever an index of currentReward is used.
    currentReward.resize(std::min(pack.size(), elements.size()));  // exclude prizes without a segment
    for (size_t i = 0; i < elements.size(); ++i) {
        // Segments without a prize are hidden.
        elements[i]->Owner().SetActive(i < currentReward.size());
        if (i < currentReward.size()) elements[i]->SetupReward(currentReward[i]);
    }
    RefreshVisual();
}

void RouletteScreen::RefreshVisual() {
    for (size_t i = 0; i < currentReward.size(); ++i) {
        elements[i]->RefreshVisual();
        // Also removes the shade that the last spin left on the losing segments.
        elements[i]->SetBackColor(rouletteData->FindSegmentColor(static_cast<int>(i)));
    }
}

/// Don't change the prizes while the wheel is turning.
void RouletteScreen::RouletteEvents_Refreshed() {
    // Set before the check below: a free spin that arrives while the wheel turns is a new one, and
    // Win must not use it up.
    leavesFreeSpin = true;
    if (!isIdle) return;
    if (lastWinElement) lastWinElement->HideWinEffect();
    UpdateSpinButtons();
    SetReward(rouletteService->LastRewardData());
}

// ---- spinning

void RouletteScreen::Spin(Price price) {
    if (!isIdle) return;
    isIdle = false;
    wasPaidByVideo = price == Price::Video;
    // A spin paid by video doesn't consume a free spin that is waiting.
    leavesFreeSpin = wasPaidByVideo && rouletteService->IsRouletteRefreshed();
    rewardedVideoButton->StopRewardRequest();
    rewardedVideoButton->Owner().SetActive(false);
    freeSpinButton->Owner().SetActive(false);
    if (lastWinElement) lastWinElement->HideWinEffect();
    spinSound = sounds->Play(Ui::RouletteStart);
    sounds->Play(Ui::RouletteWinFlyingCollect);

    // The result is fixed before the wheel moves; the animation merely leads to it.
    const size_t winner = DrawWinner();
    lastWinElement = elements[winner];
    // Noted until PayReward removes it, so a spin that is cut short leaves a record of the prize
    // paid for.
    if (wasPaidByVideo) PaidPrizes::Add(currentReward[winner]->CreateInventoryItem(), TicketsOf(*currentReward[winner]));

    const float duration = rouletteData->RotateDuration();
    // The effect ends one second before the wheel stops: with a duration of 5 it lasts 4 seconds.
    ShowSpinEffect(duration - 1);
    Tweens::Sequence(this)
        .Append(
            Tweens::Value(this, wheelAngle, rouletteData->AngleForSegment(static_cast<int>(winner)), duration, &RouletteScreen::TurnWheel)
                .SetEase(rouletteData->SpinCurve()))
        .Then(&RouletteScreen::Win)
        .Wait(1)
        .Then(&RouletteScreen::FinishSpin);
}

size_t RouletteScreen::DrawWinner() const {
    Data::RouletteData::Pack candidates = currentReward;
    // Items may have been unlocked since the pack was made, so they are filtered at each spin. If
    // nothing is left, the draw throws.
    std::erase_if(candidates, [](const auto& reward) { return !reward->IsAvailable(); });
    const auto reward = rouletteData->GetRandomSpinReward(candidates);
    // Finds the same shared pointer in the full pack, since an index into the filtered one could
    // point to another segment. If segment 0 is unavailable, the first candidate is segment 1.
    return static_cast<size_t>(std::find(currentReward.begin(), currentReward.end(), reward) - currentReward.begin());
}

void RouletteScreen::ShowSpinEffect(float duration) {
    Tweens::Sequence(this).Then([this] { spinEffect->Play(); }).Wait(duration).Then([this] { spinEffect->Stop(); });
}

void RouletteScreen::TurnWheel(float angle) {
    // Compares the old angle with the new one, so it must come before wheelAngle is updated.
    if (rouletteData->DoesPinPass(wheelAngle, angle)) {
        pointer->SetTrigger("Kick");
        sounds->Play(Sounds::MotionKeys::WheelTick);
    }
    bulbs->speed = 3;
    wheelAngle = angle;
    rotateTransform->SetEulerAngles({0, 0, angle});
}

void RouletteScreen::Win() {
    // Drops the full turns, so the next spin starts within one turn: 1890 becomes 90, which looks
    // the same.
    wheelAngle = std::fmod(wheelAngle, 360.0f);
    sounds->Play(Ui::RouletteSectorWin);
    lastWinElement->ShowWinEffect();
    for (Roulette::RouletteElement* element : elements)
        if (element != lastWinElement) element->Shade();
    bulbs->speed = 6;
    PayReward();
    // The free spin is used up here, not at the click, so until the wheel stops it still counts as
    // available.
    if (!leavesFreeSpin) rouletteService->SetFreeSpinUnavailable();
}

void RouletteScreen::PayReward() {
    // Reads the reward from the winning segment, so it must run before FinishSpin assigns new
    // prizes.
    const RouletteRewardInfo& reward = *lastWinElement->RouletteRewardInfo();
    const std::optional<InventoryItem> item = reward.CreateInventoryItem();
    const int tickets = TicketsOf(reward);
    // Takes the same item and ticket count that Spin added.
    if (wasPaidByVideo) PaidPrizes::Remove(item, tickets);
    if (item) {
        ServicesHub::Instance().ShopService().TryUnlockItem(*item, true);
        newItemUnlockPanel = NewItemUnlockPanel::Create(*item);
    } else {
        currencyService->EarnMoney(tickets);
        rewardTicketsPanel = RewardTicketsPanel::Create(Data::TicketsRewardItem(tickets));
        rewardTicketsPanel->Show();
    }
}

void RouletteScreen::FinishSpin() {
    // Set before the refresh, so that a Refreshed event raised by it isn't put off, and before
    // Spin, which does nothing unless idle.
    isIdle = true;
    bulbs->speed = 1;
    rouletteService->TryRefresh();
    // Done even if nothing was refreshed: an item just won has to appear as claimed, and the
    // shaded segments need their colours back.
    SetReward(rouletteService->LastRewardData());
    UpdateSpinButtons();
    // The flag is cleared before the spin starts, so one video gives one extra spin.
    if (std::exchange(isAnotherSpinPaid, false)) Spin(Price::Video);
}

void RouletteScreen::RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    // The video may end after a spin has begun, although Spin stops the request; the player then
    // gets the spin afterwards.
    if (isIdle) Spin(Price::Video);
    else isAnotherSpinPaid = true;
    gameEventService->RouletteEvents().SucceedRewardedVideo({RewardedVideoPlacements::Roulette, RewardedVideoRewards::Spin});
}

void RouletteScreen::CloseButton_OnClick() {
    rewardedVideoButton->StopRewardRequest();
    GameManager::Instance()->RequestGameState(GameStateType::Grinding);
}

void RouletteScreen::OnDestroy() {
    // Stops the pending steps first, since they would call methods of a destroyed screen.
    Tweens::Kill(this, TweenMatch::Id);
    if (newItemUnlockPanel) Destroy(&newItemUnlockPanel->Owner());
    if (rewardTicketsPanel) Destroy(&rewardTicketsPanel->Owner());
    if (spinSound) sounds->Stop(spinSound);
}

}  // namespace Mirovane::Gui
