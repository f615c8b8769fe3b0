#pragma once
#include <memory>

#include "engine/ui/Atlas.h"

namespace Engine {

class Outline;

/// The letters of the game: Comfortaa Bold, Latin and Cyrillic.
///
/// A letter is kept once, as distances from its border, and drawn from that at every size, thickness
/// and outline. Lengths are in em, the size of the text.
class Font {
public:
    static constexpr int Resolution = 64;  // pixels of an em in the atlas
    static constexpr int Outside = 13;     // how many pixels a distance is known around a letter,
    static constexpr int Inside = 3;       // and in it
    static constexpr int Lowest = 7;       // how many pixels further down a letter may throw its ink

    struct Glyph {
        float advance = 0;
        Vector2 min{0, 0}, max{0, 0};  // of the letter itself; equal for a space
    };

    /// An error when fontconfig answers with another font: texts would come out with the wrong widths.
    static Font& Default();
    /// Manrope Bold, for tools and for what is not the game's own: narrower, with upright Cyrillic letters.
    static Font& Plain();
    Font(const Font&) = delete;
    ~Font();

    const Glyph& Get(char32_t letter);
    /// Where its distances lie. The place covers the letter with Outside pixels on each side, and Lowest
    /// more above and below.
    const Atlas::Place& Find(char32_t letter);
    /// Its border in the size of the atlas, for letters that are more than ink.
    Outline Line(char32_t letter);
    float Ascent() const { return ascent; }    // above the base line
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
