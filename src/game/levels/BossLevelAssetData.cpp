/*
 * Checks a boss level's data when the asset loads, so that bad values stop with an error there and
 * not during play, and lists the possible boss targets.
 */
#include "game/levels/BossLevelAssetData.h"

#include <algorithm>

namespace Mirovane::Data {

const std::vector<TargetType>& BossLevelAssetData::PossibleTargetTypes() {
    static const std::vector<TargetType> types{TargetType::Boss_Phone, TargetType::Boss_Diamond, TargetType::Boss_Safe};
    return types;
}

void BossLevelAssetData::OnLoaded() {
    LevelAssetData::OnLoaded();
    RequireAllZones("damages", damages);
    if (std::ranges::count(grindables, GrindableType::None) != 0) throw ArgumentError("grindables contains an unknown type");
    if (extraGrindableType == GrindableType::None) throw ArgumentError("extraGrindableType is missing");
}

}  // namespace Mirovane::Data
