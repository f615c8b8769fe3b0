#pragma once
#include "game/base/TargetTypes.h"

namespace Mirovane {

namespace TargetTypeExtension {
bool IsKey(TargetType type);
/// Determined by the part of the name before the first underscore; None if there is no such set.
TargetTypeSet GetTypeSet(TargetType type);
/// All types of a set, in numerical order.
std::vector<TargetType> GetTypesBySet(TargetTypeSet set);
}  // namespace TargetTypeExtension

}  // namespace Mirovane
