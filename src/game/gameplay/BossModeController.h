#pragma once
#include "game/core/Game.h"
#include "game/core/data/LevelsData.h"

namespace Mirovane {

/// Leads a boss level.
class BossModeController final : public Component {
public:
    void Initialize(Data::IBossLevelData*) {}

private:
    REFLECT(BossModeController, Component)
};

}  // namespace Mirovane
