/*
 * Makes the target list of a boss level, whose single entry is the boss. The model comes from the
 * asset service, and the TargetDef that carries its health is added here.
 */
#include "game/gameplay/targets/BossModeTargetsFactory.h"

#include "game/core/data/DataHub.h"
#include "game/core/data/LevelsData.h"
#include "game/core/data/ShootingGalleryData.h"
#include "game/core/level/LevelAnchors.h"
#include "game/core/services/AssetServices.h"

namespace Mirovane {

std::unique_ptr<TargetsInfo> BossModeTargetsFactory::CreateTargets() {
    const TargetType type = levelData.GetBossTargetType();
    Transform& boss = targetAssetService.InstantiateTarget(type, levelAnchors.TargetsRoot())->GetTransform();
    // Must come before Initialize, which is given the distance measured from the boss's final
    // world position.
    boss.SetLocalPosition({0, 0, Data::DataHub::Instance().ShootingGallery()->BossTargetDistance()});
    auto* target = boss.Owner().AddComponent<TargetDef>();
    // As the only target, the boss has index 0 and is the finish as well. It gets no level color.
    target->Initialize(0, type, levelData.GetBossHealth(), true,
                       glm::distance(levelAnchors.StartCannonPhysicsRoot()->Position(), boss.Position()), std::nullopt);
    return std::make_unique<TargetsInfo>(std::vector<TargetDef*>{target});
}

}  // namespace Mirovane
