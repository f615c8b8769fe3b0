#include "engine/physics/Dynamics.h"

#include "engine/base/Time.h"
#include "engine/physics/ColliderShape.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

constexpr float HullMargin = 0.01f;  // with thinner ones, resting bodies jitter
constexpr float Friction = 0.6f;
constexpr float Bounce = 0.1f;

std::unique_ptr<btConvexHullShape> MakeHull(const std::vector<Vector3>& corners) {
    auto hull = std::make_unique<btConvexHullShape>();
    for (const Vector3& corner : corners) hull->addPoint(ToBullet(corner), false);
    hull->recalcLocalAabb();
    hull->setMargin(HullMargin);
    return hull;
}

}  // namespace

struct Dynamics::Filter final : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        if (!(a->m_collisionFilterGroup & b->m_collisionFilterMask) || !(b->m_collisionFilterGroup & a->m_collisionFilterMask))
            return false;
        const auto parts = [](const btBroadphaseProxy* proxy) {
            return static_cast<const SolidParts*>(static_cast<const btCollisionObject*>(proxy->m_clientObject)->getUserPointer());
        };
        for (const Collider* first : parts(a)->colliders)
            for (const Collider* second : parts(b)->colliders)
                if (!first->Ignores(*second)) return true;
        return false;
    }
};

/// Reserves memory for the contacts of a few hundred pieces; more are allocated individually.
static btDefaultCollisionConstructionInfo Pools() {
    btDefaultCollisionConstructionInfo pools;
    pools.m_defaultMaxPersistentManifoldPoolSize = pools.m_defaultMaxCollisionAlgorithmPoolSize = 512;
    return pools;
}

Dynamics::Dynamics()
    : configuration(Pools()),
      dispatcher(&configuration),
      world(&dispatcher, &broadphase, &solver, &configuration),
      filter(std::make_unique<Filter>()) {
    world.setGravity(ToBullet(Physics::Gravity));
    world.setForceUpdateAllAabbs(false);
    world.getPairCache()->setOverlapFilterCallback(filter.get());
}

Dynamics::~Dynamics() = default;

bool Dynamics::Stands(const Collider& collider) {
    const Rigidbody* body = collider.body;
    return !collider.isTrigger && !(body && body->MovesByItself());
}

void Dynamics::Changed(Collider& collider) {
    if (const auto it = standing.find(&collider); it != standing.end()) {
        if (it->second.object) world.removeCollisionObject(it->second.object.get());
        standing.erase(it);
    }
    if (const Rigidbody* body = collider.body; body && body->falling) Drop(*body->falling);
}

void Dynamics::Removed(Collider& collider, const Bounds& bounds) {
    Changed(collider);
    if (!collider.isTrigger) WakeNear(bounds);  // whatever lay on it falls
}

void Dynamics::Add(Rigidbody& body) {
    body.falling = std::make_shared<FallingBody>();
    body.falling->owner = &body;
    bodies.push_back(body.falling);
}

void Dynamics::Remove(Rigidbody& body) {
    if (!body.falling) return;
    Drop(*body.falling);
    std::erase(bodies, body.falling);
    body.falling = nullptr;
}

/// Removes the body from the world; it is rebuilt when needed.
void Dynamics::Drop(FallingBody& falling) {
    if (!falling.body) return;
    falling.velocity = FromBullet(falling.body->getLinearVelocity());
    falling.angularVelocity = FromBullet(falling.body->getAngularVelocity());
    world.removeRigidBody(falling.body.get());
    falling.body = nullptr;
}

FallingBody& Dynamics::Ready(FallingBody& falling) {
    if (!falling.body) Build(falling);
    return falling;
}

