/*
 * Builds targets at fixed anchors of the level. The number of anchors sets the number of targets,
 * and target i takes anchor i and type i of the pool.
 */
#include "game/targets/MortarTargetsFactory.h"

#include "game/levels/LevelAnchors.h"

namespace Mirovane {

// The anchors are looked up through the active level, so there must be one at construction.
AnchorsTargetsFactory::AnchorsTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService, IShopService& shopService,
                                             IAssetServices& assetServices)
    : SequenceTargetsFactoryBase(playerDataService, levelService, shopService, assetServices), targetAnchors(Anchors().TargetsAnchors()) {}

void AnchorsTargetsFactory::PlaceTarget(Transform& transform, int index) {
    const Transform& anchor = *targetAnchors[static_cast<size_t>(index)];
    transform.SetPositionAndRotation(anchor.Position(), anchor.Rotation());
}

std::vector<TargetGenerationResult> AnchorsTargetsFactory::GenerateTargets(const std::vector<TargetType>& pool, int count) {
    // With 3 anchors, a pool of 5 gives five results, of which CreateTargets uses the first three.
    if (static_cast<int>(pool.size()) < count) throw IndexOutOfRangeError("The level has more anchors than there are types of targets");
    std::vector<TargetGenerationResult> results;
    for (const TargetType type : pool) results.push_back(TargetGenerationResult::CreateWithTargetType(type));
    return results;
}

}  // namespace Mirovane
