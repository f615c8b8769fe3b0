#pragma once
#include "engine/mesh/Mesh.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The volume enclosed by closed meshes, in their own units. Returns exactly the same number for an unchanged mesh.
class MeshVolume {
public:
    static float Calculate(const Mesh& mesh, float scale = 1) { return mesh.Volume() * scale; }

    /// Counts only these triangles; negative if they face inwards.
    static float Calculate(std::span<const Vector3> vertices, std::span<const uint32_t> triangles, float scale) {
        float volume = 0;
        for (size_t i = 0; i + 2 < triangles.size(); i += 3)
            volume += SignedVolumeOfTriangle(vertices[triangles[i]], vertices[triangles[i + 1]], vertices[triangles[i + 2]]) * scale;
        return volume;
    }

    /// Volume of the tetrahedron between a triangle and the origin.
    static float SignedVolumeOfTriangle(const Vector3& p1, const Vector3& p2, const Vector3& p3) {
        return glm::dot(p1, glm::cross(p2, p3)) / 6;
    }
};

}  // namespace Mirovane
