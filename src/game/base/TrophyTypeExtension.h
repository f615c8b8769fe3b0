#pragma once
#include "game/base/LevelTypes.h"

namespace Mirovane {

namespace TrophyTypeExtension {
/// By rising number.
const std::vector<TrophyType>& AllTypesExceptNone();
/// What is won in this scenery; None in most.
TrophyType GetTrophyTypeByEnvironment(EnvironmentType environmentType);
}  // namespace TrophyTypeExtension

}  // namespace Mirovane
