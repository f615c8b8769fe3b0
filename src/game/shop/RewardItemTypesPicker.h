#pragma once
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

/// The valid values for skin assets. Currently unused.
namespace RewardItemTypesPicker {
inline constexpr const char* Exclusions[]{"bonus", "kitchen", "pirates", "isles", "none"};
std::vector<CannonSkinType> GetCannonSkinTypes();
std::vector<GrindableType> GetGrindableTypes();
std::vector<GrinderSkinType> GetGrinderSkinTypes();
std::vector<TargetType> GetTargetTypes();
}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
