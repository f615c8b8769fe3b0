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

/// The colliders of a body, and their Bullet shapes.
struct BodyShapes {
    std::vector<Collider*> colliders;
    std::vector<std::unique_ptr<btCollisionShape>> shapes;  // the first is that of the body; a compound if there are several
};

/// A body moved by the simulation.
struct DynamicBody : BodyShapes {
    Rigidbody* owner = nullptr;
    std::unique_ptr<btRigidBody> body;                    // around the centre of mass; null until built
    Vector3 center;                                       // of mass, relative to the object's position and rotation
    Vector3 velocity{0, 0, 0}, angularVelocity{0, 0, 0};  // while `body` is null
    btTransform previousPose;                             // one step ago; frames interpolate between the two
    unsigned transformVersion = 0;                        // when the pose was last written to it
    bool isApplied = false;                               // the transform has the final pose
};

/// Simulates rigid bodies, using Bullet. Costs nothing while all of them sleep. That Bullet's space is
/// right-handed doesn't matter, since physics is the same mirrored.
class Dynamics {
public:
    Dynamics();
    ~Dynamics();

    /// Must be called when a collider is added, removed or gets another shape.
    void ColliderChanged(Collider& collider);
    void Add(Rigidbody& body);
    void Remove(Rigidbody& body);
    /// Creates the Bullet body if necessary.
    DynamicBody& EnsureBuilt(DynamicBody& dynamicBody);
    void Step();
    /// Writes the poses, interpolated for this frame, to the objects' transforms.
    void ApplyPoses();

private:
    /// A solid collider that only code moves.
    struct StaticBody : BodyShapes {
        std::unique_ptr<btCollisionObject> object;
        Vector3 offset;  // of the shape's centre
        Vector3 scale;
        unsigned transformVersion = 0;
    };
    struct Filter;

    static bool IsStatic(const Collider& collider);
    void Build(DynamicBody& dynamicBody);
    void Discard(DynamicBody& dynamicBody);
    void UpdateStaticBody(Collider& collider, const Matrix4& matrix, unsigned transformVersion);
    void WakeNear(const Bounds& bounds);
    /// Must be called before an object moves or is removed, since bodies resting on it must fall.
    void WakeNear(const btCollisionObject& object);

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
