/*
 * Places targets at even distances along the z axis of the targets root. One index runs through
 * two lists of the level data, ordinary targets first and finish targets after them; the finish
 * flag and the colour depend on that order.
 */
#include "game/targets/StraightLineTargetsFactory.h"

#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryData.h"

namespace Mirovane {

StraightLineTargetsFactory::StraightLineTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService,
                                                       IShopService& shopService, IAssetServices& assetServices)
    : SequenceTargetsFactoryBase(playerDataService, levelService, shopService, assetServices) {
    // Checked once here, so the other methods can use levelData freely. The level must be active
    // before the factory is constructed.
    const auto* provider = dynamic_cast<Data::ITargetsSequenceDataProvider*>(levelService.ActiveLevel()->LevelInfo().LevelData());
    if (!provider) throw InvalidCastError("The level has no row of targets");
    levelData = &provider->TargetsSequenceLevelData();
}

int StraightLineTargetsFactory::GetTargetsCount() {
    return static_cast<int>(levelData->Targets().size() + levelData->FinishTargets().size());
}

Vector3 StraightLineTargetsFactory::GetTargetPosition(int index) const {
    // With a spacing of 5, index 0 is at z = 5 and index 3 at z = 20, in the root's space, so the
    // row turns with the root.
    return Anchors().TargetsRoot()->TransformPoint({0, 0, shootingGalleryData->DistanceBetweenTargets() * static_cast<float>(index + 1)});
}

void StraightLineTargetsFactory::PlaceTarget(Transform& transform, int index) {
    transform.SetPositionAndRotation(GetTargetPosition(index), Anchors().TargetsRoot()->Rotation());
}

bool StraightLineTargetsFactory::IsFinishTarget(int index) { return index >= static_cast<int>(levelData->Targets().size()); }

std::optional<Color> StraightLineTargetsFactory::GetLevelColor(int index) {
    const auto at = static_cast<size_t>(index);
    // With 10 ordinary targets, index 11 reads entry 1 of the finish targets.
    const size_t before = levelData->Targets().size();
    return (at < before ? levelData->Targets()[at] : levelData->FinishTargets()[at - before]).LevelColor();
}

float StraightLineTargetsFactory::GetTargetDistanceFromStart(int index) {
    // Measured from the cannon rather than the root, so it need not be a multiple of the spacing.
    return glm::distance(Anchors().StartCannonPhysicsRoot()->Position(), GetTargetPosition(index));
}

}  // namespace Mirovane
