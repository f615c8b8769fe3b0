/*
 * Lays out text in two steps: Arrange decodes it and stores letters, offsets and lines, from which
 * Build makes quads. Build needs a preceding Arrange with the same style, because it picks the
 * font again and scales the stored offsets by nothing. On the shared instance, the next Arrange
 * replaces the result of the last.
 */
#include "engine/ui/TextBlock.h"

#include "engine/base/Text.h"

namespace Engine {

uint64_t TextStyle::HashWith(const std::string& text) const {
    // Available width and text colour aren't included, though they affect Arrange and Build.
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
    // The tolerance of 1% of the font size keeps rounding from wrapping text that just fits: size
    // 50 in a width of 300 gives a limit of 300.5.
    const float limit = style.wraps && width > 0 ? width + 0.01f * style.size : 1e30f;

    Line line{0, 0, 0};
    float x = 0;
    size_t breakIndex = 0;  // the last possible line break: the letter after a space
    float breakWidth = 0;   // of the line without that space
    const auto finish = [&](size_t end, float lineWidth, size_t next) {
        line.count = end - line.first;
        line.width = lineWidth;
        size.x = std::max(size.x, lineWidth);
        lines.push_back(line);
        line = {next, 0, 0};
        breakIndex = 0;
    };
    for (size_t i = 0; i < letters.size(); ++i) {
        const char32_t letter = letters[i];
        if (letter == '\n') {
            // A line break gets an offset too, so that offsets and letters share their indices.
            offsets.push_back(x);
            finish(i, x, i + 1);
            x = 0;
            continue;
        }
        offsets.push_back(x);
        const float end = x + font.Get(letter).advance * style.size;
        if (letter == ' ') {
            // In "ab  cd" the second space finds breakIndex at its own index and keeps the width
            // measured before the first.
            if (breakIndex != i || breakIndex == 0) breakWidth = x;  // several spaces count as one
            breakIndex = i + 1;
        } else if (end > limit && breakIndex > line.first) {
            // The letters since the break move to the next line.
            const size_t next = breakIndex;
            const float lineStart = next < offsets.size() ? offsets[next] : x;
            finish(next - 1, breakWidth, next);
            // Makes the moved letters relative to their new line: offsets 90, 110 and 130 become
            // 0, 20 and 40. A word without a space before it on its line never gets here and
            // exceeds the limit.
            for (size_t k = next; k <= i; ++k) offsets[k] -= lineStart;
            x = end - lineStart + style.letterSpacing * style.size;
            continue;
        }
        x = end + style.letterSpacing * style.size;
    }
    finish(letters.size(), x - (letters.empty() ? 0 : style.letterSpacing * style.size), letters.size());
    // The call above adds a line even for empty text, so the subtraction can't wrap around and
    // empty text is one line high.
    size.y = (static_cast<float>(lines.size() - 1) * style.lineSpacing + font.Ascent() + font.Descent()) * style.size;
}

Texture* TextBlock::Build(GraphicMesh& mesh, const Rect& area, const TextStyle& style, const Color& color) const {
    Font& font = style.plain ? Font::Plain() : Font::Default();
    const Vector2 anchor = AnchorOf(style.alignment);
    // Vertically centred text is centred by the height of its capitals.
    const float spare = font.Ascent() - font.CapHeight() - font.Descent();
    // For an area from 0 to 100 and text 40 high, the top is at 100, 70 or 40 for an anchor of 1,
    // 0.5 or 0, before the shift for capitals.
    const float top =
        area.y + area.height * anchor.y + size.y * (1 - anchor.y) + spare * style.size * 0.5f * (anchor.y == 0.5f ? 1.0f : 0.0f);

    // Stays null if no glyph has an extent, as with empty text.
    Texture* texture = nullptr;
    const auto addGlyphs = [&](float thickness, float drop, const Color& glyphColor) {
        const Color32 color32(glyphColor);
        const Vector3 attributes(thickness * Font::Resolution, drop * Font::Resolution, 2);  // see UI/Default.glsl
        // The limit keeps the quad's sides within the border that surrounds the glyph in its atlas
        // region.
        const float border = std::min(thickness + 0.045f, static_cast<float>(Font::Outside) / Font::Resolution);
        float baseLine = top - font.Ascent() * style.size;
        for (const Line& line : lines) {
            const float start = area.x + (area.width - line.width) * anchor.x;
            for (size_t i = line.first; i < line.first + line.count; ++i) {
                const Font::Glyph& glyph = font.Get(letters[i]);
                if (glyph.min == glyph.max) continue;
                const Atlas::Region& region = font.GetRegion(letters[i]);
                texture = region.texture;
                const Vector2 low = glyph.min - Vector2(border, border + drop), high = glyph.max + border;
                const Vector2 corner = Vector2(start + offsets[i], baseLine) + low * style.size, extent = (high - low) * style.size;
                const Vector2 pixel(1.0f / static_cast<float>(texture->Width()), 1.0f / static_cast<float>(texture->Height()));
                const Vector2 regionBorder(Font::Outside, Font::Outside + Font::ExtraBelow);
                // The glyph itself starts at regionBorder within its region. With the border at
                // its limit, from.x is -Outside + Outside = 0, the region's left edge.
                const Vector2 from = (low - glyph.min) * static_cast<float>(Font::Resolution) + regionBorder;
                const Vector2 part = (high - low) * static_cast<float>(Font::Resolution);
                mesh.AddQuad({corner.x, corner.y, extent.x, extent.y},
                             {region.uv.x + from.x * pixel.x, region.uv.y + from.y * pixel.y, part.x * pixel.x, part.y * pixel.y}, color32,
                             attributes);
            }
            baseLine -= style.lineSpacing * style.size;
        }
    };
    // A separate first pass keeps the outline of one letter from covering its neighbour. Its
    // opacity is multiplied by that of the text, so both fade together.
    if (style.outline > 0 || style.drop > 0)
        addGlyphs(style.thickness + style.outline, style.drop, style.outlineColor.WithAlpha(style.outlineColor.a * color.a));
    addGlyphs(style.thickness, 0, color);
    return texture;
}

}  // namespace Engine
