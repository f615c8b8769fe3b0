#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A profile rotated around the y axis: points (radius, height) from top to bottom, joined by a smooth curve. A
/// point given twice makes a corner. Open ends are closed by flat lids; a profile that ends where it began
/// makes a ring.
///
/// Few sides make a prism, like 6 for a pencil. Waves, threads and stripes follow the surface.
class Lathe : public MeshPart {
public:
    /// A colour down to this height.
    struct Band {
        float to = 0;
        Color color;
        REFLECT_RECORD(Band, to, color)
    };
    /// Ridges along the body, optionally slanted and wavy.
    struct Ridges {
        int count = 0;
        float depth = 0.02f;
        float lean = 0;  // degrees per unit
        float sway = 0;  // degrees
        REFLECT_RECORD(Ridges, count, depth, lean, sway)
    };
    struct Thread {
        float depth = 0;
        float pitch = 0.24f;
        float from = 0, to = 0;  // heights, upper first; the thread fades out at both
        REFLECT_RECORD(Thread, depth, pitch, from, to)
    };

    std::vector<Vector2> profile;
    bool smooth = true;
    float step = 0.25f;  // maximum length of a curve segment
    int sides = 32;
    std::vector<Band> bands;  // from top to bottom; the rest has the part's colour
    std::vector<Color> stripes;
    int stripeCount = 1;  // how often the stripes repeat around
    float twist = 0;      // degrees per unit, for stripes and sides
    Ridges ridges;
    Thread thread;
    std::optional<Color> lidColor;
    std::optional<int> lidMaterial;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Lathe, MeshPart, profile, smooth, step, sides, bands, stripes, stripeCount, twist, ridges, thread, lidColor, lidMaterial)
};

}  // namespace Engine
