#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

/// The triangles of a mesh, or their convex hull. If no mesh is set, it uses that of the object's renderer. Later
/// changes to the mesh have no effect. Rigid bodies only use convex ones.
class MeshCollider : public Collider {
public:
    Mesh* SharedMesh() const { return mesh; }
    bool IsConvex() const { return convex; }
    void SetMesh(Mesh* value, bool isConvex);

protected:
    void OnWake() override;
    std::shared_ptr<const ColliderShape> MakeShape() const override;

private:
    Ref<Mesh> mesh;
    bool convex = false;

    REFLECT(MeshCollider, Collider, mesh, convex)
};

}  // namespace Engine
