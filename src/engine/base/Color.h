#pragma once
#include <cstdint>
#include <optional>

#include "engine/base/Math.h"

namespace Engine {

/// An sRGB colour, each channel from 0 to 1, as in JSON and textures.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    /// 0xFF3D78
    static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
        return {static_cast<float>(rgb >> 16 & 255) / 255.0f, static_cast<float>(rgb >> 8 & 255) / 255.0f,
                static_cast<float>(rgb & 255) / 255.0f, alpha};
    }
    /// "#FF3D78" or "#FF3D78CC"; the # is optional.
    static std::optional<Color> Parse(std::string_view text);

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    /// In linear light, for blending and adding; alpha is unchanged.
    Vector4 Linear() const;
    bool operator==(const Color&) const = default;

    REFLECT_RECORD(Color, r, g, b, a)
};

inline constexpr Color White{1, 1, 1, 1};
inline constexpr Color Black{0, 0, 0, 1};
inline constexpr Color Clear{0, 0, 0, 0};

inline Color operator+(const Color& a, const Color& b) { return {a.r + b.r, a.g + b.g, a.b + b.b, a.a + b.a}; }
inline Color operator-(const Color& a, const Color& b) { return {a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a}; }
inline Color operator*(const Color& c, float f) { return {c.r * f, c.g * f, c.b * f, c.a * f}; }
inline Color operator*(const Color& a, const Color& b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a * b.a}; }

}  // namespace Engine
