#pragma once
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// A mark on the surface of something: it bends with the surface, moves with it and goes with it.
///
///     { "class": "Engine.Decal", "size": [1.2, 1.2], "materials": ["Materials/Effects/Crack"] }
class Decal : public MeshRenderer {
public:
    Vector2 size{1, 1};
    float depth = 1;  // how far before and behind its point the surface still takes it

    Decal() { castsShadows = false; }

    /// Puts copies of a template onto all meshes of a thing that lie there.
    static void Project(Decal& original, SceneObject& receiver, const Vector3& point, const Vector3& normal);

    void Draw(DrawList& list) override;

private:
    static std::shared_ptr<Mesh> Cut(const Mesh& mesh, const Matrix4& toDecal, const Vector3& size);

    Ref<MeshRenderer> surface;

    REFLECT(Decal, MeshRenderer, size, depth)
};

}  // namespace Engine
