#pragma once
#include "engine/base/Random.h"
#include "game/base/ProbabilityCalculator.h"
#include "game/targets/ITargetsInfoFactory.h"
#include "game/targets/TargetTypesPoolFactory.h"

namespace Mirovane {

class LevelAnchors;
class ShopUnlockObserver;

namespace Data {
class ShootingGalleryData;
class TargetsData;
}  // namespace Data

struct TargetGenerationResult {
    Mirovane::TargetType TargetType = Mirovane::TargetType::None;
    float Health = 0;

    static TargetGenerationResult CreateWithTargetType(Mirovane::TargetType type) { return {type, 0}; }
};

/// Creates a row of targets. The sequence of types is random, using the weights from the settings, and includes
/// a key and newly unlocked targets. Derived classes define the positions.
class SequenceTargetsFactoryBase : public Object, public ITargetsInfoFactory {
public:
    std::unique_ptr<TargetsInfo> CreateTargets() override;

protected:
    SequenceTargetsFactoryBase(IPlayerDataService& playerDataService, ILevelService& levelService, IShopService& shopService,
                               IAssetServices& assetServices);

    virtual void PrepareCreating() {}
    virtual int GetTargetsCount() = 0;
    virtual void PlaceTarget(Transform& transform, int index) = 0;
    virtual bool IsFinishTarget(int index) = 0;
    virtual std::optional<Color> GetLevelColor(int index) = 0;
    virtual float GetTargetDistanceFromStart(int index) = 0;
    virtual void DisposeCreating() {}
    virtual std::vector<TargetGenerationResult> GenerateTargets(const std::vector<TargetType>& pool, int count);

    /// The number on the sign in front of a target.
    float GetFeetLabelTargetDistance(int index) const;
    LevelAnchors& Anchors() const;

    IPlayerDataService& playerDataService;
    ILevelService& levelService;
    IAssetServices& assetServices;
    Data::TargetsData* targetsData;
    Data::ShootingGalleryData* shootingGalleryData;
    RandomSource random;

private:
    using Results = std::vector<TargetGenerationResult>;
    TargetType DrawNext(TargetType source, const std::vector<TargetType>& pool);
    /// Replaces the last target by a box with a key; or, if configured, any target by a key, and the one before it by a
    /// type that is easy to hit.
    void PlaceKey(Results& results, const std::vector<TargetType>& pool) const;
    /// Replaces one of the targets by a type that the player has unlocked since the last level.
    void PlaceUnlocked(Results& results);

    Hc::HelperClasses::ProbabilityCalc::FrameworkRandomImpl weightsRandom{random};
    TargetTypesPoolFactory targetTypesPoolFactory;
};

}  // namespace Mirovane
