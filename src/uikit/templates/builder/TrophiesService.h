#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit::Builder {

/// Which trophies were earned, and which of them stand on the shelf.
class TrophiesService {
public:
    static std::string GetKey(const std::string& type) { return "trophy_" + type; }
    static std::string GetTrophyInLobbyKey(const std::string& type) { return GetKey(type) + "_in_lobby"; }
    int GetLevelTrophy(const std::string& type) const;
    int GetLevelTrophyInLobby(const std::string& type) const;
    int GetMaxLevel(const std::string& type) const;
    /// By the host.
    void IncrementLevelTrophy(const std::string& type);
    bool IsMaxLevelInLobby(const std::string& type) const { return GetLevelTrophyInLobby(type) >= GetMaxLevel(type); }
    /// Puts up what was earned.
    void EqualizeLevelTrophy(const std::string& type);
    /// None for a level that there is not.
    Engine::SceneObject* GetPrefabTrophy(const std::string& type, int level) const;
};

}  // namespace Modules::UiKit::Builder
