/*
 * Gathers how well the player ground and aimed, then turns it into rewards when a level ends. Each
 * finished grind or aim adds a progress value, and an aim also adds a score from every judge;
 * these pile up until Reset. A boss or minigun result, or a shot in modes that end with one, leads
 * to ComputeRewards, which sets the stars and derives the tickets and hammers from them. Keys take
 * their own path and are credited as targets are destroyed.
 */
#include "game/result/ResultService.h"

#include <algorithm>
#include <numeric>

#include "framework/log/CustomDebug.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/fair/TrophiesService.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/judges/JudgesData.h"
#include "game/levels/ILevelMode.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/targets/TargetDef.h"

namespace Hc::Services {

using namespace Mirovane;
using Modules::General::CustomDebug;

namespace {

float AimFactor(AimZone zone) {
    switch (zone) {
        case AimZone::Green:
            return 1;
        case AimZone::LightGreen1:
            return 0.9f;
        case AimZone::LightGreen2:
            return 0.8f;
        case AimZone::Yellow1:
            return 0.6f;
        case AimZone::Yellow2:
            return 0.4f;
        case AimZone::Yellow3:
            return 0.2f;
        default:
            return 0;
    }
}

float Mean(const std::vector<float>& values) {
    return values.empty() ? 0 : std::accumulate(values.begin(), values.end(), 0.0f) / static_cast<float>(values.size());
}

}  // namespace

ResultService::ResultService(std::shared_ptr<ILevelService> levels, std::shared_ptr<ICurrencyService> currency,
                             std::shared_ptr<IGameEventService> events, std::shared_ptr<IPlayerDataService> playerData,
                             std::shared_ptr<ITrophiesService> trophies)
    : levelService(std::move(levels)),
      currencyService(std::move(currency)),
      gameEventService(std::move(events)),
      playerDataService(std::move(playerData)),
      trophiesService(std::move(trophies)),
      judgesData(Data::DataHub::Instance().Judges()),
      shootingGalleryData(Data::DataHub::Instance().ShootingGallery()) {
    IGameEventService& bus = *gameEventService;
    bus.BossEvents().LevelWon.Add(this, &ResultService::BossEvents_OnLevelWon);
    bus.BossEvents().LevelLost.Add(this, &ResultService::BossEvents_OnLevelLost);
    bus.ShootEvents().AimFinished.Add(this, &ResultService::ShootEvents_OnAimFinished);
    bus.ShootEvents().ShootFinished.Add(this, &ResultService::ShootEvents_OnShootFinished);
    bus.ShootEvents().TargetDestroyed.Add(this, &ResultService::ShootEvents_OnTargetDestroyed);
    bus.GrindEvents().GrindFinished.Add(this, &ResultService::GrindEvents_OnGrindFinished);
    bus.MinigunEvents().OnFinish.Add(this, &ResultService::MinigunEvents_OnFinish);
}

int ResultService::JudgesCount() { return judgesData->JudgesCount; }

// Clears what was gathered during play but leaves the computed stars and tickets readable.
void ResultService::Reset() {
    originalScore = 0;
    judgesScores.clear();
    grindProgress.clear();
    aimProgress.clear();
}

void ResultService::GrindEvents_OnGrindFinished(const GrindFinishEventInfo& info) {
    grindProgress.push_back(info.CorrectProgress);
    CustomDebug::LogFormat("GrindFinished = {}", info.CorrectProgress);
}

void ResultService::ShootEvents_OnAimFinished(const AimFinishEventInfo& info) {
    const LevelController& level = *levelService->ActiveLevel();
    const float progress = GrindableRootExtension::GetProgress(*level.GrindingController()->ActiveGrindable())->CorrectProgress();
    // On this level type the zone number sets the factor: 1 gives (4 - 1) / 3 = 1, 2 gives 2 / 3,
    // and from 4 on it is 0.
    const float factor = level.LevelInfo().LevelType() == LevelType::ShotCurves
                             ? static_cast<float>(std::max(4 - static_cast<int>(info.AimZone), 0)) / 3
                             : shootingGalleryData->GetTicketsRewardProgress(info.AimZone);
    // There is one reaction per score, so limit the score to the table.
    const int topScore = std::max(static_cast<int>(judgesData->Reactions.size()) - 1, 0);
    // The fraction is dropped: 0.7 * 0.5 * 10 = 3.5 becomes 3.
    originalScore = std::clamp(static_cast<int>(progress * factor * 10), 0, topScore);
    for (int i = 0; i < JudgesCount(); ++i) judgesScores.push_back(JudgeScore());
    aimProgress.push_back(AimFactor(info.AimZone));
}

// The chance is how often a judge may stray: at 0.3, about three in ten scores are up for a change
// by one. From 0 the move is always up, and the top score stays as it is.
int ResultService::JudgeScore() {
    if (static_cast<double>(judgesData->UpDownGradeJudgeReactionChance) < random.NextDouble()) return originalScore;
    if (originalScore == 0) return 1;
    if (originalScore == static_cast<int>(judgesData->Reactions.size()) - 1) return originalScore;
    return random.NextDouble() > 0.5 ? originalScore + 1 : originalScore - 1;
}

void ResultService::ShootEvents_OnTargetDestroyed(const ShootGrindableHitInfo& hitInfo) {
    const int keys = hitInfo.TargetDef->KeysReward();
    keysReward += keys;
    currencyService->EarnKeys(keys);
    if (keys > 0) playerDataService->WriteKeyEarnLatestLevel();
}

// The aim event has to come first, or this shot's scores would be missing from the sum.
void ResultService::ShootEvents_OnShootFinished(const ShootFinishEventInfo&) {
    if (levelService->ActiveLevel()->Mode().EndsWithShot()) ComputeRewards(true);
}

// Multiplying the means lets a poor aim spoil a good grind and the reverse: 0.5 and 0.8 give 0.4.
// The mode then has the last word.
float ResultService::TotalProgress() { return levelService->ActiveLevel()->Mode().GetProgress(Mean(aimProgress) * Mean(grindProgress)); }

// A lost level passes through here too: it gets no stars, and so no tickets or hammers, but is
// still recorded as rewarded.
void ResultService::ComputeRewards(bool isWon) {
    starsReward = 0;
    if (isWon) {
        const int sum = std::accumulate(judgesScores.begin(), judgesScores.end(), 0);
        // Truncated before the comparison: a sum of 27 at progress 0.77 is 20.79, counts as 20 and
        // earns two stars. A win earns at least one.
        const int value = static_cast<int>(TotalProgress() * static_cast<float>(sum));
        starsReward = value > 20 ? 3 : value > 10 ? 2 : 1;
    }
    // The share per star is rounded down first, so 100 tickets give 33 per star and 99 for three.
    totalTicketsReward = starsReward * (GetAbTestData().levelRewardTickets / MaxStars);
    // All in the same frame, so that closing the game now saves either everything or nothing.
    currencyService->EarnStars(starsReward);
    currencyService->EarnHammers(HammersReward());
    currencyService->SetMoneyDue(totalTicketsReward);
    TrophiesServiceExtension::TryReceiveTrophy(*trophiesService, *levelService->ActiveLevel());
    playerDataService->WriteLatestRewardedLevel();
}

void ResultService::CompleteRewardedLevel() {
    // Equal levels mean the rewards were given but the player has not moved on; otherwise there is
    // nothing to complete.
    if (playerDataService->LatestRewardedLevel() != playerDataService->CurrentLevel()) return;
    currencyService->EarnMoneyDue();
    gameEventService->ResultEvents().PrepareLevelExit();
}

}  // namespace Hc::Services
