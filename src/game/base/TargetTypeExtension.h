#pragma once
#include "game/base/TargetTypes.h"

namespace Mirovane {

namespace TargetTypeExtension {
bool IsKey(TargetType type);
/// By the word before the first underscore of the name; None for a type of no set.
TargetTypeSet GetTypeSet(TargetType type);
/// Every type of a set, by rising number.
std::vector<TargetType> GetTypesBySet(TargetTypeSet set);
}  // namespace TargetTypeExtension

}  // namespace Mirovane
