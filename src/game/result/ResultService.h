#pragma once
#include "engine/base/Random.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/PlayerDataService.h"

namespace Mirovane::Data {
class JudgesData;
class ShootingGalleryData;
}  // namespace Mirovane::Data

namespace Hc::Services {

class ILevelService;
class ITrophiesService;

/// Converts the events of a level into stars, tickets, hammers and keys.
class IResultService {
public:
    virtual ~IResultService() = default;
    virtual int OriginalScore() = 0;  // of the last shot; the judges' scores vary it
    virtual int JudgesCount() = 0;
    virtual const std::vector<int>& JudgesScores() = 0;
    /// Earned at the end of the level, but paid out by the result screen; the other rewards are credited here.
    virtual int TotalTicketsReward() = 0;
    virtual int StarsReward() = 0;
    /// All keys since the game was started, unlike the other values.
    virtual int KeysReward() = 0;
    virtual int HammersReward() = 0;
    virtual void Reset() = 0;
    /// If the game was closed after a level's rewards were given, counts that level as completed.
    virtual void CompleteRewardedLevel() = 0;
};

class ResultService final : public Object, public IResultService {
public:
    static constexpr int MaxStars = 3;

    ResultService(std::shared_ptr<ILevelService> levelService, std::shared_ptr<ICurrencyService> currencyService,
                  std::shared_ptr<Mirovane::IGameEventService> gameEventService, std::shared_ptr<IPlayerDataService> playerDataService,
                  std::shared_ptr<ITrophiesService> trophiesService);

    int OriginalScore() override { return originalScore; }
    int JudgesCount() override;
    const std::vector<int>& JudgesScores() override { return judgesScores; }
    int TotalTicketsReward() override { return totalTicketsReward; }
    int StarsReward() override { return starsReward; }
    int KeysReward() override { return keysReward; }
    int HammersReward() override { return starsReward; }
    void Reset() override;
    void CompleteRewardedLevel() override;

private:
    void BossEvents_OnLevelWon() { ComputeRewards(true); }
    void BossEvents_OnLevelLost() { ComputeRewards(false); }
    void ShootEvents_OnAimFinished(const Mirovane::AimFinishEventInfo& info);
    void ShootEvents_OnShootFinished(const Mirovane::ShootFinishEventInfo& info);
    void ShootEvents_OnTargetDestroyed(const Mirovane::ShootGrindableHitInfo& hitInfo);
    void GrindEvents_OnGrindFinished(const Mirovane::GrindFinishEventInfo& info);
    void MinigunEvents_OnFinish() { ComputeRewards(true); }
    int JudgeScore();
    float TotalProgress();
    void ComputeRewards(bool isWon);

    std::shared_ptr<ILevelService> levelService;
    std::shared_ptr<ICurrencyService> currencyService;
    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<ITrophiesService> trophiesService;
    Mirovane::Data::JudgesData* judgesData;
    Mirovane::Data::ShootingGalleryData* shootingGalleryData;
    RandomSource random;
    int originalScore = 0, starsReward = 0, totalTicketsReward = 0, keysReward = 0;
    std::vector<int> judgesScores;
    std::vector<float> grindProgress, aimProgress;
};

}  // namespace Hc::Services
