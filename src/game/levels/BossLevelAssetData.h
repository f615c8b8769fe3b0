/*
 * Describes a boss fight as an asset: the target and its health, the damage per aim zone and the
 * objects to grind. Callers read it through IBossLevelData, and OnLoaded checks part of the values
 * first. The list of grindables is returned by reference and stays the asset's own.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

class BossLevelAssetData final : public LevelAssetData, public IBossLevelData {
public:
    static const std::vector<TargetType>& PossibleTargetTypes();

    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Boss; }
    const std::vector<GrindableType>& GetGrindables() const override { return grindables; }
    GrindableType GetExtraTryGrindable() const override { return extraGrindableType; }
    TargetType GetBossTargetType() const override { return bossTargetType; }
    // Needs an entry for the zone, which is why OnLoaded calls RequireAllZones on the map.
    float GetDamageByZone(AimZone zone) const override { return damages.at(zone); }
    float GetBossHealth() const override { return bossHealth; }
    int GetMoneyPerUnusedGrindable() const override { return moneyPerUnusedGrindable; }

protected:
    void OnLoaded() override;

private:
    TargetType bossTargetType = TargetType::None;
    float bossHealth = 0;
    OrderedMap<AimZone, float> damages;
    std::vector<GrindableType> grindables;
    // None only marks a missing value; OnLoaded rejects it.
    GrindableType extraGrindableType = GrindableType::None;
    int moneyPerUnusedGrindable = 0;  // not paid by this game
    REFLECT(BossLevelAssetData, LevelAssetData, bossTargetType, bossHealth, damages, grindables, extraGrindableType,
            moneyPerUnusedGrindable)
};

}  // namespace Mirovane::Data
