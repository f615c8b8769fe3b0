/*
 * Reads hex colours and converts sRGB channels to linear light.
 */
#include "engine/base/Color.h"

#include <charconv>

namespace Engine {

std::optional<Color> Color::Parse(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 6 && text.size() != 8) return std::nullopt;
    uint32_t value = 0;
    const auto [rest, error] = std::from_chars(text.data(), text.data() + text.size(), value, 16);
    // The second check rejects text with a bad digit later on, such as "12345G", where from_chars
    // stops early without an error.
    if (error != std::errc() || rest != text.data() + text.size()) return std::nullopt;
    // With eight digits the last two are alpha: FF3D78CC gives FF3D78 and 204 / 255 = 0.8.
    return text.size() == 6 ? Hex(value) : Hex(value >> 8, static_cast<float>(value & 255) / 255.0f);
}

Vector4 Color::Linear() const {
    const auto light = [](float c) { return c <= 0.04045f ? c / 12.92f : std::pow((c + 0.055f) / 1.055f, 2.4f); };
    return {light(r), light(g), light(b), a};
}

}  // namespace Engine
