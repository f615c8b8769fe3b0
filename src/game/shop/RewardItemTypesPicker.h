#pragma once
#include "game/base/SkinTypes.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

/// The values that the skin assets may hold: for tools and the content check.
namespace RewardItemTypesPicker {
inline constexpr const char* Exclusions[]{"bonus", "kitchen", "pirates", "isles", "none"};
std::vector<CannonSkinType> GetCannonSkinTypes();
std::vector<GrindableType> GetGrindableTypes();
std::vector<GrinderSkinType> GetGrinderSkinTypes();
std::vector<TargetType> GetTargetTypes();
}  // namespace RewardItemTypesPicker

}  // namespace Mirovane::Data
