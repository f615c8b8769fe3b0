/*
 * Fills a minigun level with randomly chosen targets and passes them to the conveyor belt. Each
 * target is created under the level's targets root, set to a fixed depth and given its index, then
 * the whole list goes to the move controller, which spreads it out along x.
 */
#include "game/minigun/MinigunTargetsFactory.h"

#include "engine/base/Random.h"
#include "game/base/AssetServices.h"
#include "game/levels/LevelService.h"
#include "game/levels/MinigunLevelAssetData.h"
#include "game/minigun/MinigunTargetsMoveController.h"

namespace Mirovane {

std::unique_ptr<TargetsInfo> MinigunTargetsFactory::CreateTargets() {
    const LevelController& level = *levelService.ActiveLevel();
    // The cast throws std::bad_cast if the active level holds another kind of data.
    auto& levelData = dynamic_cast<Data::MinigunLevelAssetData&>(*level.LevelInfo().LevelData());
    const std::vector<TargetType> pool = targetTypesPoolFactory.Create(levelData.CommonLevelData().GetEnvironmentType());
    std::vector<TargetDef*> targets;
    for (int i = 0; i < targetsCount; ++i) {
        // An empty pool makes at() throw.
        const TargetType type = pool.at(static_cast<size_t>(Random::Range(0, static_cast<int>(pool.size()))));
        SceneObject* object = assetServices.Target().InstantiateTarget(type, LevelControllerExtension::GetAnchors(level)->TargetsRoot());
        Vector3 position = object->GetTransform().LocalPosition();
        position.z = TargetsPositionZ;
        object->GetTransform().SetLocalPosition(position);
        targets.push_back(object->AddComponent<TargetDef>());
        targets.back()->Initialize(i, type, 1, false, 0, std::nullopt);
    }
    auto info = std::make_unique<TargetsInfo>(targets);
    // Comes after the loop because the belt takes over the y and z that the targets have by now.
    moveController.SetTargets(*info, levelData);
    return info;
}

}  // namespace Mirovane
