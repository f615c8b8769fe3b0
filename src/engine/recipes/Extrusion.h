#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A polygon in the xy plane, extruded along z with rounded edges. Holes go all the way through. With `smooth`,
/// outline and holes are curves through their points, with a corner wherever a point is given twice.
class Extrusion : public MeshPart {
public:
    std::vector<Vector2> outline;
    std::vector<std::vector<Vector2>> holes;
    bool smooth = false;
    float step = 0.15f;  // maximum length of a curve's segments
    float depth = 0.3f;
    float bevel = 0.06f;
    std::optional<Color> sideColor;  // defaults to the part's colour

    /// Extrudes contours along z, with rounded edges. Outlines are anticlockwise, holes clockwise.
    static void Extrude(MeshBuilder& builder, const std::vector<std::vector<Vector2>>& contours, float depth, float bevel,
                        const Color32& sideColor);

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Extrusion, MeshPart, outline, holes, smooth, step, depth, bevel, sideColor)
};

}  // namespace Engine
