#pragma once
#include "game/core/Game.h"
#include "game/core/data/LevelsData.h"

namespace Mirovane {

/// Leads the levels with one object and one shot.
class SingleShotModeController final : public Component {
public:
    void Initialize(LevelType, Data::ILevelData*) {}

private:
    REFLECT(SingleShotModeController, Component)
};

}  // namespace Mirovane
