#pragma once
#include "game/base/TargetTypes.h"

namespace Mirovane {

namespace TargetTypeExtension {
bool IsKey(TargetType type);
/// The set named by the part before the first underscore, or TargetTypeSet::None if no set has that name.
TargetTypeSet GetTypeSet(TargetType type);
/// All types of a set, in numerical order.
std::vector<TargetType> GetTypesBySet(TargetTypeSet set);
}  // namespace TargetTypeExtension

}  // namespace Mirovane
