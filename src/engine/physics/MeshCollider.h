#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

/// The triangles of a mesh, or their convex hull, copied at that moment. Without a mesh of its own it uses that
/// of its object when it wakes. Only convex ones can fall.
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
