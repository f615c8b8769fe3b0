#pragma once
#include "engine/base/Math.h"

namespace Modules::General {

/// A position on a grid.
struct Vector2i {
    int x = 0, y = 0;

    constexpr Vector2i() = default;
    constexpr Vector2i(int x, int y) : x(x), y(y) {}
    /// Parses the result of ToString, "3  -1"; zero unless there are exactly two parts.
    explicit Vector2i(std::string_view text);

    static const Vector2i zero, one, left, right, up, down;

    Engine::Vector3 ConvertToV3() const { return {static_cast<float>(x), static_cast<float>(y), 0}; }
    /// Manhattan distance.
    static int Distance(const Vector2i& a, const Vector2i& b) { return std::abs(a.x - b.x) + std::abs(a.y - b.y); }
    constexpr bool operator==(const Vector2i&) const = default;
    constexpr Vector2i operator+(const Vector2i& other) const { return {x + other.x, y + other.y}; }
    std::string ToString() const { return std::to_string(x) + "  " + std::to_string(y); }

    REFLECT_RECORD(Vector2i, x, y)
};

inline constexpr Vector2i Vector2i::zero{0, 0};
inline constexpr Vector2i Vector2i::one{1, 1};
inline constexpr Vector2i Vector2i::left{-1, 0};
inline constexpr Vector2i Vector2i::right{1, 0};
inline constexpr Vector2i Vector2i::up{0, 1};
inline constexpr Vector2i Vector2i::down{0, -1};

}  // namespace Modules::General

template <>
struct std::hash<Modules::General::Vector2i> {
    size_t operator()(const Modules::General::Vector2i& v) const { return static_cast<unsigned>(v.x ^ v.y); }
};
