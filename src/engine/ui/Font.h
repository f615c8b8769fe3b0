#pragma once
#include <memory>

#include "engine/ui/Atlas.h"

namespace Engine {

class Outline;

/// The game's font: Comfortaa Bold, Latin and Cyrillic.
///
/// Each glyph is stored once as a signed distance field, and drawn from that at any size, thickness and
/// outline. Lengths are in em, the size of the text.
class Font {
public:
    static constexpr int Resolution = 64;  // pixels per em in the atlas
    static constexpr int Outside = 13;     // pixels of distance field outside a glyph
    static constexpr int Inside = 3;       // and inside it
    static constexpr int Lowest = 7;       // additional pixels that a glyph's outline may extend downwards

    struct Glyph {
        float advance = 0;
        Vector2 min{0, 0}, max{0, 0};  // bounds of the glyph itself; equal for a space
    };

    /// Throws if fontconfig substitutes another font, since texts would have the wrong widths.
    static Font& Default();
    /// Manrope Bold, for tools and third-party content: narrower, with upright Cyrillic letters.
    static Font& Plain();
    Font(const Font&) = delete;
    ~Font();

    const Glyph& Get(char32_t letter);
    /// The glyph's distance field. The region includes Outside
    /// pixels on each side, and Lowest more above and below.
    const Atlas::Region& Find(char32_t letter);
    /// Its contour at the atlas's resolution, for extruded letters.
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
