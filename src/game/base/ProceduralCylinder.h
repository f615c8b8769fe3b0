#pragma once
#include "engine/mesh/Mesh.h"

namespace Hc::HelperClasses {

class ProceduralCylinder {
public:
    /// A closed cylinder that stands on the ground around the y axis. Its sides carry the texture once
    /// round, its caps a disc of it.
    static std::shared_ptr<Engine::Mesh> Create(float height, float radius, int nbSides);
};

}  // namespace Hc::HelperClasses
