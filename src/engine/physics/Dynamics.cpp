/*
 * Mirrors the engine's colliders and rigid bodies in a Bullet world and carries the simulated
 * poses back. Solid colliders without a dynamic body become static objects; each dynamic body gets
 * a Bullet body around its centre of mass, built on demand and thrown away when its colliders
 * change or code moves it. Step wakes bodies near moved static colliders, builds what is lacking,
 * updates the static objects and simulates; ApplyPoses then blends the last two poses into the
 * transforms. Transform versions tell its own writes from those of other code. Step relies on
 * PhysicsWorld having refreshed its entries.
 */
#include "engine/physics/Dynamics.h"

#include "engine/base/Time.h"
#include "engine/physics/ColliderShape.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

constexpr float HullMargin = 0.01f;  // with thinner ones, resting bodies jitter
constexpr float Friction = 0.6f;
constexpr float Bounce = 0.55f;  // multiplied by that of the other body

// Passing false puts off the bounding box, so that it is computed once for all points and not
// again after each.
std::unique_ptr<btConvexHullShape> MakeHull(const std::vector<Vector3>& corners) {
    auto hull = std::make_unique<btConvexHullShape>();
    for (const Vector3& corner : corners) hull->addPoint(ToBullet(corner), false);
    hull->recalcLocalAabb();
    hull->setMargin(HullMargin);
    return hull;
}

}  // namespace

