/*
 * Paints an image in the opaque form of a colour and writes its hex code, dark on light colours
 * and white on others, so it stays readable.
 */
#include "tools/menu/ColorSwatch.h"

namespace UaMenu::V2 {

using namespace Engine;

void ColorSwatch::Show(const Color& color) const {
    const auto part = [](float value) { return std::lround(std::clamp(value, 0.0f, 1.0f) * 255); };
    image->color = color.WithAlpha(1);
    code->text = fmt::format("{:02X}{:02X}{:02X}", part(color.r), part(color.g), part(color.b));
    const bool isLight = color.r * 0.3f + color.g * 0.6f + color.b * 0.1f > 0.7f;
    code->color = isLight ? Color::Hex(0x23214F) : White;
}

}  // namespace UaMenu::V2
