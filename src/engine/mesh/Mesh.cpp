/*
 * Converts colours between floats and bytes, and fills and measures triangle meshes. Bounds and
 * Volume remember the version they were computed for and compute again only after Touch has raised
 * it, so a change without Touch leaves them outdated. Since the version starts at 1 and the
 * remembered ones at 0, the first call computes.
 */
#include "engine/mesh/Mesh.h"

namespace Engine {

Color32::Color32(const Color& color) {
    // Rounds to the nearest value, so 0.5 becomes 128, and a byte survives the conversion to Color
    // and back.
    const auto byte = [](float value) { return static_cast<uint8_t>(std::lround(Clamp01(value) * 255)); };
    *this = Color32(byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

Color32::operator Color() const {
    const auto unit = [](uint8_t value) { return static_cast<float>(value) / 255; };
    return {unit(r), unit(g), unit(b), unit(a)};
}

void Mesh::Clear() {
    vertices.clear();
    indices.clear();
    subMeshes.clear();
    Touch();
}

void Mesh::BeginSubMesh() { subMeshes.push_back({static_cast<uint32_t>(indices.size()), 0}); }

void Mesh::AddTriangle(uint32_t a, uint32_t b, uint32_t c) {
    if (subMeshes.empty()) BeginSubMesh();
    indices.insert(indices.end(), {a, b, c});
    // New indices go to the end, so only the last range can grow. Touch is left to the caller,
    // once all triangles are added.
    subMeshes.back().count += 3;
}

const Engine::Bounds& Mesh::Bounds() const {
    if (boundsVersion != version) {
        boundsVersion = version;
        bounds = {};
        if (!vertices.empty()) {
            Vector3 min = vertices.front().position, max = min;
            for (const Vertex& vertex : vertices) {
                min = glm::min(min, vertex.position);
                max = glm::max(max, vertex.position);
            }
            bounds = Engine::Bounds::Of(min, max);
        }
    }
    return bounds;
}

float Mesh::Volume() const {
    if (volumeVersion != version) {
        volumeVersion = version;
        double sum = 0;  // six times the signed volumes of the tetrahedra between each triangle and the origin
        for (size_t i = 0; i + 2 < indices.size(); i += 3) {
            const Vector3 &a = vertices[indices[i]].position, &b = vertices[indices[i + 1]].position,
                          &c = vertices[indices[i + 2]].position;
            // For the tetrahedron between the origin and the points at 1 on each axis, only the
            // slanted face contributes, with 1, so the volume is 1/6.
            sum += static_cast<double>(glm::dot(a, glm::cross(b, c)));
        }
        // Reversing all triangles flips the sign of the sum, so the result does not depend on the
        // winding.
        volume = static_cast<float>(std::abs(sum) / 6);
    }
    return volume;
}

void Mesh::Touch() { ++version; }

}  // namespace Engine
