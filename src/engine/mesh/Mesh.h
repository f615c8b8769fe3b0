#pragma once
#include "engine/base/Color.h"
#include "engine/resources/Asset.h"

namespace Engine {

struct Color32 {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    Color32() = default;
    Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    /// Clamps each component to 0..1 and scales it to 0..255.
    explicit Color32(const Color& color);
    operator Color() const;
    bool operator==(const Color32&) const = default;
};

/// The vertex format of all meshes, in the scene and in the user interface.
struct Vertex {
    Vector3 position{0, 0, 0};
    Vector3 normal{0, 1, 0};
    Vector2 uv{0, 0};
    Color32 color;  // in the scene's solid meshes, alpha is the ambient occlusion: 255 if unoccluded
};

/// An indexed triangle mesh, with one index range per material. Front faces are wound clockwise.
///
/// Never modify a mesh that several objects share; MeshRenderer::OwnMesh makes a copy for that. Call Touch
/// after a change, so that the GPU and other users update their copies.
class Mesh : public Asset {
public:
    struct SubMesh {
        uint32_t first = 0;  // position in `indices`
        uint32_t count = 0;  // number of indices, three per triangle
    };

    std::vector<Vertex> vertices;
    std::vector<uint32_t> indices;
    std::vector<SubMesh> subMeshes;

    size_t TriangleCount() const { return indices.size() / 3; }
    void Clear();
    /// Starts the range for the next material; triangles are added to it from now on.
    void BeginSubMesh();
    void AddTriangle(uint32_t a, uint32_t b, uint32_t c);

    const Engine::Bounds& Bounds() const;  // computed on demand after a change
    /// Volume enclosed by a closed mesh; computed on demand after a change.
    float Volume() const;
    void Touch();
    unsigned Version() const { return version; }

private:
    mutable Engine::Bounds bounds;
    mutable unsigned boundsVersion = 0;
    mutable float volume = 0;
    mutable unsigned volumeVersion = 0;
    unsigned version = 1;

    REFLECT(Mesh, Asset)
};

}  // namespace Engine
