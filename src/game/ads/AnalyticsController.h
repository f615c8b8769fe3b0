#pragma once
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/base/LevelTypes.h"
#include "platform/analytics/CommonEvents.h"

namespace Hc::Services {
class IPlayerDataService;
}

namespace Mirovane {

class GameManager;

/// Sends analytics for started and finished levels, and for rewards paid by a video.
class AnalyticsController final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    using LevelResult = Modules::General::CommonEvents::LevelResult;

    void GameManager_OnGameStateWillChange(GameManager*, GameStateType state);
    void SendLevelStart();
    void SendLevelFinish();
    std::string LevelId() const;

    void BossEvents_OnLevelWon() { bossLevelResult = LevelResult::Complete; }
    void BossEvents_OnLevelLost() { bossLevelResult = LevelResult::Fail; }
    void BossEvents_OnExtraTryResponse(const BossExtraTryResult& result);
    /// An empty placement means that no video was needed.
    void OnRewarded(const std::string& placement);
    template <class Info>
    void ListenToRewards(Event<const Info&>& event);

    IPlayerDataService* playerDataService = nullptr;
    std::optional<float> levelStartTime;  // empty between a result and the next level
    LevelResult bossLevelResult = LevelResult::Complete;
    bool bossExtraTry = false;

    REFLECT(AnalyticsController, Component)
};

}  // namespace Mirovane