// Decides which pairs of Bullet objects may collide. It replaces Bullet's own test of groups and
// masks, so it repeats that first. Two bodies are kept apart if every collider of one ignores
// every collider of the other; with two against one and a single pair ignored, they still collide
// as wholes. A body without colliders meets nothing.
struct Dynamics::Filter final : btOverlapFilterCallback {
    bool needBroadphaseCollision(btBroadphaseProxy* a, btBroadphaseProxy* b) const override {
        if (!(a->m_collisionFilterGroup & b->m_collisionFilterMask) || !(b->m_collisionFilterGroup & a->m_collisionFilterMask))
            return false;
        const auto shapesOf = [](const btBroadphaseProxy* proxy) {
            // The user pointer was stored as a BodyShapes*, so it must be cast back to exactly
            // that type. Dynamic and static bodies share this base.
            return static_cast<const BodyShapes*>(static_cast<const btCollisionObject*>(proxy->m_clientObject)->getUserPointer());
        };
        for (const Collider* first : shapesOf(a)->colliders)
            for (const Collider* second : shapesOf(b)->colliders)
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
    // Bullet then refreshes the bounding boxes of active objects instead of all. Static objects
    // that move need updateSingleAabb, which UpdateStaticBody calls.
    world.setForceUpdateAllAabbs(false);
    world.getPairCache()->setOverlapFilterCallback(filter.get());
}

// Defined here because destroying the unique_ptr needs the complete Filter.
Dynamics::~Dynamics() = default;

// Colliders of a rigidbody that isn't dynamic count as static, too. Triggers are neither static
// nor part of a body.
bool Dynamics::IsStatic(const Collider& collider) {
    const Rigidbody* body = collider.body;
    return !collider.isTrigger && !(body && body->IsDynamic());
}

// Drops whatever Bullet has for this collider; the next step that simulates builds it again.
// Sleeping neighbours are woken first, while the object still has its shape and place, and it
// leaves the world before it is freed.
void Dynamics::ColliderChanged(Collider& collider) {
    if (const auto it = staticBodies.find(&collider); it != staticBodies.end()) {
        if (it->second.object) {
            WakeNear(*it->second.object);
            world.removeCollisionObject(it->second.object.get());
        }
        staticBodies.erase(it);
    }
    if (const Rigidbody* body = collider.body; body && body->dynamicBody) Discard(*body->dynamicBody);
}

// Only registers the body. Its Bullet body is created by EnsureBuilt, when its colliders are
// known.
void Dynamics::Add(Rigidbody& body) {
    body.dynamicBody = std::make_shared<DynamicBody>();
    body.dynamicBody->owner = &body;
    bodies.push_back(body.dynamicBody);
}

void Dynamics::Remove(Rigidbody& body) {
    if (!body.dynamicBody) return;
    // Must come before the shared pointers are released, since the Bullet world refers to the body
    // by a raw pointer. A second call to Remove returns early.
    Discard(*body.dynamicBody);
    std::erase(bodies, body.dynamicBody);
    body.dynamicBody = nullptr;
}

/// Destroys the Bullet body, but keeps its velocity for the next one.
void Dynamics::Discard(DynamicBody& dynamicBody) {
    if (!dynamicBody.body) return;
    // Wakes what rests on this body, and saves its velocities, before it is gone. Build reads them
    // again.
    WakeNear(*dynamicBody.body);
    dynamicBody.velocity = FromBullet(dynamicBody.body->getLinearVelocity());
    dynamicBody.angularVelocity = FromBullet(dynamicBody.body->getAngularVelocity());
    world.removeRigidBody(dynamicBody.body.get());
    dynamicBody.body = nullptr;
}

DynamicBody& Dynamics::EnsureBuilt(DynamicBody& dynamicBody) {
    if (!dynamicBody.body) Build(dynamicBody);
    return dynamicBody;
}

namespace {

using Entries = std::vector<const PhysicsWorld::ColliderEntry*>;

// The average of the centroids in world space, weighted by volume, as if all had the same density.
// Volumes 1 at x = 0 and 3 at x = 4 give x = 3.
Vector3 CenterOfMass(const Entries& entries, const Vector3& fallback) {
    Vector3 weighted(0);
    float totalVolume = 0;
    for (const auto* entry : entries) {
        // The determinant is the factor by which the matrix changes volumes, negative if it
        // mirrors. The lower limit keeps flat shapes from making the total zero.
        const float volume = std::max(entry->shape->Volume() * std::abs(glm::determinant(glm::mat3(entry->matrix))), 1e-6f);
        weighted += TransformPoint(entry->matrix, entry->shape->Centroid()) * volume;
        totalVolume += volume;
    }
    return entries.empty() ? fallback : weighted / totalVolume;
}

/// The shapes relative to the centre of mass and the object's rotation, with its scale applied.
std::vector<std::unique_ptr<btCollisionShape>> MakeShapes(const Entries& entries, const Vector3& center, const Quaternion& toLocal) {
    std::vector<std::unique_ptr<btCollisionShape>> shapes;
    for (const auto* entry : entries) {
        std::vector<Vector3> corners;
        // The entry's corners are in world space and thus already scaled, so only the centre and
        // the rotation must be taken out.
        for (const Vector3& corner : entry->corners) corners.push_back(toLocal * (corner - center));
        shapes.push_back(MakeHull(corners));
    }
    // A body without colliders still needs a shape, from which its inertia is computed.
    if (shapes.empty()) shapes.push_back(std::make_unique<btSphereShape>(0.1f));
    // The compound refers to its children by raw pointers, so they stay in the same vector. It
    // goes to the front, where Build looks for the body's shape. The children need no offset,
    // since their corners are all relative to the same centre.
    if (shapes.size() > 1) {
        auto compound = std::make_unique<btCompoundShape>(true, static_cast<int>(shapes.size()));
        for (const auto& shape : shapes) compound->addChildShape(btTransform::getIdentity(), shape.get());
        shapes.insert(shapes.begin(), std::move(compound));
    }
    return shapes;
}

std::unique_ptr<btRigidBody> MakeBody(const Rigidbody& owner, btCollisionShape& shape, const btTransform& pose) {
    btVector3 inertia(0, 0, 0);
    // Bullet treats a mass of 0 as static, so there is a lower limit.
    const float mass = std::max(owner.mass, 1e-3f);
    shape.calculateLocalInertia(mass, inertia);
    btRigidBody::btRigidBodyConstructionInfo info(mass, nullptr, &shape, inertia);
    info.m_startWorldTransform = pose;
    info.m_linearDamping = owner.drag;
    info.m_angularDamping = owner.angularDrag;
    info.m_friction = Friction;
    info.m_restitution = Bounce;
    info.m_rollingFriction = 0.01f;
    info.m_linearSleepingThreshold = 0.3f;
    info.m_angularSleepingThreshold = 0.6f;
    auto body = std::make_unique<btRigidBody>(info);
    // Fast bodies use continuous collision detection, so that they don't pass through thin floors.
    btVector3 low, high;
    // The smallest side of the bounding box decides: with a thickness of 0.2, movement of more
    // than 0.1 in a step is swept, with a sphere of radius 0.04.
    shape.getAabb(btTransform::getIdentity(), low, high);
    const btVector3 size = high - low;
    const float thickness = size[size.minAxis()];
    body->setCcdMotionThreshold(thickness * 0.5f);
    body->setCcdSweptSphereRadius(thickness * 0.2f);
    return body;
}

}  // namespace

// Expects that there is no Bullet body, since replacing the shapes frees those that it would use.
// EnsureBuilt checks this.
void Dynamics::Build(DynamicBody& dynamicBody) {
    const Rigidbody& owner = *dynamicBody.owner;
    PhysicsWorld& physics = PhysicsWorld::Get();
    // Brings shapes, matrices and each collider's body up to date before they are read below.
    physics.Refresh();
    Entries entries;
    dynamicBody.colliders.clear();
    for (const auto& entry : physics.entries) {
        if (entry.collider->isTrigger || entry.collider->body.Raw() != &owner || entry.corners.empty()) continue;
        entries.push_back(&entry);
        dynamicBody.colliders.push_back(entry.collider);
    }

    const Transform& transform = owner.GetTransform();
    const Quaternion rotation = transform.Rotation(), toLocal = glm::inverse(rotation);
    const Vector3 center = CenterOfMass(entries, transform.Position());
    // Kept in the object's rotated but unscaled space, so that ApplyPoses can get from the
    // simulated centre back to the object's position.
    dynamicBody.center = toLocal * (center - transform.Position());
    dynamicBody.shapes = MakeShapes(entries, center, toLocal);
    dynamicBody.body = MakeBody(owner, *dynamicBody.shapes.front(), btTransform(ToBullet(rotation), ToBullet(center)));
    btRigidBody& body = *dynamicBody.body;
    body.setUserPointer(static_cast<BodyShapes*>(&dynamicBody));
    body.setLinearFactor(ToBullet(owner.freedomToMove));
    body.setAngularFactor(ToBullet(owner.freedomToTurn));
    // With this flag, addRigidBody doesn't give the body the world's gravity, so it must be set
    // before that call.
    if (!owner.useGravity) body.setFlags(body.getFlags() | BT_DISABLE_WORLD_GRAVITY);
    // Continues with the velocity saved by Discard, without the blocked axes: (3, 5, 0) with a
    // freedom of (1, 0, 1) becomes (3, 0, 0).
    body.setLinearVelocity(ToBullet(dynamicBody.velocity * owner.freedomToMove));
    body.setAngularVelocity(ToBullet(dynamicBody.angularVelocity * owner.freedomToTurn));
    if (entries.empty()) body.setCollisionFlags(body.getCollisionFlags() | btCollisionObject::CF_NO_CONTACT_RESPONSE);
    world.addRigidBody(&body);
    if (!owner.useGravity) body.setGravity(btVector3(0, 0, 0));
    // The transform has this pose already, so there is nothing to apply until the next step. A
    // different version later on means that code has moved the object.
    dynamicBody.previousPose = body.getWorldTransform();
    dynamicBody.transformVersion = transform.Version();
    dynamicBody.isApplied = true;
}

// Creates the static object of a collider or moves it to the given matrix. It returns early if the
// version is the same, and makes a new shape only if the scale has changed.
void Dynamics::UpdateStaticBody(Collider& collider, const Matrix4& matrix, unsigned transformVersion) {
    StaticBody& entry = staticBodies[&collider];
    if (entry.object && entry.transformVersion == transformVersion) return;
    entry.transformVersion = transformVersion;
    glm::mat3 axes(matrix);
    Vector3 scale(glm::length(axes[0]), glm::length(axes[1]), glm::length(axes[2]));
    // A mirroring matrix can't be written as a rotation, so one axis takes the sign. Scaled by
    // (-2, 1, 1), the lengths are (2, 1, 1) and the determinant is -2; x becomes -2, and dividing
    // by it leaves a plain rotation.
    if (glm::determinant(axes) < 0) scale.x = -scale.x;
    // Must precede the division below. Without an object, the early return doesn't apply, so the
    // next call tries again.
    if (scale.x == 0 || scale.y == 0 || scale.z == 0) {
        if (entry.object) world.removeCollisionObject(entry.object.get());
        entry.object = nullptr;
        return;
    }
    for (int i = 0; i < 3; ++i) axes[i] /= scale[i];
    const ColliderShape& source = *collider.Shape();
    // The tolerance absorbs rounding in the lengths, so that merely turning an object doesn't
    // rebuild its shape.
    if (!entry.object || glm::length(entry.scale - scale) > 1e-4f) {
        if (entry.object) world.removeCollisionObject(entry.object.get());
        entry.scale = scale;
        entry.offset = Vector3(0);
        std::unique_ptr<btCollisionShape> shape;
        switch (source.GetKind()) {
            case ColliderShape::Kind::Box:
                // Half sizes can't be negative, and a box is its own mirror image. The offset
                // keeps the sign, since the centre does change sides.
                shape = std::make_unique<btBoxShape>(ToBullet(source.Bounds().extents * glm::abs(scale)));
                entry.offset = source.Bounds().center * scale;
                break;
            case ColliderShape::Kind::Hull: {
                std::vector<Vector3> corners;
                for (const Vector3& corner : source.Corners()) corners.push_back(corner * scale);
                shape = MakeHull(corners);
                break;
            }
            case ColliderShape::Kind::Triangles:
                // This refers to the collider's triangles without copying them, so they must
                // outlive it.
                shape = std::make_unique<btScaledBvhTriangleMeshShape>(&source.Triangles(), ToBullet(scale));
                break;
        }
        entry.colliders = {&collider};
        entry.object = std::make_unique<btCollisionObject>();
        entry.object->setCollisionShape(shape.get());
        entry.object->setUserPointer(static_cast<BodyShapes*>(&entry));
        entry.object->setFriction(Friction);
        entry.object->setRestitution(Bounce);
        entry.object->setActivationState(ISLAND_SLEEPING);  // or else contacts with sleeping bodies are updated, too
        // The old shapes are freed only now, after the object that used them has been replaced.
        entry.shapes.clear();
        entry.shapes.push_back(std::move(shape));
    }
    // Bullet takes the matrix row by row, while glm stores columns.
    const btMatrix3x3 basis(axes[0].x, axes[1].x, axes[2].x, axes[0].y, axes[1].y, axes[2].y, axes[0].z, axes[1].z, axes[2].z);
    entry.object->setWorldTransform(btTransform(basis, ToBullet(Vector3(matrix[3]) + axes * entry.offset)));
    // A new object isn't in the broadphase yet. Its mask leaves out other static objects, as two
    // of them needn't collide.
    if (!entry.object->getBroadphaseHandle())
        world.addCollisionObject(entry.object.get(), btBroadphaseProxy::StaticFilter,
                                 btBroadphaseProxy::AllFilter ^ btBroadphaseProxy::StaticFilter);
    else world.updateSingleAabb(entry.object.get());
}

// Activates sleeping bodies whose boxes come within 0.05 of the bounds on each axis. The reach is
// needed because resting bodies may be slightly apart from what carries them.
void Dynamics::WakeNear(const Bounds& bounds) {
    const btVector3 reach(0.05f, 0.05f, 0.05f), min = ToBullet(bounds.Min()) - reach, max = ToBullet(bounds.Max()) + reach;
    for (const auto& dynamicBody : bodies) {
        if (!dynamicBody->body || dynamicBody->body->isActive()) continue;
        btVector3 low, high;
        dynamicBody->body->getAabb(low, high);
        if (TestAabbAgainstAabb2(min, max, low, high)) dynamicBody->body->activate(true);
    }
}

void Dynamics::WakeNear(const btCollisionObject& object) {
    btVector3 min, max;
    object.getCollisionShape()->getAabb(object.getWorldTransform(), min, max);
    WakeNear(Bounds::Of(FromBullet(min), FromBullet(max)));
}

void Dynamics::Step() {
    // Without bodies, static objects aren't even created.
    if (bodies.empty()) return;
    PhysicsWorld& physics = PhysicsWorld::Get();
    for (size_t i = 0; i < physics.entries.size(); ++i) {
        const Collider* collider = physics.entries[i].collider;
        if (!physics.entries[i].moved || !IsStatic(*collider)) continue;
        // Wakes bodies at the new place, which the entry has, and at the old one, where the Bullet
        // object still is. Hence this must run before UpdateStaticBody.
        WakeNear(physics.bounds[i]);
        if (const auto it = staticBodies.find(collider); it != staticBodies.end() && it->second.object) WakeNear(*it->second.object);
    }

    bool isAnyAwake = false;
    for (size_t i = 0; i < bodies.size(); ++i) {
        DynamicBody& dynamicBody = *bodies[i];
        // If code has moved it, continue from there with the same velocity.
        if (dynamicBody.body && dynamicBody.owner->GetTransform().Version() != dynamicBody.transformVersion) Discard(dynamicBody);
        // The |= doesn't skip its right side, so every body gets built even if one is known to be
        // awake. The loops below rely on that.
        isAnyAwake |= EnsureBuilt(dynamicBody).body->isActive();
    }
    if (!isAnyAwake) return;

    for (const auto& entry : physics.entries)
        if (IsStatic(*entry.collider) && !entry.shape->Corners().empty())
            UpdateStaticBody(*entry.collider, entry.matrix, entry.transformVersion);
    for (const auto& dynamicBody : bodies) dynamicBody->previousPose = dynamicBody->body->getWorldTransform();
    // With 0 substeps, Bullet makes one step of exactly this length and leaves the interpolation
    // to ApplyPoses.
    world.stepSimulation(Time::PhysicsStep(), 0);
    // A body that has just fallen asleep keeps the false from its last active step, so ApplyPoses
    // still writes its final pose.
    for (const auto& dynamicBody : bodies)
        if (dynamicBody->body->isActive()) dynamicBody->isApplied = false;
}

void Dynamics::ApplyPoses() {
    const float progress = FrameLoop::PhysicsProgress();
    for (const auto& dynamicBody : bodies) {
        if (dynamicBody->isApplied || !dynamicBody->body) continue;
        Transform& transform = dynamicBody->owner->GetTransform();
        if (transform.Version() != dynamicBody->transformVersion) continue;  // moved by code; the next step takes that over
        const btTransform &previous = dynamicBody->previousPose, &current = dynamicBody->body->getWorldTransform();
        const bool isAtRest = !dynamicBody->body->isActive();
        // Moving bodies are shown between the last two steps: from x = 2 to 4 with a progress of
        // 0.25, at 2.5. A resting one goes straight to its final pose.
        const float t = isAtRest ? 1 : progress;
        const Quaternion rotation = Nlerp(FromBullet(previous.getRotation()), FromBullet(current.getRotation()), t);
        const Vector3 center = Lerp(FromBullet(previous.getOrigin()), FromBullet(current.getOrigin()), t);
        // Undoes the offset from Build, since Bullet's origin is the centre of mass.
        transform.SetPositionAndRotation(center - rotation * dynamicBody->center, rotation);
        transform.LocalToWorld();  // otherwise the next change keeps the version
        // Without this, the next step would take this write for a move by code and rebuild the
        // body.
        dynamicBody->transformVersion = transform.Version();
        dynamicBody->isApplied = isAtRest;
    }
}

}  // namespace Engine
