/*
 * Describes a bonus level as an asset: its target sequence, the kind of object to grind and a
 * skybox material. The values sit in reflected private fields, and callers can read them through
 * the provider interfaces without knowing the class.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

class BonusLevelAssetData final : public LevelAssetData,
                                  public ISkyboxProvider,
                                  public ILevelGrindableTypeProvider,
                                  public ITargetsSequenceDataProvider {
public:
    // The enum needs its namespace because the method hides its name inside the class.
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Bonus; }
    const Data::TargetsSequenceLevelData& TargetsSequenceLevelData() const override { return targetsSequenceLevelData; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }

private:
    Data::TargetsSequenceLevelData targetsSequenceLevelData;
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    REFLECT(BonusLevelAssetData, LevelAssetData, targetsSequenceLevelData, grindableType, skyboxMaterial)
};

}  // namespace Mirovane::Data
