#pragma once
#include <compare>
#include <string_view>

#include "engine/base/Enum.h"

namespace Modules::General {

/// "1.2", "1.2.3" or "1.2.3.4"; parts that were not given are -1 and come first.
struct Version {
    int major = 0, minor = 0, build = -1, revision = -1;
    auto operator<=>(const Version&) const = default;
};

class BaseExtension {
public:
    /// In ascending order.
    template <class T>
    static std::vector<T> GetEnumValues() {
        return Engine::EnumValues<T>(Engine::EnumOrder::Sorted);
    }
    /// A text that is no version is an error.
    static Version ToVersion(std::string_view text);
};

}  // namespace Modules::General
