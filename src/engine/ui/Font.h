#pragma once
#include <memory>

#include "engine/ui/Atlas.h"

namespace Engine {

class Outline;

/// A font with Latin and Cyrillic letters. Each glyph is stored once as a signed distance field, which is
/// enough to draw it in any size and thickness, with any outline. Lengths are in em, the size of the text.
class Font {
public:
    static constexpr int Resolution = 64;  // pixels per em in the atlas
    // The range of the distance field, in pixels outside and inside the contour; must match UI/Default.glsl.
    static constexpr int Outside = 13;
    static constexpr int Inside = 3;
    static constexpr int ExtraBelow = 7;  // additional pixels above and below, since outlines may extend farther downwards

    struct Glyph {
        float advance = 0;
        Vector2 min{0, 0}, max{0, 0};  // bounds of the glyph itself; equal for a space
    };

    /// The game's font, Comfortaa Bold. Throws if it isn't installed: with another one, texts wouldn't fit.
    static Font& Default();
    /// Manrope Bold, for tools and third-party content: narrower, with upright Cyrillic letters.
    static Font& Plain();
    Font(const Font&) = delete;
    ~Font();

    const Glyph& Get(char32_t letter);
    /// The glyph's distance field in the atlas. It has a border of Outside pixels on each side, and ExtraBelow
    /// more above and below.
    const Atlas::Region& GetRegion(char32_t letter);
    /// The glyph's contours, in pixels of the atlas; for extruded letters.
    Outline GetOutline(char32_t letter);
    float Ascent() const { return ascent; }    // above the baseline
    float Descent() const { return descent; }  // below it, a positive number
    float CapHeight() const { return capHeight; }

private:
    struct Entry;
    struct Face;
    explicit Font(const char* family);
    Entry& Load(char32_t letter);

    std::unique_ptr<Face> face;
    float ascent = 0, descent = 0, capHeight = 0;
};

}  // namespace Engine
