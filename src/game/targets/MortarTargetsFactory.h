#pragma once
#include "game/targets/SequenceTargetsFactoryBase.h"

namespace Mirovane {

/// Creates one target of each type, at the level's anchors. They break at the first hit.
class AnchorsTargetsFactory : public SequenceTargetsFactoryBase {
public:
    AnchorsTargetsFactory(IPlayerDataService& playerDataService, ILevelService& levelService, IShopService& shopService,
                          IAssetServices& assetServices);

protected:
    int GetTargetsCount() override { return static_cast<int>(targetAnchors.size()); }
    void PlaceTarget(Transform& transform, int index) override;
    std::vector<TargetGenerationResult> GenerateTargets(const std::vector<TargetType>& pool, int count) override;

private:
    std::vector<Ref<Transform>> targetAnchors;
};

/// Creates the islands that the mortar fires at. The last one is the finish.
class MortarTargetsFactory final : public AnchorsTargetsFactory {
public:
    using AnchorsTargetsFactory::AnchorsTargetsFactory;

protected:
    bool IsFinishTarget(int index) override { return index == GetTargetsCount() - 1; }
    std::optional<Color> GetLevelColor(int) override { return std::nullopt; }
    float GetTargetDistanceFromStart(int) override { return 0; }
};

}  // namespace Mirovane
