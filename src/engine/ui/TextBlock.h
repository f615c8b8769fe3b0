#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/Font.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Palette.h"

namespace Engine {

/// How text is drawn. Size is in units, everything else relative to it.
struct TextStyle {
    float size = 52;
    Alignment alignment = Alignment::MiddleCenter;
    bool wraps = true;  // wraps at the available width
    float lineSpacing = 1.2f;
    float letterSpacing = 0;
    float thickness = 0.04f;  // extra thickness on all sides
    float outline = 0.1f;     // around the thickened letter, in its own colour
    float drop = 0.09f;       // extra outline at the bottom
    Color outlineColor = Palette::Ink;
    bool plain = false;  // uses Font::Plain

    /// A hash of the text and its style.
    uint64_t HashWith(const std::string& text) const;

    REFLECT_RECORD(TextStyle, size, alignment, wraps, lineSpacing, letterSpacing, thickness, outline, drop, outlineColor, plain)
};

/// Breaks a text into lines, measures it and creates its vertices. Reuses its buffers.
class TextBlock {
public:
    /// One shared instance is enough, since the results are kept as vertices.
    static TextBlock& Shared();

    /// With a width of 0 lines only break at line breaks in the text.
    void Arrange(std::string_view text, const TextStyle& style, float width);
    Vector2 Size() const { return size; }
    size_t LineCount() const { return lines.size(); }

    /// Writes the glyphs into the area, with the outlines below all of them, and returns their texture.
    Texture* Build(GraphicMesh& mesh, const Rect& area, const TextStyle& style, const Color& color) const;

private:
    struct Line {
        size_t first, count;
        float width;
    };
    std::u32string letters;
    std::vector<float> offsets;  // offset of each glyph from the start of its line
    std::vector<Line> lines;
    Vector2 size{0, 0};
};

}  // namespace Engine
