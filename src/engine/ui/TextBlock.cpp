#include "engine/ui/TextBlock.h"

#include "engine/base/Text.h"

namespace Engine {

uint64_t TextStyle::HashWith(const std::string& text) const {
    return StateHash::Of(text, size, alignment, wraps, lineSpacing, letterSpacing, thickness, outline, drop, outlineColor, plain);
}

TextBlock& TextBlock::Shared() {
    static auto* block = new TextBlock();
    return *block;
}

void TextBlock::Arrange(std::string_view text, const TextStyle& style, float width) {
    letters = DecodeUtf8(text);
    offsets.clear();
    lines.clear();
    size = {0, 0};
    Font& font = style.plain ? Font::Plain() : Font::Default();
    const float limit = style.wraps && width > 0 ? width + 0.01f * style.size : 1e30f;

    Line line{0, 0, 0};
    float at = 0, gapWidth = 0;
    size_t gap = 0;  // the last possible line break: the letter after a space
    const auto finish = [&](size_t end, float lineWidth, size_t next) {
        line.count = end - line.first;
        line.width = lineWidth;
        size.x = std::max(size.x, lineWidth);
        lines.push_back(line);
        line = {next, 0, 0};
        gap = 0;
    };
    for (size_t i = 0; i < letters.size(); ++i) {
        const char32_t letter = letters[i];
        if (letter == '\n') {
            offsets.push_back(at);
            finish(i, at, i + 1);
            at = 0;
            continue;
        }
        offsets.push_back(at);
        const float end = at + font.Get(letter).advance * style.size;
        if (letter == ' ') {
            if (gap != i || gap == 0) gapWidth = at;  // several spaces count as one
            gap = i + 1;
        } else if (end > limit && gap > line.first) {
            const size_t next = gap;
            const float back = next < offsets.size() ? offsets[next] : at;
            finish(next - 1, gapWidth, next);
            for (size_t k = next; k <= i; ++k) offsets[k] -= back;
            at = end - back + style.letterSpacing * style.size;
            continue;
        }
        at = end + style.letterSpacing * style.size;
    }
    finish(letters.size(), at - (letters.empty() ? 0 : style.letterSpacing * style.size), letters.size());
    size.y = (static_cast<float>(lines.size() - 1) * style.lineSpacing + font.Ascent() + font.Descent()) * style.size;
}

Texture* TextBlock::Build(GraphicMesh& mesh, const Rect& area, const TextStyle& style, const Color& color) const {
    Font& font = style.plain ? Font::Plain() : Font::Default();
    const Vector2 anchor = AnchorOf(style.alignment);
    // A single line is centred by the height of its capitals.
    const float spare = font.Ascent() - font.CapHeight() - font.Descent();
    const float top =
        area.y + area.height * anchor.y + size.y * (1 - anchor.y) + spare * style.size * 0.5f * (anchor.y == 0.5f ? 1.0f : 0.0f);

    Texture* texture = nullptr;
    const auto add = [&](float border, float drop, const Color& shade) {
        const Color32 shade32(shade);
        // In atlas pixels; the shader blurs the edge over one screen pixel.
        const Vector3 letterLook(border * Font::Resolution, drop * Font::Resolution, 2);
        const float around = std::min(border + 0.045f, static_cast<float>(Font::Outside) / Font::Resolution);
        float baseLine = top - font.Ascent() * style.size;
        for (const Line& line : lines) {
            const float start = area.x + (area.width - line.width) * anchor.x;
            for (size_t i = line.first; i < line.first + line.count; ++i) {
                const Font::Glyph& glyph = font.Get(letters[i]);
                if (glyph.min == glyph.max) continue;
                const Atlas::Region& spot = font.Find(letters[i]);
                texture = spot.texture;
                const Vector2 low = glyph.min - Vector2(around, around + drop), high = glyph.max + around;
                const Vector2 corner = Vector2(start + offsets[i], baseLine) + low * style.size, extent = (high - low) * style.size;
                // The place in the atlas starts a fixed number of pixels outside the letter.
                const Vector2 pixel(1.0f / static_cast<float>(texture->Width()), 1.0f / static_cast<float>(texture->Height()));
                const Vector2 border2(Font::Outside, Font::Outside + Font::Lowest);
                const Vector2 from = (low - glyph.min) * static_cast<float>(Font::Resolution) + border2;
                const Vector2 part = (high - low) * static_cast<float>(Font::Resolution);
                mesh.AddQuad({corner.x, corner.y, extent.x, extent.y},
                             {spot.uv.x + from.x * pixel.x, spot.uv.y + from.y * pixel.y, part.x * pixel.x, part.y * pixel.y}, shade32,
                             letterLook);
            }
            baseLine -= style.lineSpacing * style.size;
        }
    };
    if (style.outline > 0 || style.drop > 0)
        add(style.thickness + style.outline, style.drop, style.outlineColor.WithAlpha(style.outlineColor.a * color.a));
    add(style.thickness, 0, color);
    return texture;
}

}  // namespace Engine
