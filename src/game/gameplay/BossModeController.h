/*
 * Keeps the data of a boss level and answers the progress queries with constants: no extra try
 * used and no grindables. LevelData returns null until Initialize has been called.
 */
#pragma once
#include "game/core/Game.h"
#include "game/core/data/LevelsData.h"

namespace Mirovane {

/// Leads a boss level.
class BossModeController final : public Component {
public:
    void Initialize(Data::IBossLevelData* data) { levelData = data; }
    Data::IBossLevelData* LevelData() const { return levelData; }
    bool WasExtraTryUsed() const { return false; }
    int GetGrindablesCount() const { return 0; }
    int GetFinishedGrindablesCount() const { return 0; }
    int GetNotLaunchedGrindablesCount() const { return 0; }

private:
    // Not owned: nothing here frees it.
    Data::IBossLevelData* levelData = nullptr;
    REFLECT(BossModeController, Component)
};

}  // namespace Mirovane
