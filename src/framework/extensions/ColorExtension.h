/*
 * Makes changed copies of colours, packs them into integers or text, and measures them. Packing is
 * done on bytes in Color32Extension, to which the float class forwards. Measuring goes the other
 * way: the byte class converts to floats and calls ColorExtension.
 */
#pragma once
#include <string>

#include "engine/mesh/Mesh.h"

namespace Modules::General {

/// Colours with four floats from 0 to 1.
class ColorExtension {
public:
    using Color = Engine::Color;

    // The first colour is ignored, since all four channels are replaced.
    static Color Set(const Color&, float r, float g, float b, float a) { return {r, g, b, a}; }
    // The colour is taken by value, so the caller's own stays unchanged and the result must be
    // used.
    static Color SetR(Color c, float r) { return c.r = r, c; }
    static Color SetG(Color c, float g) { return c.g = g, c; }
    static Color SetB(Color c, float b) { return c.b = b, c; }
    static Color SetA(Color c, float a) { return c.a = a, c; }
    static Color RandomColor();

    /// 0xAARRGGBB
    static int ToInt(const Color& c);
    static uint32_t ToUInt(const Color& c);
    /// "#RRGGBBAA"
    static std::string ToHex(const Color& c);

    /// Positive values lighten, negative ones darken; alpha is unchanged.
    static Color Shift(const Color& c, float shift);
    // The mean of the largest and smallest channel: (1, 0.5, 0) gives 0.5.
    static float GetBrightness(const Color& c);
    static float GetSaturation(const Color& c);
    /// From 0 to 360 degrees; 0 for greys.
    static float GetHue(const Color& c);
};

/// Colours with four bytes.
class Color32Extension {
public:
    using Color32 = Engine::Color32;

    static Color32 Set(const Color32&, uint8_t r, uint8_t g, uint8_t b, uint8_t a) { return {r, g, b, a}; }
    static Color32 SetR(Color32 c, uint8_t r) { return c.r = r, c; }
    static Color32 SetG(Color32 c, uint8_t g) { return c.g = g, c; }
    static Color32 SetB(Color32 c, uint8_t b) { return c.b = b, c; }
    static Color32 SetA(Color32 c, uint8_t a) { return c.a = a, c; }
    static Color32 RandomColor();

    // Keeps the bits, so the number is negative if alpha is 128 or more: opaque white is -1.
    static int ToInt(const Color32& c) { return static_cast<int>(ToUInt(c)); }
    static uint32_t ToUInt(const Color32& c);
    // The inverse of ToInt, including for negative numbers.
    static Color32 ToColor32(int argb);
    static std::string ToHex(const Color32& c);

    // Can only lighten, as the shift is unsigned; each channel stops at 255 and alpha is kept.
    static Color32 Shift(const Color32& c, uint8_t shift);
    static float GetBrightness(const Color32& c) { return ColorExtension::GetBrightness(c); }
    static float GetSaturation(const Color32& c) { return ColorExtension::GetSaturation(c); }
    static float GetHue(const Color32& c) { return ColorExtension::GetHue(c); }
};

}  // namespace Modules::General
