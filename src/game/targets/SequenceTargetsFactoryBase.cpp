/*
 * Builds a level's row of targets in two stages: first a list of types and health values, then a
 * scene object for each entry. CreateTargets drives the run and asks the virtual methods for the
 * count, positions and other values. By default each type is drawn with weights that depend on the
 * type before it; then PlaceKey and PlaceUnlocked overwrite single entries, and health is set
 * last, from the final types.
 */
#include "game/targets/SequenceTargetsFactoryBase.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"
#include "game/base/AssetServices.h"
#include "game/base/TargetTypeExtension.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/shop/ShopService.h"
#include "game/targets/TargetLabel.h"
#include "game/targets/TargetsData.h"

namespace Mirovane {

using Hc::HelperClasses::ProbabilityCalc::ProbabilityCalculator;

SequenceTargetsFactoryBase::SequenceTargetsFactoryBase(IPlayerDataService& playerDataService, ILevelService& levelService,
                                                       IShopService& shopService, IAssetServices& assetServices)
    : playerDataService(playerDataService),
      levelService(levelService),
      assetServices(assetServices),
      targetsData(Data::DataHub::Instance().Targets()),
      shootingGalleryData(Data::DataHub::Instance().ShootingGallery()),
      targetTypesPoolFactory(shopService) {}

LevelAnchors& SequenceTargetsFactoryBase::Anchors() const { return *LevelControllerExtension::GetAnchors(*levelService.ActiveLevel()); }

float SequenceTargetsFactoryBase::GetFeetLabelTargetDistance(int index) const {
    // The first target is one spacing away, not zero: with a spacing of 10, index 2 gives 30. This
    // affects only the sign, not where the target stands.
    return shootingGalleryData->DistanceBetweenTargetsVisual() * static_cast<float>(index + 1);
}

std::unique_ptr<TargetsInfo> SequenceTargetsFactoryBase::CreateTargets() {
    // Must run before GetTargetsCount, because a derived class may count what it prepares here.
    PrepareCreating();
    const Data::CommonLevelData& common = levelService.ActiveLevel()->LevelInfo().LevelData()->CommonLevelData();
    const int count = GetTargetsCount();
    const Results results = GenerateTargets(targetTypesPoolFactory.Create(common.GetEnvironmentType()), count);
    std::vector<TargetDef*> targets;
    for (int i = 0; i < count; ++i) {
        // Throws if GenerateTargets returned fewer than count entries.
        const TargetGenerationResult& result = results.at(static_cast<size_t>(i));
        SceneObject* object = nullptr;
        const auto create = [&] { object = assetServices.Target().InstantiateTarget(result.TargetType, Anchors().TargetsRoot()); };
        if (!Guarded("Creating a target", nullptr, create)) continue;  // the other targets are still created
        PlaceTarget(object->GetTransform(), i);
        auto* target = object->AddComponent<TargetDef>();
        // The index comes from the targets created so far, so it has no gaps. If entry 1 of 3
        // fails, entry 2 gets index 1, but keeps the position, health and colour of entry 2.
        target->Initialize(static_cast<int>(targets.size()), result.TargetType, result.Health, IsFinishTarget(i),
                           GetTargetDistanceFromStart(i), GetLevelColor(i));
        targets.push_back(target);
        if (auto* label = object->GetComponentInChildren<TargetLabel>())
            label->SetText(FormatRoundTrip(GetFeetLabelTargetDistance(i)) + " ft");
    }
    DisposeCreating();
    return std::make_unique<TargetsInfo>(targets);
}

std::vector<TargetGenerationResult> SequenceTargetsFactoryBase::GenerateTargets(const std::vector<TargetType>& pool, int count) {
    if (pool.empty()) throw ArgumentOutOfRangeError("pool");
    // The first target is never of the pool's last type.
    Results results{
        TargetGenerationResult::CreateWithTargetType(pool[static_cast<size_t>(random.Range(0, static_cast<int>(pool.size()) - 1))])};
    // The list already holds one entry, so back() is valid here and in PlaceKey.
    while (static_cast<int>(results.size()) < count)
        results.push_back(TargetGenerationResult::CreateWithTargetType(DrawNext(results.back().TargetType, pool)));
    // No key is placed if the latest one was earned on this same level.
    if (playerDataService.KeyEarnLatestLevel() != playerDataService.CurrentLevel()) PlaceKey(results, pool);
    PlaceUnlocked(results);

    // A perfect shot breaks the whole row.
    const auto isKey = [](const TargetGenerationResult& result) { return TargetTypeExtension::IsKey(result.TargetType); };
    // Counted after the replacements, since keys take no share. In a row of 12 with one key, the
    // other 11 get 1/11 each, which adds up to 1. If all entries were keys, the division would not
    // be evaluated.
    const auto others = static_cast<float>(results.size() - static_cast<size_t>(std::ranges::count_if(results, isKey)));
    for (TargetGenerationResult& result : results) result.Health = isKey(result) ? 0 : 1 / others;
    return results;
}

TargetType SequenceTargetsFactoryBase::DrawNext(TargetType source, const std::vector<TargetType>& pool) {
    const Data::TargetsGenerationWeightsTable& table = targetsData->WeightsTable();
    // Relative weights are percentages of this sum, which brings both modes to one scale: with a
    // sum of 40, a relative weight of 25 becomes 10.
    const float absoluteSum = table.GetPoolAbsoluteWeightsSum(source, pool);
    std::vector<float> weights;
    for (const TargetType type : pool) {
        const Data::TargetsGenerationWeight& weight = table.GetTransitionWeight(source, type);
        switch (weight.mode) {
            case Data::TargetsGenerationWeightMode::Absolute:
                weights.push_back(weight.value);
                break;
            case Data::TargetsGenerationWeightMode::RelativePercent:
                weights.push_back(absoluteSum * weight.value / 100);
                break;
            default:
                // Skipping an entry instead would shift the weights against the pool, and the
                // choice below would pick the wrong type.
                throw InvalidOperationError();
        }
    }
    const int choice = ProbabilityCalculator::GetChoiceIndexWithWeights(&weightsRandom, weights);
    // A negative choice means that no type was drawn, so the previous one is repeated.
    return choice < 0 ? source : pool[static_cast<size_t>(choice)];
}

void SequenceTargetsFactoryBase::PlaceKey(Results& results, const std::vector<TargetType>& pool) const {
    const int configuredIndex = GetAbTestData().keyTargetIndex;
    // Must be checked before the cast below, which would turn a negative index into a huge one.
    if (configuredIndex < 0) {
        results.back().TargetType = TargetType::Surprise_KeyBox;
        return;
    }
    // An index past the end moves to the last target: 20 in a row of 12 becomes 11.
    const size_t index = std::min(static_cast<size_t>(configuredIndex), results.size() - 1);
    results[index].TargetType = TargetType::Surprise_Key;
    if (index == 0) return;
    std::vector<TargetType> candidates;
    // Only types that are also in this level's pool qualify. Each is taken once, so a type listed
    // twice gets no extra chance.
    for (const TargetType type : targetsData->BeforeKeyTargets())
        if (std::ranges::count(pool, type) != 0 && std::ranges::count(candidates, type) == 0) candidates.push_back(type);
    if (!candidates.empty())
        results[index - 1].TargetType = candidates[static_cast<size_t>(Random::Range(0, static_cast<int>(candidates.size())))];
}

void SequenceTargetsFactoryBase::PlaceUnlocked(Results& results) {
    // Shared by all factories. The first call only creates the observer and leaves the row as it
    // is.
    static Ref<ShopUnlockObserver> unlockObserver;  // records unlocked items until the program ends
    if (!unlockObserver) {
        unlockObserver = ShopUnlockObserver::Create("StraightLineTargetsFactory");
        return;
    }
    const LevelType levelType = levelService.ActiveLevel()->LevelInfo().LevelType();
    // Returns before Clear, so on other types of level the recorded items are kept for a later
    // one.
    if (levelType != LevelType::Default && levelType != LevelType::ShotCurves) return;
    const std::vector<ShopItemPtr> unlocked = unlockObserver->GetUnlockedItems(InventoryItemType::Target);
    if (!unlocked.empty()) {
        const TargetType type = unlocked.front()->InventoryItem.AsTarget();
        // Nothing is replaced if the type is already in the row. In a row of 12 the random index
        // is 0 to 10, which spares the last target, where a key box may stand.
        if (std::ranges::find(results, type, &TargetGenerationResult::TargetType) == results.end())
            results[static_cast<size_t>(random.Range(0, static_cast<int>(results.size()) - 1))].TargetType = type;
    }
    // Also runs when nothing was replaced, so an item is considered on one level only.
    unlockObserver->Clear();
}

}  // namespace Mirovane
