#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Draws a mesh.
class MeshRenderer : public Renderer {
public:
    Color tint;  // lets objects of different colours share a material and be drawn in one call

    Mesh* SharedMesh() const { return mesh; }
    /// Replaces the mesh. The overload with a shared pointer keeps it alive.
    void SetMesh(Mesh* value);
    void SetMesh(std::shared_ptr<Mesh> value);
    /// A mesh of its own that may be modified; copied on first use.
    Mesh& OwnMesh();

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    Ref<Mesh> mesh;
    OwnCopy<Mesh> ownMesh;

    REFLECT(MeshRenderer, Renderer, mesh, tint, Hidden(ownMesh))
};

}  // namespace Engine
