#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A sphere, or an ellipsoid if scaled.
class Ball : public MeshPart {
public:
    float radius = 0.5f;
    int sides = 32;

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Ball, MeshPart, radius, sides)
};

}  // namespace Engine
