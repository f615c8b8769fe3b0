/*
 * Keeps a collider's shape, rigid body and registration in the physics world in step. The shape is
 * built lazily: a change drops it and marks the collider, and the next call of Shape builds it
 * from the hull, or through MakeShape if there is none. Enabling looks up the body before
 * registering.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/ColliderShape.h"
#include "engine/physics/Dynamics.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Renderer.h"

namespace Engine {

Mesh* Collider::RenderedMesh() const {
    const auto* renderer = GetComponent<MeshRenderer>();
    return renderer ? renderer->SharedMesh() : nullptr;
}

void Collider::SetIsTrigger(bool value) {
    // std::exchange returns the old value, so setting the same value again marks nothing.
    if (std::exchange(isTrigger, value) != value) PhysicsWorld::Get().MarkChanged(*this);
}

void Collider::SetHull(std::span<const Vector3> points) {
    hull.assign(points.begin(), points.end());
    InvalidateShape();
}

void Collider::InvalidateShape() {
    PhysicsWorld::Get().MarkChanged(*this);
    shape = nullptr;
}

const ColliderShape* Collider::Shape() const {
    if (shape) return shape.get();
    if (hull.empty()) {
        shape = MakeShape();
    } else {
        // The object is refilled in place, so its address stays the same from one hull to the
        // next.
        if (!ownHull) ownHull = std::make_shared<ColliderShape>();
        ownHull->SetHull(hull);
        shape = ownHull;
    }
    return shape.get();
}

Engine::Bounds Collider::Bounds() const { return Shape()->Bounds().Transformed(GetTransform().LocalToWorld()); }
Rigidbody* Collider::Body() const { return body; }

bool Collider::Ignores(const Collider& other) const {
    const auto contains = [](const std::vector<int>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); };
    // It is enough that one of the two lists the other.
    return contains(ignored, other.InstanceId()) || contains(other.ignored, InstanceId());
}

// Searches from the own object upwards; a body that isn't running is passed over in favor of one
// further up.
void Collider::FindBody() {
    Rigidbody* found = nullptr;
    for (const Transform* at = &GetTransform(); at && !found; at = at->Parent())
        if (auto* each = at->Owner().GetComponent<Rigidbody>(); each && each->IsRunning()) found = each;
    if (found == body) return;
    Dynamics& dynamics = PhysicsWorld::Get().Dynamics();
    dynamics.ColliderChanged(*this);  // for the old body
    body = found;
    dynamics.ColliderChanged(*this);
}

void Collider::OnEnable() {
    FindBody();
    PhysicsWorld::Get().Add(*this);
}

void Collider::OnDisable() { PhysicsWorld::Get().Remove(*this); }

}  // namespace Engine
