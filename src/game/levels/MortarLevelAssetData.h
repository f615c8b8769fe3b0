/*
 * Data of a mortar level: a barrel angle for each aim zone, plus a grindable type and a sky
 * offered through the provider interfaces. The angles are checked when the asset is loaded, so
 * that a gap shows up there and not in the middle of a level.
 */
#pragma once
#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"
#include "game/levels/ILevelData.h"
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

class MortarLevelAssetData final : public LevelAssetData, public ILevelGrindableTypeProvider, public ISkyboxProvider {
public:
    Mirovane::LevelType LevelType() const override { return Mirovane::LevelType::Mortar; }
    GrindableType LevelGrindableType() const override { return grindableType; }
    Material* GetSkyboxMaterial() const override { return skyboxMaterial; }
    /// The barrel's angle for each zone, in degrees.
    const OrderedMap<AimZone, float>& MortarAimToRotation() const { return mortarAimToRotation; }

protected:
    void OnLoaded() override {
        LevelAssetData::OnLoaded();
        // The field's name is passed along with the map to identify it.
        RequireAllZones("mortarAimToRotation", mortarAimToRotation);
    }

private:
    OrderedMap<AimZone, float> mortarAimToRotation;
    GrindableType grindableType = GrindableType::None;
    Ref<Material> skyboxMaterial;
    REFLECT(MortarLevelAssetData, LevelAssetData, mortarAimToRotation, grindableType, skyboxMaterial)
};

}  // namespace Mirovane::Data