namespace {

using Places = std::vector<const PhysicsWorld::PlacedCollider*>;

Vector3 CenterOfMass(const Places& places, const Vector3& otherwise) {
    Vector3 center(0);
    float volume = 0;
    for (const auto* place : places) {
        const float part = std::max(place->shape->Volume() * std::abs(glm::determinant(glm::mat3(place->matrix))), 1e-6f);
        center += TransformPoint(place->matrix, place->shape->Centroid()) * part;
        volume += part;
    }
    return places.empty() ? otherwise : center / volume;
}

/// The shapes relative to the centre of mass, with the object's rotation and scale applied.
std::vector<std::unique_ptr<btCollisionShape>> MakeShapes(const Places& places, const Vector3& center, const Quaternion& back) {
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    const bool isOne = places.size() == 1;
    auto whole = std::make_unique<btCompoundShape>(true, static_cast<int>(places.size()));
    for (const auto* place : places) {
        std::vector<Vector3> corners;
        for (const Vector3& corner : place->corners) corners.push_back(back * (corner - center));
        std::unique_ptr<btCollisionShape> shape = MakeHull(corners);
        if (!isOne) whole->addChildShape(btTransform::getIdentity(), shape.get());
        shapes.push_back(std::move(shape));
    }
    if (places.empty()) shapes.push_back(std::make_unique<btSphereShape>(0.1f));
    else if (!isOne) shapes.insert(shapes.begin(), std::move(whole));
    return shapes;
}

std::unique_ptr<btRigidBody> MakeBody(const Rigidbody& owner, btCollisionShape& shape, const btTransform& pose) {
    btVector3 inertia(0, 0, 0);
    const float mass = std::max(owner.mass, 1e-3f);
    shape.calculateLocalInertia(mass, inertia);
    btRigidBody::btRigidBodyConstructionInfo info(mass, nullptr, &shape, inertia);
    info.m_startWorldTransform = pose;
    info.m_linearDamping = owner.drag;
    info.m_angularDamping = owner.angularDrag;
    info.m_friction = Friction;
    info.m_restitution = Bounce;
    info.m_rollingFriction = 0.01f;
    info.m_linearSleepingThreshold = 0.15f;
    info.m_angularSleepingThreshold = 0.3f;
    auto body = std::make_unique<btRigidBody>(info);
    // Fast bodies use continuous collision detection, so that they don't pass through thin floors.
    btVector3 low, high;
    shape.getAabb(btTransform::getIdentity(), low, high);
    const btVector3 size = high - low;
    const float thickness = size[size.minAxis()];
    body->setCcdMotionThreshold(thickness * 0.5f);
    body->setCcdSweptSphereRadius(thickness * 0.2f);
    return body;
}

}  // namespace

void Dynamics::Build(FallingBody& falling) {
    const Rigidbody& owner = *falling.owner;
    PhysicsWorld& physics = PhysicsWorld::Get();
    physics.Refresh();
    Places places;
    falling.colliders.clear();
    for (const auto& place : physics.places) {
        if (place.collider->isTrigger || place.collider->body.Raw() != &owner || place.corners.empty()) continue;
        places.push_back(&place);
        falling.colliders.push_back(place.collider);
    }

    const Transform& transform = owner.GetTransform();
    const Quaternion rotation = transform.Rotation(), back = glm::inverse(rotation);
    const Vector3 center = CenterOfMass(places, transform.Position());
    falling.center = back * (center - transform.Position());
    falling.shapes = MakeShapes(places, center, back);
    falling.body = MakeBody(owner, *falling.shapes.front(), btTransform(ToBullet(rotation), ToBullet(center)));
    btRigidBody& body = *falling.body;
    body.setUserPointer(static_cast<SolidParts*>(&falling));
    body.setLinearFactor(ToBullet(owner.freedomToMove));
    body.setAngularFactor(ToBullet(owner.freedomToTurn));
    if (!owner.useGravity) body.setFlags(body.getFlags() | BT_DISABLE_WORLD_GRAVITY);
    body.setLinearVelocity(ToBullet(falling.velocity * owner.freedomToMove));
    body.setAngularVelocity(ToBullet(falling.angularVelocity * owner.freedomToTurn));
    if (places.empty()) body.setCollisionFlags(body.getCollisionFlags() | btCollisionObject::CF_NO_CONTACT_RESPONSE);
    world.addRigidBody(&body);
    if (!owner.useGravity) body.setGravity(btVector3(0, 0, 0));
    falling.before = body.getWorldTransform();
    falling.changeCount = transform.ChangeCount();
    falling.isShown = true;
}

