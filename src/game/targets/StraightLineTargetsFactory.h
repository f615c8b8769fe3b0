/*
 * Declares the factory for a straight row, which supplies the count, positions, finish flags and
 * colours while the base class creates the targets.
 */
#pragma once
#include "game/targets/SequenceTargetsFactoryBase.h"

namespace Mirovane {

namespace Data {
class TargetsSequenceLevelData;
}

/// Places the targets one behind the other, in front of the cannon.
class StraightLineTargetsFactory final : public SequenceTargetsFactoryBase {
public:
    StraightLineTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService, IShopService& shopService,
                               IAssetServices& assetServices);

protected:
    int GetTargetsCount() override;
    void PlaceTarget(Transform& transform, int index) override;
    bool IsFinishTarget(int index) override;
    std::optional<Color> GetLevelColor(int index) override;
    float GetTargetDistanceFromStart(int index) override;

private:
    // In world space. Placement and distance both use it, so they agree.
    Vector3 GetTargetPosition(int index) const;

    // Never null after construction. It is not owned, so the level's data must outlive the use of
    // this factory.
    const Data::TargetsSequenceLevelData* levelData;
};

}  // namespace Mirovane
