#pragma once
#include "game/base/LevelTypes.h"

namespace Mirovane::LevelTypeExtension {
/// Bonus, minigun and mortar levels use the bonus variants of the screens.
inline bool IsBonus(LevelType type) { return type == LevelType::Bonus || type == LevelType::Minigun || type == LevelType::Mortar; }
}  // namespace Mirovane::LevelTypeExtension
