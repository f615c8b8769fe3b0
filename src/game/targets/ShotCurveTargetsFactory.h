#pragma once
#include "game/targets/SequenceTargetsFactoryBase.h"

namespace Mirovane {

namespace Data {
class IShotCurvesProvider;
}

/// Places the targets along the curve on which a shot hits all of them.
class ShotCurveTargetsFactory final : public SequenceTargetsFactoryBase {
public:
    ShotCurveTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService, IShopService& shopService,
                            IAssetServices& assetServices);

protected:
    void PrepareCreating() override;
    int GetTargetsCount() override { return static_cast<int>(points.size()); }
    void PlaceTarget(Transform& transform, int index) override;
    bool IsFinishTarget(int index) override { return index >= GetTargetsCount() - 3; }
    std::optional<Color> GetLevelColor(int) override { return std::nullopt; }
    float GetTargetDistanceFromStart(int index) override { return points[static_cast<size_t>(index)].distance; }
    void DisposeCreating() override;

private:
    static constexpr float CannonSafeDistance = 10;
    static constexpr int TargetsCount = 12;

    struct CurvePoint {
        float distance;  // along the curve
        Vector3 position;
        Quaternion rotation;
    };
    std::vector<CurvePoint> points;  // one per target, only while creating them
};

}  // namespace Mirovane
