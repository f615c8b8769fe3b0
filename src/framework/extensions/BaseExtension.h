#pragma once
#include <compare>
#include <string_view>

#include "engine/base/Enum.h"

namespace Modules::General {

/// "1.2", "1.2.3" or "1.2.3.4"; missing parts are -1 and sort first.
struct Version {
    int major = 0, minor = 0, build = -1, revision = -1;
    auto operator<=>(const Version&) const = default;
};

class BaseExtension {
public:
    /// Ascending.
    template <class T>
    static std::vector<T> GetEnumValues() {
        return Engine::EnumValues<T>(Engine::EnumOrder::Sorted);
    }
    /// Throws if the text isn't a version.
    static Version ToVersion(std::string_view text);
};

}  // namespace Modules::General
