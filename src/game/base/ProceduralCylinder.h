#pragma once
#include "engine/mesh/Mesh.h"

namespace Hc::HelperClasses {

class ProceduralCylinder {
public:
    /// A closed cylinder around the y axis, standing on the ground. The texture wraps once around the sides;
    /// the caps show a disc of it.
    static std::shared_ptr<Engine::Mesh> Create(float height, float radius, int nbSides);
};

}  // namespace Hc::HelperClasses
