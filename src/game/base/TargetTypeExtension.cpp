/*
 * Groups target types by name: the word before the first underscore of a type's name is matched
 * against the names of the sets, so the name chosen for a new type decides its set.
 */
#include "game/base/TargetTypeExtension.h"

#include "engine/base/Text.h"

namespace Mirovane::TargetTypeExtension {

bool IsKey(TargetType type) { return type == TargetType::Surprise_KeyBox || type == TargetType::Surprise_Key; }

TargetTypeSet GetTypeSet(TargetType type) {
    const std::string name = EnumName(type);
    // A name without an underscore is used whole, because find then returns npos. Surprise_KeyBox
    // gives "Surprise". The view points into name, which has to live until the loop ends.
    const std::string_view word = std::string_view(name).substr(0, name.find('_'));
    for (const TargetTypeSet set : EnumValues<TargetTypeSet>())
        if (EqualsIgnoringCase(EnumName(set), word)) return set;
    return TargetTypeSet::None;
}

std::vector<TargetType> GetTypesBySet(TargetTypeSet set) {
    std::vector<TargetType> types = EnumValues<TargetType>(EnumOrder::Sorted);
    // Asking for None gives the types whose first word names no other set.
    std::erase_if(types, [set](TargetType type) { return GetTypeSet(type) != set; });
    return types;
}

}  // namespace Mirovane::TargetTypeExtension
