/*
 * Turns game events into analytics calls for level starts, level finishes and rewarded videos.
 * State changes drive the level events: a start stores the game time, and a result uses it to work
 * out the duration and then clears it. Boss events arrive in between and decide which result is
 * sent and whether the next start belongs to the same level. Rewards from many sources all end in
 * OnRewarded, which filters out those without a placement.
 */
#include "game/ads/AnalyticsController.h"

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/base/RewardedVideos.h"
#include "game/base/TimeService.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

using Modules::General::CommonEvents;

void AnalyticsController::OnWake() { playerDataService = &ServicesHub::Instance().PlayerDataService(); }

// Serves events whose info has adPlacement as a plain string. An optional placement, as in
// ChestItemClaimInfo, needs its own lambda to replace a missing value.
template <class Info>
void AnalyticsController::ListenToRewards(Event<const Info&>& event) {
    Listen(event, this, [this](const Info& info) { OnRewarded(info.adPlacement); });
}

void AnalyticsController::OnEnable() {
    IGameEventService& events = ServicesHub::Instance().GameEventService();
    Listen(GameManager::OnGameStateWillChange(), &AnalyticsController::GameManager_OnGameStateWillChange);
    Listen(events.BossEvents().LevelWon, &AnalyticsController::BossEvents_OnLevelWon);
    Listen(events.BossEvents().LevelLost, &AnalyticsController::BossEvents_OnLevelLost);
    Listen(events.BossEvents().ExtraTryResponse, &AnalyticsController::BossEvents_OnExtraTryResponse);

    // This event carries no placement, so the fixed one for the gallery is used.
    Listen(events.GalleryEvents().AdTicketsShown, this, [this] { OnRewarded(RewardedVideoPlacements::Gallery); });
    Listen(events.ResultEvents().AdTicketsReceived, &AnalyticsController::OnRewarded);
    Listen(events.ResultEvents().AdStarsReceived, &AnalyticsController::OnRewarded);
    Listen(events.ChestEvents().NineChestsAdKeysReceived, &AnalyticsController::OnRewarded);
    // An item claimed without a video has no placement; it becomes an empty string, which
    // OnRewarded ignores.
    Listen(events.ChestEvents().ChestItemClaimed, this,
           [this](const ChestEvents::ChestItemClaimInfo& info) { OnRewarded(info.adPlacement.value_or("")); });
    ListenToRewards(events.FunFairEvents().ItemUnlockedForRewardedVideo);
    ListenToRewards(events.MetaShopEvents().RewardedVideoSucceeded);
    ListenToRewards(events.RouletteEvents().RewardedVideoSucceeded);
    ListenToRewards(events.PowerMeterEvents().RewardedVideoSucceeded);
    ListenToRewards(events.FunFairDecorEvents().RewardedVideoSucceeded);
}

void AnalyticsController::OnRewarded(const std::string& placement) {
    if (!placement.empty()) CommonEvents::SendAdVideoReward(placement);
}

void AnalyticsController::GameManager_OnGameStateWillChange(GameManager*, GameStateType state) {
    if (state == GameStateType::Reset || state == GameStateType::Grinding) {
        if (!bossExtraTry) SendLevelStart();  // otherwise it is still the same level
    } else if (state == GameStateType::Result) {
        // Must come before the reset below, because the duration is measured from levelStartTime.
        SendLevelFinish();
        levelStartTime.reset();
        bossExtraTry = false;
    }
}

std::string AnalyticsController::LevelId() const {
    const LevelInfo& info = ServicesHub::Instance().LevelService().LevelGroups().GetLevelInfo(playerDataService->CurrentLevel());
    // The cast gives null both for missing level data and for data that is not an Asset, and the
    // ID is then empty.
    const auto* asset = dynamic_cast<const Asset*>(info.LevelData());
    return asset ? asset->Name() : "";  // levels that can't be loaded are skipped
}

void AnalyticsController::SendLevelStart() {
    CommonEvents::SendLevelStart(playerDataService->CurrentLevel(), LevelId());
    // Set only here, so an extra try keeps the first start time. A boss level started at 100 and
    // finished at 160 after an extra try reports 60 seconds.
    levelStartTime = ServicesHub::Instance().TimeService().GameTime();
}

void AnalyticsController::SendLevelFinish() {
    const int level = playerDataService->CurrentLevel();
    const LevelType type = ServicesHub::Instance().LevelService().LevelGroups().GetLevelInfo(level).LevelType();
    // An error in analytics must not stop the game.
    if (!levelStartTime || type == LevelType::None)
        return Log::Error("A level finished without having started, so no event is sent for it");
    // The cast drops the fraction: from 10.5 to 73.2 is 62.7, sent as 62.
    const int seconds = static_cast<int>(ServicesHub::Instance().TimeService().GameTime() - *levelStartTime);
    // Only a boss level can be reported as failed. bossLevelResult holds the latest outcome, so a
    // loss followed by a win in the extra try is sent as Complete.
    CommonEvents::SendLevelFinish(level, seconds, type == LevelType::Boss ? bossLevelResult : LevelResult::Complete, LevelId());
}

void AnalyticsController::BossEvents_OnExtraTryResponse(const BossExtraTryResult& result) {
    // Set for every response, whatever its status, and kept until the next result. The reward
    // below is stricter: it needs both a watched video and an approved try.
    bossExtraTry = true;
    const bool isPaid = result.RewardedState == RewardedVideoShowingAdsState::Rewarded;
    if (isPaid && result.ExtraTryStatus == BossExtraTryStatus::Approved) OnRewarded(result.AdPlacement.value_or(""));
}

}  // namespace Mirovane
