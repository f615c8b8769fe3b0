#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// A 128-bit identifier, written as 32 lower-case hex digits in groups of 8-4-4-4-12.
struct Guid {
    uint64_t high = 0, low = 0;

    std::string ToString() const;
    /// Hyphens are optional and case doesn't matter; nullopt for anything else.
    static std::optional<Guid> Parse(std::string_view text);
    auto operator<=>(const Guid&) const = default;
};

}  // namespace Engine
