/*
 * Supplies the shooting gallery with the boss as its target, using the level's data and anchors.
 */
#pragma once
#include "game/targets/ITargetsInfoFactory.h"

namespace Hc::Services::Assets {
class TargetAssetService;
}

namespace Mirovane {

class LevelAnchors;

namespace Data {
class IBossLevelData;
}

/// Only creates the boss.
class BossModeTargetsFactory final : public Object, public ITargetsInfoFactory {
public:
    BossModeTargetsFactory(Assets::TargetAssetService& targetAssetService, Data::IBossLevelData& levelData, LevelAnchors& levelAnchors)
        : targetAssetService(targetAssetService), levelData(levelData), levelAnchors(levelAnchors) {}

    // Each call instantiates another boss; an earlier one is neither reused nor removed here.
    std::unique_ptr<TargetsInfo> CreateTargets() override;

private:
    // These references are not owned, so the service, the level data and the anchors have to
    // outlive the factory.
    Assets::TargetAssetService& targetAssetService;
    Data::IBossLevelData& levelData;
    LevelAnchors& levelAnchors;
};

}  // namespace Mirovane
