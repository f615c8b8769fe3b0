#pragma once
#include "engine/mesh/MeshBuilder.h"

namespace Engine {

/// One shell of a recipe: a closed surface of its own, placed and coloured.
class MeshPart : public Object {
public:
    Vector3 position{0, 0, 0};
    Vector3 rotation{0, 0, 0};
    Vector3 scale{1, 1, 1};
    Color color;
    int material = 0;       // which of the renderer's materials
    int around = 1;         // as many of them stand around the y axis
    bool mirrored = false;  // and each has a twin with the other x
    float crease = 40;      // faces that meet at more degrees than this show an edge

    void Build(Mesh& mesh) const;

protected:
    virtual void Make(MeshBuilder& builder) const = 0;

    REFLECT(MeshPart, Object, position, rotation, scale, color, material, around, mirrored, crease)
};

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

/// A ball, or an egg by its scale.
class Ball : public MeshPart {
public:
    float radius = 0.5f;
    int sides = 32;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Ball, MeshPart, radius, sides)
};

/// A box with rounded edges.
class RoundedBox : public MeshPart {
public:
    Vector3 size{1, 1, 1};
    float bevel = 0.06f;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(RoundedBox, MeshPart, size, bevel)
};

/// An outline in x and y with rounded edges, thick along z. A smooth one has corners where a point is
/// given twice. Holes go through.
class Extrusion : public MeshPart {
public:
    std::vector<Vector2> outline;
    std::vector<std::vector<Vector2>> holes;
    bool smooth = false;
    float step = 0.15f;
    float depth = 0.3f;
    float bevel = 0.06f;
    std::optional<Color> sideColor;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Extrusion, MeshPart, outline, holes, smooth, step, depth, bevel, sideColor)
};

/// A word in the game's letters, thick along z and read from the front; its middle at x 0, its line at y 0.
class Lettering : public MeshPart {
public:
    std::string text;
    float size = 1;  // of an em
    float depth = 0.2f;
    float bevel = 0.02f;
    std::optional<Color> sideColor;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Lettering, MeshPart, text, size, depth, bevel, sideColor)
};

/// A round bar along a path, with round ends. It may close to a ring, or wind up the y axis as a coil.
class Tube : public MeshPart {
public:
    struct Coil {
        float radius = 0.3f;
        float height = 1;
        float turns = 0;
        float endRadius = -1;  // the same unless given
        REFLECT_RECORD(Coil, radius, height, turns, endRadius)
    };

    std::vector<Vector3> path;
    Coil coil;
    bool smooth = true;
    bool closed = false;
    float radius = 0.1f;
    float endRadius = -1;  // the same unless given
    float swell = 0;       // how much thicker it is halfway
    float step = 0.12f;
    int sides = 16;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Tube, MeshPart, path, coil, smooth, closed, radius, endRadius, swell, step, sides)
};

/// Lumps that melt into one smooth surface, as bones, animals and sweets ask for.
class Clay : public MeshPart {
public:
    /// A ball, a rod when it has an end, or an egg by its scale. A dent is taken away instead.
    struct Lump {
        Vector3 from{0, 0, 0};
        std::optional<Vector3> to;
        float radius = 0.3f;
        float endRadius = -1;  // the same unless given
        Vector3 scale{1, 1, 1};
        bool dent = false;
        bool mirrored = false;
        REFLECT_RECORD(Lump, from, to, radius, endRadius, scale, dent, mirrored)
    };

    std::vector<Lump> lumps;
    float blend = 0.12f;  // how far they flow into each other
    float cell = 0.07f;   // size of the faces

    /// Distance of a point from the surface, negative inside.
    float DistanceTo(const Vector3& point) const;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Clay, MeshPart, lumps, blend, cell)
};

/// A mesh built from parts when it is loaded:
///
///     { "class": "Engine.MeshRecipe", "parts": [
///         { "class": "Engine.Lathe", "profile": [[0.45, 0], [0.5, -0.5], [0.48, -3]], "color": "#8A5434", "lidMaterial": 1 },
///         { "class": "Engine.Ball", "radius": 0.1, "position": [0, -1, 0.5], "color": "#FFFFFF", "mirrored": true } ] }
///
/// Every part is a closed shell of its own; they may stand in each other. A variant begins with another
/// recipe and may give its colours new ones: { "base": "Meshes/Shield", "recolor": { "#FFC93C": "#C9D2E4" } }
class MeshRecipe : public Mesh {
public:
    Ref<MeshRecipe> base;
    OrderedMap<std::string, Color> recolor;
    std::vector<std::shared_ptr<MeshPart>> parts;
    Vector3 rotation{0, 0, 0};  // of the whole
    float length = 0;           // when given, the whole is stretched along y to reach from 0 down to there

    void Build();

protected:
    void OnLoaded() override { Build(); }

    REFLECT(MeshRecipe, Mesh, base, recolor, parts, rotation, length)
};

}  // namespace Engine
