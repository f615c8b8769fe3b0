/*
 * Answers the queries about a minigun level with constants: no targets destroyed or needed, and
 * one shot. Initialize ignores both arguments and keeps nothing.
 */
#pragma once
#include "game/core/Game.h"
#include "game/core/data/LevelsData.h"

namespace Mirovane {

class MinigunTargetsMoveController;

/// Leads a minigun level.
class MinigunShotModeController final : public Component {
public:
    void Initialize(Data::MinigunLevelAssetData*, MinigunTargetsMoveController*) {}
    int TargetsDestroyed() const { return 0; }
    int TargetsNeedDestroy() const { return 0; }
    int NumberShots() const { return 1; }

private:
    REFLECT(MinigunShotModeController, Component)
};

}  // namespace Mirovane
