#pragma once
#include <btBulletDynamicsCommon.h>

#include <memory>
#include <unordered_map>

#include "engine/physics/Rigidbody.h"

namespace Engine {

inline btVector3 ToBullet(const Vector3& v) { return {v.x, v.y, v.z}; }
inline btQuaternion ToBullet(const Quaternion& q) { return {q.x, q.y, q.z, q.w}; }
inline Vector3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline Quaternion FromBullet(const btQuaternion& q) { return {q.w(), q.x(), q.y(), q.z()}; }

/// The Bullet shapes of a body.
struct BodyShapes {
    std::vector<Collider*> colliders;
    std::vector<std::unique_ptr<btCollisionShape>> shapes;  // the first is the compound
};

/// A body moved by the simulation.
struct DynamicBody : BodyShapes {
    Rigidbody* owner = nullptr;
    std::unique_ptr<btRigidBody> body;                    // around the centre of mass; null until built
    Vector3 center;                                       // of mass, relative to the object's position and rotation
    Vector3 velocity{0, 0, 0}, angularVelocity{0, 0, 0};  // kept while it is rebuilt
    btTransform before;                                   // pose one step ago; frames interpolate between the two
    unsigned changeCount = 0;                             // of the transform, when the pose was last written to it
    bool isShown = false;                                 // the transform has the latest pose
};

/// Simulates falling bodies, using Bullet. Costs nothing while all bodies sleep. Bullet's right-handed space
/// doesn't matter, since the simulation is the same mirrored.
class Dynamics {
public:
    Dynamics();
    ~Dynamics();

    void Changed(Collider& collider);
    void Removed(Collider& collider, const Bounds& bounds);
    void Add(Rigidbody& body);
    void Remove(Rigidbody& body);
    /// The body, built if necessary.
    DynamicBody& EnsureBuilt(DynamicBody& dynamicBody);
    void Step();
    /// Writes this frame's interpolated poses to the objects.
    void Show();

private:
    /// A solid collider moved by code only.
    struct StaticBody : BodyShapes {
        std::unique_ptr<btCollisionObject> object;
        Vector3 offset;  // of the shape's centre
        Vector3 scale;
        unsigned changeCount = 0;
    };
    struct Filter;

    static bool IsStatic(const Collider& collider);
    void Build(DynamicBody& dynamicBody);
    void Discard(DynamicBody& dynamicBody);
    void UpdateStaticBody(Collider& collider, const Matrix4& matrix, unsigned changeCount);
    void WakeNear(const Bounds& bounds);

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher;
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world;
    std::unique_ptr<Filter> filter;
    std::vector<std::shared_ptr<DynamicBody>> bodies;
    std::unordered_map<const Collider*, StaticBody> staticBodies;
};

}  // namespace Engine
