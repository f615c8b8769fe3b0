/*
 * Turns font files into glyph metrics and distance fields for the atlas. The constructor finds an
 * installed file through fontconfig and opens it with FreeType. Load caches the metrics per
 * letter, and GetRegion adds the picture when it is first needed or the atlas has a new
 * generation. FreeType keeps one glyph slot per face, which each load overwrites, so the methods
 * that read contours load their glyph again.
 */
#include "engine/ui/Font.h"

#include <fontconfig/fontconfig.h>
#include <ft2build.h>

#include <algorithm>
#include <unordered_map>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/base/Text.h"
#include "engine/ui/Outline.h"

namespace Engine {

namespace {

constexpr const char* Style = "Bold";

std::string FindFontFile(const char* wantedFamily) {
    FcConfig* config = FcInitLoadConfigAndFonts();
    FcPattern* pattern = FcPatternCreate();
    FcPatternAddString(pattern, FC_FAMILY, reinterpret_cast<const FcChar8*>(wantedFamily));
    FcPatternAddString(pattern, FC_STYLE, reinterpret_cast<const FcChar8*>(Style));
    FcPatternAddInteger(pattern, FC_WEIGHT, FC_WEIGHT_BOLD);
    // Both substitutions have to come before the match, as fontconfig requires.
    FcConfigSubstitute(config, pattern, FcMatchPattern);
    FcDefaultSubstitute(pattern);
    FcResult result = FcResultNoMatch;
    FcPattern* match = FcFontMatch(config, pattern, &result);
    FcPatternDestroy(pattern);
    std::string file;
    if (match) {
        FcChar8 *family = nullptr, *style = nullptr, *path = nullptr;
        FcPatternGetString(match, FC_FAMILY, 0, &family);
        FcPatternGetString(match, FC_STYLE, 0, &style);
        FcPatternGetString(match, FC_FILE, 0, &path);
        const auto is = [](const FcChar8* text, const char* expected) {
            return text && std::string_view(reinterpret_cast<const char*>(text)) == expected;
        };
        // Fontconfig returns the nearest font if the wanted one is missing, so the names are
        // compared. The path belongs to the match and is copied before that is destroyed.
        if (is(family, wantedFamily) && is(style, Style) && path) file = reinterpret_cast<const char*>(path);
        FcPatternDestroy(match);
    }
    FcConfigDestroy(config);
    if (!file.empty()) return file;
    throw IoError(fmt::format("The font {} Bold is not installed (Debian package fonts-{})", wantedFamily, ToLower(wantedFamily)));
}

// FreeType's coordinates here are in 1/64 pixel: 96 becomes 1.5.
Vector2 ToVector(const FT_Vector* v) { return Vector2(v->x, v->y) / 64.0f; }

Outline ReadOutline(FT_Outline& source) {
    static const FT_Outline_Funcs functions{[](const FT_Vector* to, void* outline) {
                                                // FreeType reports where a contour starts, but not
                                                // where it ends, so each start closes the previous
                                                // one and the last is closed after the walk.
                                                static_cast<Outline*>(outline)->Close();
                                                static_cast<Outline*>(outline)->MoveTo(ToVector(to));
                                                return 0;
                                            },
                                            [](const FT_Vector* to, void* outline) {
                                                static_cast<Outline*>(outline)->LineTo(ToVector(to));
                                                return 0;
                                            },
                                            [](const FT_Vector* control, const FT_Vector* to, void* outline) {
                                                static_cast<Outline*>(outline)->QuadTo(ToVector(control), ToVector(to));
                                                return 0;
                                            },
                                            [](const FT_Vector* a, const FT_Vector* b, const FT_Vector* to, void* outline) {
                                                static_cast<Outline*>(outline)->CubicTo(ToVector(a), ToVector(b), ToVector(to));
                                                return 0;
                                            },
                                            0,
                                            0};
    Outline outline;
    FT_Outline_Decompose(&source, &functions, &outline);
    outline.Close();
    return outline;
}

}  // namespace

struct Font::Entry {
    Glyph glyph;
    FT_UInt index = 0;
    // The atlas generation that the region belongs to; if it differs from the current one, the
    // region is out of date.
    unsigned generation = 0;
    Atlas::Region region;
};

struct Font::Face {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    std::unordered_map<char32_t, Entry> entries;
};

// Created at the first call and never deleted, so that references stay valid until the program
// ends.
Font& Font::Default() {
    static auto* font = new Font("Comfortaa");
    return *font;
}

Font& Font::Plain() {
    static auto* font = new Font("Manrope");
    return *font;
}

Font::Font(const char* family) : face(std::make_unique<Face>()) {
    const std::string file = FindFontFile(family);
    if (FT_Init_FreeType(&face->library) != 0 || FT_New_Face(face->library, file.c_str(), 0, &face->face) != 0 ||
        FT_Set_Pixel_Sizes(face->face, 0, Resolution) != 0)
        throw IoError("The font " + std::string(family) + " cannot be read");
    const auto em = static_cast<float>(face->face->units_per_EM);
    ascent = static_cast<float>(face->face->ascender) / em;
    descent = -static_cast<float>(face->face->descender) / em;
    // Needs the opened face and its pixel size, so it comes last.
    capHeight = Get('H').max.y;
}

Font::~Font() {
    FT_Done_Face(face->face);
    FT_Done_FreeType(face->library);
}

// The entry is stored before the glyph is loaded, so a letter that fails is not tried again and
// stays empty. References to entries remain valid when the map grows, which Get and GetRegion rely
// on.
Font::Entry& Font::Load(char32_t letter) {
    const auto [found, isNew] = face->entries.try_emplace(letter);
    Entry& entry = found->second;
    if (!isNew) return entry;
    // Marks for possible line breaks and the like, which translators use, are invisible.
    if (letter == 0xAD || (letter >= 0x200B && letter <= 0x200F) || letter == 0x2060 || letter == 0xFEFF) return entry;
    entry.index = FT_Get_Char_Index(face->face, letter);
    // Narrow spaces, which French texts contain, and tabs are missing in both fonts.
    const bool isSpace = letter == '\t' || letter == 0x202F || (letter >= 0x2000 && letter <= 0x200A);
    // Index 0 is the glyph for missing characters; a normal space is used instead of it.
    if (entry.index == 0 && isSpace) entry.index = FT_Get_Char_Index(face->face, ' ');
    if (FT_Load_Glyph(face->face, entry.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return entry;
    const FT_GlyphSlot slot = face->face->glyph;
    // The advance is a 16.16 fixed-point number of pixels: 32 pixels are 2097152, which gives 0.5
    // em.
    entry.glyph.advance = static_cast<float>(slot->linearHoriAdvance) / 65536.0f / Resolution;
    if (slot->outline.n_points > 0) {
        FT_BBox box;
        FT_Outline_Get_CBox(&slot->outline, &box);
        // 64 units per pixel times 64 pixels per em: 2048 becomes 0.5.
        entry.glyph.min = Vector2(box.xMin, box.yMin) / (64.0f * Resolution);
        entry.glyph.max = Vector2(box.xMax, box.yMax) / (64.0f * Resolution);
    }
    return entry;
}

const Font::Glyph& Font::Get(char32_t letter) { return Load(letter).glyph; }

Outline Font::GetOutline(char32_t letter) {
    FT_Load_Glyph(face->face, Load(letter).index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
    return ReadOutline(face->face->glyph->outline);
}

const Atlas::Region& Font::GetRegion(char32_t letter) {
    constexpr char32_t Missing = 0xFFFFFFFF;  // not in any font, so this is the glyph for missing characters
    Entry& entry = Load(letter);
    // Ends after one step, since Missing itself passes this check.
    if (entry.index == 0 && letter != Missing) return GetRegion(Missing);  // store it only once
    if (entry.generation == Atlas::Generation()) return entry.region;
    FT_Load_Glyph(face->face, entry.index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
    const Vector2 border(Outside, Outside + ExtraBelow);
    const Vector2 origin = entry.glyph.min * static_cast<float>(Resolution) - border;
    const Vector2 size = (entry.glyph.max - entry.glyph.min) * static_cast<float>(Resolution) + 2.0f * border;
    const int width = static_cast<int>(std::ceil(size.x)), height = static_cast<int>(std::ceil(size.y));
    DistanceField field(width, height, origin, 1, Outside + 1);
    ReadOutline(face->face->glyph->outline).Measure(field);

    // White pixels with the distance in alpha. It falls from 255 at 3 pixels inside to 0 at 13
    // outside; the contour itself, at distance 0, gets 13 / 16 * 255, rounded to 207.
    std::vector<uint8_t> pixels(field.values.size() * 4, 255);
    for (size_t i = 0; i < field.values.size(); ++i)
        pixels[i * 4 + 3] = static_cast<uint8_t>(Clamp01((Outside - field.values[i]) / (Inside + Outside)) * 255 + 0.5f);
    entry.region = Atlas::AddGlyph(width, height, pixels.data());
    // The picture has whole pixels, but the glyph's box may not: for a width of 40.5 in 41 pixels
    // the region is cut to 40.5 / 41, so that it matches the box.
    entry.region.uv.width *= size.x / static_cast<float>(width);
    entry.region.uv.height *= size.y / static_cast<float>(height);
    // Read after AddGlyph, in case adding a glyph starts a new generation.
    entry.generation = Atlas::Generation();
    return entry.region;
}

}  // namespace Engine
