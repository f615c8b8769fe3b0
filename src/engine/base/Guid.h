#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// An identifier of 128 bits; as text 32 lower-case hexadecimal digits in groups of 8-4-4-4-12.
struct Guid {
    uint64_t high = 0, low = 0;

    std::string ToString() const;
    /// With or without the hyphens, digits of either case; none when it is anything else.
    static std::optional<Guid> Parse(std::string_view text);
    auto operator<=>(const Guid&) const = default;
};

}  // namespace Engine
