/*
 * Builds the target list of a boss level, which has a single entry. The boss is instantiated under
 * the targets root, moved to its distance and given a TargetDef with the level's type and health.
 */
#include "game/boss/BossModeTargetsFactory.h"

#include "game/DataHub.h"
#include "game/base/AssetServices.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAnchors.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

std::unique_ptr<TargetsInfo> BossModeTargetsFactory::CreateTargets() {
    const TargetType type = levelData.GetBossTargetType();
    Transform& boss = targetAssetService.InstantiateTarget(type, levelAnchors.TargetsRoot())->GetTransform();
    // Has to come before Initialize, which receives the distance between the cannon and the boss's
    // final world position.
    boss.SetLocalPosition({0, 0, Data::DataHub::Instance().ShootingGallery()->BossTargetDistance()});
    auto* target = boss.Owner().AddComponent<TargetDef>();
    // BossModeController looks the boss up by this id, 0.
    target->Initialize(0, type, levelData.GetBossHealth(), true,
                       glm::distance(levelAnchors.StartCannonPhysicsRoot()->Position(), boss.Position()), std::nullopt);
    return std::make_unique<TargetsInfo>(std::vector<TargetDef*>{target});
}

}  // namespace Mirovane
