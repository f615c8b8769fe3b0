#include "engine/mesh/Mesh.h"

namespace Engine {

Color32::Color32(const Color& color) {
    const auto byte = [](float value) { return static_cast<uint8_t>(std::lround(Clamp01(value) * 255)); };
    *this = Color32(byte(color.r), byte(color.g), byte(color.b), byte(color.a));
}

Color32::operator Color() const {
    const auto part = [](uint8_t value) { return static_cast<float>(value) / 255; };
    return {part(r), part(g), part(b), part(a)};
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

void Mesh::Touch() { ++version; }

}  // namespace Engine
