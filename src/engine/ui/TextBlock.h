#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/Font.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Palette.h"

namespace Engine {

/// How text is drawn. All lengths are relative to `size`, which is in canvas units.
struct TextStyle {
    float size = 52;
    Alignment alignment = Alignment::MiddleCenter;
    bool wraps = true;  // wraps at the available width
    float lineSpacing = 1.2f;
    float letterSpacing = 0;
    float thickness = 0.04f;  // extra thickness on all sides
    float outline = 0.1f;     // width of the outline
    float drop = 0.09f;       // extra outline at the bottom
    Color outlineColor = Palette::Ink;
    bool plain = false;  // uses Font::Plain

    /// A hash of the text and its style.
    uint64_t HashWith(const std::string& text) const;

    REFLECT_RECORD(TextStyle, size, alignment, wraps, lineSpacing, letterSpacing, thickness, outline, drop, outlineColor, plain)
};

/// Breaks a text into lines, measures it and creates its vertices.
class TextBlock {
public:
    /// An instance for use within one function; its buffers are reused.
    static TextBlock& Shared();

    /// Calculates lines and size. With a width of 0 only line breaks in the text start a new line.
    void Arrange(std::string_view text, const TextStyle& style, float width);
    Vector2 Size() const { return size; }
    size_t LineCount() const { return lines.size(); }

    /// Adds the vertices of the arranged text and returns their texture. All outlines are below all letters.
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
