#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Draws a mesh.
class MeshRenderer : public Renderer {
public:
    Color tint;  // objects that only differ in tint can share a material and a draw call

    Mesh* SharedMesh() const { return mesh; }
    /// The overload with a shared pointer keeps the mesh alive.
    void SetMesh(Mesh* value);
    void SetMesh(std::shared_ptr<Mesh> value);
    /// The renderer's own copy of the mesh, which may be modified. Created on first use.
    Mesh& OwnMesh();

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    Ref<Mesh> mesh;
    OwnCopy<Mesh> ownMesh;

    REFLECT(MeshRenderer, Renderer, mesh, tint, Hidden(ownMesh))
};

}  // namespace Engine
