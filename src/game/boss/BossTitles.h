/*
 * Looks up a boss's name by target type in a table that is built on first use.
 */
#pragma once
#include "engine/base/OrderedMap.h"
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// The bosses' names.
class BossTitles {
public:
    static const OrderedMap<TargetType, std::string>& Titles() {
        static const OrderedMap<TargetType, std::string> titles{
            {TargetType::Boss_Diamond, "Diamond"}, {TargetType::Boss_Phone, "Phone"}, {TargetType::Boss_Safe, "Safe"}};
        return titles;
    }
    // The reference stays valid because the table is static. A type outside the table throws
    // instead of giving an empty name.
    static const std::string& Get(TargetType targetType) {
        if (const std::string* title = Titles().Find(targetType)) return *title;
        throw KeyNotFoundError("Only bosses have titles");
    }
};

}  // namespace Mirovane
