/*
 * Lays out targets along the level's correct shot curve. PrepareCreating instantiates the curve,
 * samples it into points and destroys it; the count, positions, distances and finish flags are
 * then read from points until DisposeCreating empties it.
 */
#include "game/targets/ShotCurveTargetsFactory.h"

#include "game/base/AssetServices.h"
#include "game/levels/LevelService.h"
#include "game/shooting/Spline.h"

namespace Mirovane {

ShotCurveTargetsFactory::ShotCurveTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService,
                                                 IShopService& shopService, IAssetServices& assetServices)
    : SequenceTargetsFactoryBase(playerDataService, levelService, shopService, assetServices) {}

void ShotCurveTargetsFactory::PrepareCreating() {
    const auto* curves = dynamic_cast<Data::IShotCurvesProvider*>(levelService.ActiveLevel()->LevelInfo().LevelData());
    if (!curves) throw InvalidCastError("The level has no curves");
    Spline& spline = *assetServices.Level().InstantiateShotCurve(
        curves->ShotCurvePaths().at(static_cast<size_t>(curves->ShotCurveCorrectIndex())), Anchors().StartCannonPhysicsRoot());
    spline.Refresh();
    for (int i = 0; i < TargetsCount; ++i) {
        // Spaces the targets evenly by length, from the safe distance to the end. On a curve of
        // length 120 the step is 10: i = 0 gives 10 and i = 11 gives 120.
        const float distance = Lerp(CannonSafeDistance, spline.Length(), static_cast<float>(i) / (TargetsCount - 1));
        const float parameter = spline.DistanceToParameter(distance);
        Vector3 position = spline.GetPoint(parameter);
        position.y = Anchors().TargetsRoot()->Position().y;  // they stand on the floor, and the shot flies through their middle
        points.push_back({distance, position, spline.GetOrientation(parameter)});
    }
    // The last one faces the cannon, whatever direction the curve has there.
    points.back().rotation = Anchors().TargetsRoot()->Rotation();
    // The points hold copies of all that is needed from the curve.
    Destroy(&spline.Owner());
}

void ShotCurveTargetsFactory::PlaceTarget(Transform& transform, int index) {
    const CurvePoint& point = points[static_cast<size_t>(index)];
    transform.SetPositionAndRotation(point.position, point.rotation);
}

// Without this, a second run would append to the old points and count 24 targets.
void ShotCurveTargetsFactory::DisposeCreating() { points.clear(); }

}  // namespace Mirovane
