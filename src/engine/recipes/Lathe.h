#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A surface of revolution around the y axis. The profile is a list of points (radius, height), joined by a smooth
/// curve; a point given twice makes a corner. Open ends are closed by flat lids; a profile that ends where it
/// began makes a ring.
///
/// Few sides make a prism, like 6 for a pencil. Ridges, threads and stripes follow the surface.
class Lathe : public MeshPart {
public:
    /// The colour of everything above a height, up to the previous band.
    struct Band {
        float to = 0;
        Color color;
        REFLECT_RECORD(Band, to, color)
    };
    /// Ridges that run from top to bottom, optionally slanted and wavy.
    struct Ridges {
        int count = 0;
        float depth = 0.02f;
        float lean = 0;  // slant around the axis, in degrees per unit of height
        float sway = 0;  // amplitude of the waves, in degrees around the axis
        REFLECT_RECORD(Ridges, count, depth, lean, sway)
    };
    /// A screw thread.
    struct Thread {
        float depth = 0;
        float pitch = 0.24f;     // height of one turn
        float from = 0, to = 0;  // heights, upper first; the thread fades out at both
        REFLECT_RECORD(Thread, depth, pitch, from, to)
    };

    std::vector<Vector2> profile;
    bool smooth = true;
    float step = 0.25f;  // maximum length of the profile's segments
    int sides = 32;
    std::vector<Band> bands;     // from top to bottom
    std::vector<Color> stripes;  // below the bands; the part's colour if empty
    int stripeCount = 1;         // how often the sequence of stripes is repeated around the axis
    float twist = 0;             // of stripes and sides, in degrees per unit of height
    Ridges ridges;
    Thread thread;
    std::optional<Color> lidColor;   // defaults to the part's
    std::optional<int> lidMaterial;  // likewise

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Lathe, MeshPart, profile, smooth, step, sides, bands, stripes, stripeCount, twist, ridges, thread, lidColor, lidMaterial)
};

}  // namespace Engine
