#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// Draws a mesh.
class MeshRenderer : public Renderer {
public:
    Color tint;  // many bodies in many colours may share one material, and then go in one draw

    Mesh* SharedMesh() const { return mesh; }
    /// Shows another mesh; a shared pointer is kept alive.
    void SetMesh(Mesh* value);
    void SetMesh(std::shared_ptr<Mesh> value);
    /// A mesh that only this renderer uses and that may be written: copied at first use.
    Mesh& OwnMesh();

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    Ref<Mesh> mesh;
    OwnCopy<Mesh> ownMesh;

    REFLECT(MeshRenderer, Renderer, mesh, tint, Hidden(ownMesh))
};

}  // namespace Engine
