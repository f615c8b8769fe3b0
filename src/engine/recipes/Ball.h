#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A ball, or an egg by its scale.
class Ball : public MeshPart {
public:
    float radius = 0.5f;
    int sides = 32;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Ball, MeshPart, radius, sides)
};

}  // namespace Engine
