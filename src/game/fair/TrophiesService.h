#pragma once
#include "game/base/PrefsService.h"

namespace Mirovane {
class LevelController;
}

namespace Hc::Services {

/// Trophies for special levels: the trophy level earned, and the one shown at the fun fair ("in lobby").
class ITrophiesService {
public:
    virtual ~ITrophiesService() = default;
    virtual int GetLevelTrophy(Mirovane::TrophyType trophyType) = 0;
    virtual void IncrementLevelTrophy(Mirovane::TrophyType trophyType) = 0;
    virtual SceneObject* GetPrefabTrophy(Mirovane::TrophyType trophyType, int level) = 0;
    virtual bool IsMaxLevelInLobby(Mirovane::TrophyType trophyType) = 0;
    virtual int GetLevelTrophyInLobby(Mirovane::TrophyType trophyType) = 0;
    /// Sets the level shown to the one earned.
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
/// Awards a trophy for a won level, if there is one left to earn.
bool TryReceiveTrophy(ITrophiesService& trophiesService, Mirovane::LevelController& level);
bool AreAllTargetsDestroyed(const Mirovane::LevelController& level);
}  // namespace TrophiesServiceExtension

}  // namespace Hc::Services
