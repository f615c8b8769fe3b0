/*
 * Checks level assets as they load, by throwing an argument error for a setting that is missing.
 * Derived classes can call RequireAllZones for their own tables.
 */
#include "game/levels/LevelAssetData.h"

namespace Mirovane::Data {

void LevelAssetData::OnLoaded() {
    if (commonLevelData.GetEnvironmentType() == EnvironmentType::None) throw ArgumentError("commonLevelData.environmentType is missing");
    const auto* provider = dynamic_cast<const ILevelGrindableTypeProvider*>(this);
    // Only assets that provide a grindable type are checked; for others the cast gives null.
    if (provider && provider->LevelGrindableType() == GrindableType::None) throw ArgumentError("grindableType is missing");
}

void LevelAssetData::RequireAllZones(std::string_view field, const OrderedMap<AimZone, float>& values) {
    for (const AimZone zone : EnumValues<AimZone>(EnumOrder::DeclaredDistinct))
        if (zone != AimZone::None && !values.Find(zone)) throw ArgumentError(fmt::format("{} has no value for {}", field, EnumName(zone)));
}

}  // namespace Mirovane::Data