void Dynamics::PlaceStanding(Collider& collider, const Matrix4& matrix, unsigned changeCount) {
    Standing& entry = standing[&collider];
    if (entry.object && entry.changeCount == changeCount) return;
    entry.changeCount = changeCount;
    glm::mat3 axes(matrix);
    Vector3 scale(glm::length(axes[0]), glm::length(axes[1]), glm::length(axes[2]));
    if (glm::determinant(axes) < 0) scale.x = -scale.x;
    if (scale.x == 0 || scale.y == 0 || scale.z == 0) {
        if (entry.object) world.removeCollisionObject(entry.object.get());
        entry.object = nullptr;
        return;
    }
    for (int i = 0; i < 3; ++i) axes[i] /= scale[i];
    const ColliderShape& form = *collider.Shape();
    if (!entry.object || glm::length(entry.scale - scale) > 1e-4f) {
        if (entry.object) world.removeCollisionObject(entry.object.get());
        entry.scale = scale;
        entry.offset = Vector3(0);
        std::unique_ptr<btCollisionShape> shape;
        switch (form.GetKind()) {
            case ColliderShape::Kind::Box:
                shape = std::make_unique<btBoxShape>(ToBullet(form.Bounds().extents * glm::abs(scale)));
                entry.offset = form.Bounds().center * scale;
                break;
            case ColliderShape::Kind::Hull: {
                std::vector<Vector3> corners;
                for (const Vector3& corner : form.Corners()) corners.push_back(corner * scale);
                shape = MakeHull(corners);
                break;
            }
            case ColliderShape::Kind::Triangles:
                shape = std::make_unique<btScaledBvhTriangleMeshShape>(&form.Triangles(), ToBullet(scale));
                break;
        }
        entry.colliders = {&collider};
        entry.object = std::make_unique<btCollisionObject>();
        entry.object->setCollisionShape(shape.get());
        entry.object->setUserPointer(static_cast<SolidParts*>(&entry));
        entry.object->setFriction(Friction);
        entry.object->setRestitution(Bounce);
        entry.object->setActivationState(ISLAND_SLEEPING);  // otherwise everything asleep on it is updated as long as one body is awake
        entry.shapes.clear();
        entry.shapes.push_back(std::move(shape));
    }
    const btMatrix3x3 basis(axes[0].x, axes[1].x, axes[2].x, axes[0].y, axes[1].y, axes[2].y, axes[0].z, axes[1].z, axes[2].z);
    entry.object->setWorldTransform(btTransform(basis, ToBullet(Vector3(matrix[3]) + axes * entry.offset)));
    if (!entry.object->getBroadphaseHandle())
        world.addCollisionObject(entry.object.get(), btBroadphaseProxy::StaticFilter,
                                 btBroadphaseProxy::AllFilter ^ btBroadphaseProxy::StaticFilter);
    else world.updateSingleAabb(entry.object.get());
}

void Dynamics::WakeNear(const Bounds& bounds) {
    const btVector3 reach(0.05f, 0.05f, 0.05f), min = ToBullet(bounds.Min()) - reach, max = ToBullet(bounds.Max()) + reach;
    for (const auto& falling : bodies) {
        if (!falling->body || falling->body->isActive()) continue;
        btVector3 low, high;
        falling->body->getAabb(low, high);
        if (TestAabbAgainstAabb2(min, max, low, high)) falling->body->activate(true);
    }
}

void Dynamics::Step() {
    if (bodies.empty()) return;
    PhysicsWorld& physics = PhysicsWorld::Get();
    for (size_t i = 0; i < physics.places.size(); ++i)
        if (physics.places[i].moved && Stands(*physics.places[i].collider)) WakeNear(physics.bounds[i]);

    bool isAnyAwake = false;
    for (size_t i = 0; i < bodies.size(); ++i) {
        FallingBody& falling = *bodies[i];
        // It was moved by code: continue from there with the same velocity.
        if (falling.body && falling.owner->GetTransform().ChangeCount() != falling.changeCount) Drop(falling);
        isAnyAwake |= Ready(falling).body->isActive();
    }
    if (!isAnyAwake) return;

    for (const auto& place : physics.places)
        if (Stands(*place.collider) && !place.shape->Corners().empty()) PlaceStanding(*place.collider, place.matrix, place.changeCount);
    for (const auto& falling : bodies) falling->before = falling->body->getWorldTransform();
    world.stepSimulation(Time::PhysicsStep(), 0);
    for (const auto& falling : bodies)
        if (falling->body->isActive()) falling->isShown = false;
}

void Dynamics::Show() {
    const float progress = FrameLoop::PhysicsProgress();
    for (const auto& falling : bodies) {
        if (falling->isShown || !falling->body) continue;
        Transform& transform = falling->owner->GetTransform();
        if (transform.ChangeCount() != falling->changeCount) continue;
        const btTransform& now = falling->body->getWorldTransform();
        const bool isAtRest = !falling->body->isActive();
        const float share = isAtRest ? 1 : progress;
        const Quaternion rotation = Nlerp(FromBullet(falling->before.getRotation()), FromBullet(now.getRotation()), share);
        const Vector3 center = Lerp(FromBullet(falling->before.getOrigin()), FromBullet(now.getOrigin()), share);
        transform.SetPositionAndRotation(center - rotation * falling->center, rotation);
        transform.LocalToWorld();  // starts the transform's change count
        falling->changeCount = transform.ChangeCount();
        falling->isShown = isAtRest;
    }
}

}  // namespace Engine
