/*
 * Supplies a ball shape, fitted on waking to the shown mesh's box unless a radius was already set.
 */
#include "engine/physics/SphereCollider.h"

#include "engine/physics/ColliderShape.h"

namespace Engine {

void SphereCollider::SetSphere(const Vector3& newCenter, float newRadius) {
    center = newCenter;
    radius = newRadius;
    Reshape();
}

void SphereCollider::OnWake() {
    // This tests whether a radius exists, so an explicit 0 is kept too.
    const Mesh* mesh = radius ? nullptr : ShownMesh();
    if (!mesh) return;
    const Vector3& reach = mesh->Bounds().extents;
    SetSphere(mesh->Bounds().center, std::max({reach.x, reach.y, reach.z}));
}

std::shared_ptr<const ColliderShape> SphereCollider::MakeShape() const { return ColliderShape::Ball(center, Radius()); }

}  // namespace Engine
