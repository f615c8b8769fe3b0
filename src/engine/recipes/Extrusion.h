#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A flat outline in x and y, extruded along z with rounded edges. A smooth outline has a corner wherever a
/// point is given twice. Holes go all the way through.
class Extrusion : public MeshPart {
public:
    std::vector<Vector2> outline;
    std::vector<std::vector<Vector2>> holes;
    bool smooth = false;
    float step = 0.15f;
    float depth = 0.3f;
    float bevel = 0.06f;
    std::optional<Color> sideColor;

    /// Extrudes flat outlines along z, with rounded edges. Outlines are anticlockwise, holes clockwise.
    static void Extrude(MeshBuilder& builder, const std::vector<std::vector<Vector2>>& loops, float depth, float bevel,
                        const Color32& sideColor);

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Extrusion, MeshPart, outline, holes, smooth, step, depth, bevel, sideColor)
};

}  // namespace Engine
