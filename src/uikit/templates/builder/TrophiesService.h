#pragma once
#include "engine/scene/SceneObject.h"

namespace Modules::UiKit::Builder {

/// Which trophies were earned, and which ones are already on the shelf.
class TrophiesService {
public:
    static std::string GetKey(const std::string& type) { return "trophy_" + type; }
    static std::string GetTrophyInLobbyKey(const std::string& type) { return GetKey(type) + "_in_lobby"; }
    int GetLevelTrophy(const std::string& type) const;
    int GetLevelTrophyInLobby(const std::string& type) const;
    int GetMaxLevel(const std::string& type) const;
    /// Called by the program.
    void IncrementLevelTrophy(const std::string& type);
    bool IsMaxLevelInLobby(const std::string& type) const { return GetLevelTrophyInLobby(type) >= GetMaxLevel(type); }
    /// Puts the earned level on the shelf.
    void EqualizeLevelTrophy(const std::string& type);
    /// Null if there is no such level.
    Engine::SceneObject* GetPrefabTrophy(const std::string& type, int level) const;
};

}  // namespace Modules::UiKit::Builder
