#pragma once
#include "game/base/LevelTypes.h"

namespace Mirovane {

namespace TrophyTypeExtension {
/// In numerical order.
const std::vector<TrophyType>& AllTypesExceptNone();
/// The trophy won in this scenery; None for most.
TrophyType GetTrophyTypeByEnvironment(EnvironmentType environmentType);
}  // namespace TrophyTypeExtension

}  // namespace Mirovane
