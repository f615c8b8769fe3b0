/*
 * Packs, shifts and measures colours, either as floats or as bytes. The float versions of the
 * packing functions convert to Color32 first and share its code, so both classes agree on the
 * layout. Alpha sits in the top byte of the integers but comes last in the hex text. Saturation
 * and hue are worked out from the largest and smallest channel.
 */
#include "framework/extensions/ColorExtension.h"

#include "engine/base/Random.h"

namespace Modules::General {

using namespace Engine;

Color ColorExtension::RandomColor() {
    const float r = Random::Value(), g = Random::Value(), b = Random::Value();
    return {r, g, b};
}

int ColorExtension::ToInt(const Color& c) { return Color32Extension::ToInt(Engine::Color32(c)); }
uint32_t ColorExtension::ToUInt(const Color& c) { return Color32Extension::ToUInt(Engine::Color32(c)); }
std::string ColorExtension::ToHex(const Color& c) { return Color32Extension::ToHex(Engine::Color32(c)); }

Color ColorExtension::Shift(const Color& c, float shift) { return {Clamp01(c.r + shift), Clamp01(c.g + shift), Clamp01(c.b + shift), c.a}; }

float ColorExtension::GetBrightness(const Color& c) { return (std::max({c.r, c.g, c.b}) + std::min({c.r, c.g, c.b})) / 2; }

float ColorExtension::GetSaturation(const Color& c) {
    const float max = std::max({c.r, c.g, c.b}), min = std::min({c.r, c.g, c.b});
    // Greys leave here, which also keeps black (sum 0) and white (2 - 1 - 1) from dividing by
    // zero.
    if (Approximately(max, min)) return 0;
    // The divisor is the widest spread possible at this brightness: for (1, 0.5, 0.5) the sum is
    // 1.5, so the result is 0.5 / 0.5 = 1.
    return (max - min) / (max + min <= 1 ? max + min : 2 - max - min);
}

float ColorExtension::GetHue(const Color& c) {
    if (Approximately(c.r, c.g) && Approximately(c.g, c.b)) return 0;
    const float max = std::max({c.r, c.g, c.b}), d = max - std::min({c.r, c.g, c.b});
    const float sixths = Approximately(max, c.r) ? (c.g - c.b) / d : Approximately(max, c.g) ? (c.b - c.r) / d + 2 : (c.r - c.g) / d + 4;
    // Reds that lean to blue come out negative and wrap around: (1, 0, 0.5) gives -0.5 sixths, so
    // 330 degrees.
    return sixths < 0 ? sixths * 60 + 360 : sixths * 60;
}

Color32 Color32Extension::RandomColor() {
    const auto part = [] { return static_cast<uint8_t>(Random::Range(0, 256)); };
    const uint8_t r = part(), g = part(), b = part();
    return {r, g, b};
}

uint32_t Color32Extension::ToUInt(const Color32& c) {
    // The casts come before the shifts because a byte is promoted to a signed int, which an alpha
    // of 128 or more would overflow.
    return static_cast<uint32_t>(c.a) << 24 | static_cast<uint32_t>(c.r) << 16 | static_cast<uint32_t>(c.g) << 8 | c.b;
}

Color32 Color32Extension::ToColor32(int argb) {
    const auto part = [&](int shift) { return static_cast<uint8_t>(static_cast<uint32_t>(argb) >> shift); };
    return {part(16), part(8), part(0), part(24)};
}

std::string Color32Extension::ToHex(const Color32& c) { return fmt::format("#{:02X}{:02X}{:02X}{:02X}", c.r, c.g, c.b, c.a); }

Color32 Color32Extension::Shift(const Color32& c, uint8_t shift) {
    // The sum is an int, so 250 + 10 is capped at 255 instead of wrapping to 4.
    const auto add = [&](uint8_t part) { return static_cast<uint8_t>(std::min(part + shift, 255)); };
    return {add(c.r), add(c.g), add(c.b), c.a};
}

}  // namespace Modules::General
