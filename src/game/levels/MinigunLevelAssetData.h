/*
 * Data of a minigun level: the values for its targets, plus a grindable type and a sky that other
 * code reaches through the two provider interfaces. LevelSkybox, for example, finds the sky by
 * casting the level data to ISkyboxProvider.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

class MinigunLevelAssetData final : public LevelAssetData, public ILevelGrindableTypeProvider, public ISkyboxProvider {
public:
    // Inside the class this method hides the enum of the same name, so the enum needs its
    // namespace.
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Minigun; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    // May be null, in which case LevelSkybox leaves the camera alone.
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }
    int MinigunTargetsSpawn() const { return minigunTargetsSpawn; }
    int MinigunTargetsNeedDestroy() const { return minigunTargetsNeedDestroy; }
    float MinigunTargetsSpeed() const { return minigunTargetsSpeed; }
    float StepBetweenTargets() const { return stepBetweenTargets; }

private:
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    // Defaults for assets that don't set these values.
    int minigunTargetsSpawn = 20;
    int minigunTargetsNeedDestroy = 3;
    float minigunTargetsSpeed = 7;
    float stepBetweenTargets = 7;
    REFLECT(MinigunLevelAssetData, LevelAssetData, grindableType, skyboxMaterial, minigunTargetsSpawn, minigunTargetsNeedDestroy,
            minigunTargetsSpeed, stepBetweenTargets)
};

}  // namespace Mirovane::Data
