#pragma once
#include "game/base/TargetTypes.h"

namespace Mirovane {

/// The bosses' names.
class BossTitles {
public:
    static const char* Get(TargetType boss) {
        switch (boss) {
            case TargetType::Boss_Phone:
                return "Phone";
            case TargetType::Boss_Diamond:
                return "Diamond";
            case TargetType::Boss_Safe:
                return "Safe";
            default:
                throw KeyNotFoundError("Only bosses have titles");
        }
    }
};

}  // namespace Mirovane
