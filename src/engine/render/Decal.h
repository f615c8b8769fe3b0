#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A mark on a surface, like a crack: it follows the surface's shape, moves with it and is destroyed with it.
///
///     { "class": "Engine.Decal", "size": [1.2, 1.2], "materials": ["Materials/Effects/Crack"] }
class Decal : public MeshRenderer {
public:
    Vector2 size{1, 1};
    float depth = 1;  // how far the surface may be in front of or behind the decal's origin

    Decal() { castsShadows = false; }

    /// Puts copies of a template onto all meshes of `receiver` near the point.
    static void Project(Decal& original, SceneObject& receiver, const Vector3& point, const Vector3& normal);

    void Draw(DrawList& list) override;

private:
    static std::shared_ptr<Mesh> Cut(const Mesh& mesh, const Matrix4& toDecal, const Vector3& size);

    Ref<MeshRenderer> surface;

    REFLECT(Decal, MeshRenderer, size, depth)
};

}  // namespace Engine
