#pragma once
#include "engine/ui/Alignment.h"
#include "engine/ui/Font.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Palette.h"

namespace Engine {

/// How a text looks. Sizes are in units, the rest in shares of the size.
struct TextStyle {
    float size = 52;
    Alignment alignment = Alignment::MiddleCenter;
    bool wraps = true;  // breaks lines at the width there is
    float lineSpacing = 1.2f;
    float letterSpacing = 0;
    float thickness = 0.04f;  // added all round
    float outline = 0.1f;     // around that, in its own colour
    float drop = 0.09f;       // how far the outline reaches down
    Color outlineColor = Palette::Ink;
    bool plain = false;  // in the letters of tools

    /// Another one after every change of the text or its look.
    uint64_t StateWith(const std::string& text) const;

    REFLECT_RECORD(TextStyle, size, alignment, wraps, lineSpacing, letterSpacing, thickness, outline, drop, outlineColor, plain)
};

/// A text broken into lines, measured and made into corners. Keeps its memory from text to text.
class TextBlock {
public:
    /// One for all: a text is arranged when it is measured or built, and then kept as corners.
    static TextBlock& Shared();

    /// With a width of 0 lines break only where the text says so.
    void Arrange(std::string_view text, const TextStyle& style, float width);
    Vector2 Size() const { return size; }
    size_t LineCount() const { return lines.size(); }

    /// Writes the letters into the area, outlines below all of them. Gives their texture.
    Texture* Build(GraphicMesh& mesh, const Rect& area, const TextStyle& style, const Color& color) const;

private:
    struct Line {
        size_t first, count;
        float width;
    };
    std::u32string letters;
    std::vector<float> places;  // of each letter from the start of its line
    std::vector<Line> lines;
    Vector2 size{0, 0};
};

}  // namespace Engine
