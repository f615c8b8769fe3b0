/*
 * Supplies a box to the collider base class, from explicit values or the rendered mesh's bounds.
 */
#include "engine/physics/BoxCollider.h"

#include "engine/physics/ColliderShape.h"

namespace Engine {

void BoxCollider::SetBox(const Vector3& newCenter, const Vector3& newSize) {
    center = newCenter;
    size = newSize;
    InvalidateShape();
}

// Taking the mesh's bounds also replaces the center.
void BoxCollider::OnWake() {
    const Mesh* mesh = size ? nullptr : RenderedMesh();
    if (mesh) SetBox(mesh->Bounds().center, mesh->Bounds().Size());
}

std::shared_ptr<const ColliderShape> BoxCollider::MakeShape() const { return ColliderShape::Box(center, Size()); }

}  // namespace Engine
