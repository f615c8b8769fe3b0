#pragma once
#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A box with rounded edges.
class RoundedBox : public MeshPart {
public:
    Vector3 size{1, 1, 1};
    float bevel = 0.06f;

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(RoundedBox, MeshPart, size, bevel)
};

}  // namespace Engine
