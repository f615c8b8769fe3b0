#include "engine/physics/Collider.h"

#include "engine/physics/ColliderShape.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/Rigidbody.h"
#include "engine/render/Renderer.h"

namespace Engine {

static Mesh* MeshOf(const SceneObject& object) {
    const auto* renderer = object.GetComponent<MeshRenderer>();
    return renderer ? renderer->SharedMesh() : nullptr;
}

void Collider::SetIsTrigger(bool value) {
    if (std::exchange(isTrigger, value) != value) PhysicsWorld::Get().MarkReshaped(*this);
}

void Collider::SetHull(std::span<const Vector3> points) {
    hull.assign(points.begin(), points.end());
    Reshape();
}

void Collider::Reshape() {
    PhysicsWorld::Get().MarkReshaped(*this);
    shape = nullptr;
}

const ColliderShape* Collider::Shape() const {
    if (shape) return shape.get();
    if (hull.empty()) {
        shape = MakeShape();
    } else {
        if (!ownHull) ownHull = std::make_shared<ColliderShape>();
        ownHull->SetHull(hull);
        shape = ownHull;
    }
    return shape.get();
}

Engine::Bounds Collider::Bounds() const { return Shape()->Bounds().Transformed(GetTransform().LocalToWorld()); }
Rigidbody* Collider::Body() const { return body; }

bool Collider::Ignores(const Collider& other) const {
    const auto holds = [](const std::vector<int>& ids, int id) { return std::find(ids.begin(), ids.end(), id) != ids.end(); };
    return holds(ignored, other.InstanceId()) || holds(other.ignored, InstanceId());
}

void Collider::FindBody() {
    body = nullptr;
    for (const Transform* at = &GetTransform(); at && !body; at = at->Parent())
        if (auto* found = at->Owner().GetComponent<Rigidbody>(); found && found->IsRunning()) body = found;
}

void Collider::OnEnable() {
    FindBody();
    PhysicsWorld::Get().Add(*this);
}

void Collider::OnDisable() { PhysicsWorld::Get().Remove(*this); }

void BoxCollider::SetBox(const Vector3& newCenter, const Vector3& newSize) {
    center = newCenter;
    size = newSize;
    Reshape();
}

void BoxCollider::OnWake() {
    const Mesh* mesh = size ? nullptr : MeshOf(Owner());
    if (mesh) SetBox(mesh->Bounds().center, mesh->Bounds().Size());
}

std::shared_ptr<const ColliderShape> BoxCollider::MakeShape() const { return ColliderShape::Box(center, Size()); }

void SphereCollider::SetSphere(const Vector3& newCenter, float newRadius) {
    center = newCenter;
    radius = newRadius;
    Reshape();
}

void SphereCollider::OnWake() {
    const Mesh* mesh = radius ? nullptr : MeshOf(Owner());
    if (!mesh) return;
    const Vector3& reach = mesh->Bounds().extents;
    SetSphere(mesh->Bounds().center, std::max({reach.x, reach.y, reach.z}));
}

std::shared_ptr<const ColliderShape> SphereCollider::MakeShape() const { return ColliderShape::Ball(center, Radius()); }

void MeshCollider::SetMesh(Mesh* value, bool isConvex) {
    mesh = value;
    convex = isConvex;
    Reshape();
    Shape();  // now: the mesh may be cut soon
}

void MeshCollider::OnWake() {
    if (!HasHull()) SetMesh(mesh ? mesh.Get() : MeshOf(Owner()), convex);
}

std::shared_ptr<const ColliderShape> MeshCollider::MakeShape() const {
    return mesh ? ColliderShape::OfMesh(*mesh, convex) : std::make_shared<ColliderShape>();
}

}  // namespace Engine
