#pragma once
#include "game/base/PrefsService.h"

namespace Mirovane {
class LevelController;
}

namespace Hc::Services {

/// Trophies of the special levels: the level that was earned, and the one that stands in the fun fair.
class ITrophiesService {
public:
    virtual ~ITrophiesService() = default;
    virtual int GetLevelTrophy(Mirovane::TrophyType trophyType) = 0;
    virtual void IncrementLevelTrophy(Mirovane::TrophyType trophyType) = 0;
    virtual SceneObject* GetPrefabTrophy(Mirovane::TrophyType trophyType, int level) = 0;
    virtual bool IsMaxLevelInLobby(Mirovane::TrophyType trophyType) = 0;
    virtual int GetLevelTrophyInLobby(Mirovane::TrophyType trophyType) = 0;
    /// Puts up what was earned.
    virtual void EqualizeLevelTrophy(Mirovane::TrophyType trophyType) = 0;
};

class TrophiesServiceImpl final : public Object, public ITrophiesService {
public:
    explicit TrophiesServiceImpl(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}
    int GetLevelTrophy(Mirovane::TrophyType trophyType) override;
    void IncrementLevelTrophy(Mirovane::TrophyType trophyType) override;
    SceneObject* GetPrefabTrophy(Mirovane::TrophyType trophyType, int level) override;
    bool IsMaxLevelInLobby(Mirovane::TrophyType trophyType) override;
    int GetLevelTrophyInLobby(Mirovane::TrophyType trophyType) override;
    void EqualizeLevelTrophy(Mirovane::TrophyType trophyType) override;

private:
    std::shared_ptr<IPrefsService> prefsService;
};

namespace TrophiesServiceExtension {
/// Awards the trophy of a level that was won and has one left to give.
bool TryReceiveTrophy(ITrophiesService& trophiesService, Mirovane::LevelController& level);
bool AreAllTargetsDestroyed(const Mirovane::LevelController& level);
}  // namespace TrophiesServiceExtension

}  // namespace Hc::Services
