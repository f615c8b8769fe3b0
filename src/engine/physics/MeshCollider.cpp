#include "engine/physics/MeshCollider.h"

#include "engine/physics/ColliderShape.h"

namespace Engine {

void MeshCollider::SetMesh(Mesh* value, bool isConvex) {
    mesh = value;
    convex = isConvex;
    InvalidateShape();
    Shape();  // copy the triangles now, since the mesh may change later
}

void MeshCollider::OnWake() {
    if (!HasHull()) SetMesh(mesh ? mesh.Get() : RenderedMesh(), convex);
}

std::shared_ptr<const ColliderShape> MeshCollider::MakeShape() const {
    return mesh ? ColliderShape::OfMesh(*mesh, convex) : std::make_shared<ColliderShape>();
}

}  // namespace Engine
