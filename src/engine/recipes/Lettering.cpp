/*
 * Lays out one line of text and has Extrusion::Extrude add each letter's solid to the same shell.
 * A first pass sums the advances, so that the second can start half the width to the left of x =
 * 0.
 */
#include "engine/recipes/Lettering.h"

#include "engine/base/Text.h"
#include "engine/recipes/Extrusion.h"
#include "engine/ui/Font.h"
#include "engine/ui/Outline.h"

namespace Engine {

static constexpr float MaxBevel = 0.03f;  // in ems: larger ones would meet in the middle of the strokes

void Lettering::BuildShell(MeshBuilder& builder) const {
    if (text.find('\n') != std::string::npos) throw FormatError("Lettering is a single line: use a part for each");
    Font& font = Font::Default();
    const std::u32string letters = DecodeUtf8(text);
    float width = 0;
    for (const char32_t letter : letters) width += font.Get(letter).advance;
    float x = -width / 2;
    for (const char32_t letter : letters) {
        std::vector<std::vector<Vector2>> contours = font.GetOutline(letter).Contours();
        for (std::vector<Vector2>& contour : contours) {
            std::reverse(contour.begin(), contour.end());  // the font's outlines are clockwise
            // The font's curves are finer than necessary for a solid.
            std::vector<Vector2> coarse;
            for (const Vector2& point : contour)
                if (coarse.empty() || glm::distance(coarse.back(), point) > 0.04f * Font::Resolution) coarse.push_back(point);
            // Shapes that would keep five points or fewer stay as fine as they were, or they would
            // lose their form.
            if (coarse.size() > 5) contour.swap(coarse);
            // `x` counts in ems, so it is added after dividing by the resolution and before
            // scaling by `size`.
            for (Vector2& point : contour) point = (point / static_cast<float>(Font::Resolution) + Vector2(x, 0)) * size;
        }
        // A letter without contours, like a space, only advances `x`; Extrude would throw because
        // it has no area.
        if (!contours.empty())
            Extrusion::Extrude(builder, contours, depth, std::min(bevel, MaxBevel * size), Color32(sideColor.value_or(color)));
        x += font.Get(letter).advance;
    }
}

}  // namespace Engine
