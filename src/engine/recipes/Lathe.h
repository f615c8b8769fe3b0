#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A profile turned around the y axis: points of (radius, height) from top to bottom, joined by a
/// smooth line. A point given twice makes a corner. Ends off the axis are closed by flat lids;
/// a profile that ends where it began makes a ring.
///
/// Few sides make a prism: six for a pencil. Waves, threads and stripes follow the turned surface.
class Lathe : public MeshPart {
public:
    /// A colour that ends at this height.
    struct Band {
        float to = 0;
        Color color;
        REFLECT_RECORD(Band, to, color)
    };
    /// Ridges along the body, which may lean and sway.
    struct Ridges {
        int count = 0;
        float depth = 0.02f;
        float lean = 0;  // degrees a unit
        float sway = 0;  // degrees
        REFLECT_RECORD(Ridges, count, depth, lean, sway)
    };
    struct Thread {
        float depth = 0;
        float pitch = 0.24f;
        float from = 0, to = 0;  // heights, the upper first; it runs out at both
        REFLECT_RECORD(Thread, depth, pitch, from, to)
    };

    std::vector<Vector2> profile;
    bool smooth = true;
    float step = 0.25f;  // longest piece of the smooth line
    int sides = 32;
    std::vector<Band> bands;  // from top to bottom; what they leave has the part's colour
    std::vector<Color> stripes;
    int stripeCount = 1;  // times that the stripes go round
    float twist = 0;      // degrees a unit, for stripes and sides
    Ridges ridges;
    Thread thread;
    std::optional<Color> lidColor;
    std::optional<int> lidMaterial;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Lathe, MeshPart, profile, smooth, step, sides, bands, stripes, stripeCount, twist, ridges, thread, lidColor, lidMaterial)
};

}  // namespace Engine
