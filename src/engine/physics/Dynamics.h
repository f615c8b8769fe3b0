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

/// What stands behind a body in Bullet's world.
struct SolidParts {
    std::vector<Collider*> colliders;
    std::vector<std::unique_ptr<btCollisionShape>> shapes;  // the first is the whole
};

/// A body that moves by itself.
struct FallingBody : SolidParts {
    Rigidbody* owner = nullptr;
    std::unique_ptr<btRigidBody> body;                    // around the centre of mass; none while it has to be built
    Vector3 center;                                       // of mass, as seen from the turned object
    Vector3 velocity{0, 0, 0}, angularVelocity{0, 0, 0};  // kept while it is built anew
    btTransform before;                                   // its pose one step ago: frames show what lies between
    unsigned changeCount = 0;                             // of the transform, when the pose was written to it
    bool isShown = false;                                 // the transform has the last pose
};

/// Lets bodies fall, on Bullet. Only they cost anything: without one that is awake nothing is done.
/// Space is left-handed here and Bullet does not mind, since all it does is the same in a mirror.
class Dynamics {
public:
    Dynamics();
    ~Dynamics();

    void Changed(Collider& collider);
    void Removed(Collider& collider, const Bounds& bounds);
    void Add(Rigidbody& body);
    void Remove(Rigidbody& body);
    /// The body with all that it is made of.
    FallingBody& Ready(FallingBody& falling);
    void Step();
    /// Puts the objects where their bodies are in this frame.
    void Show();

private:
    /// A solid collider that only code moves.
    struct Standing : SolidParts {
        std::unique_ptr<btCollisionObject> object;
        Vector3 offset;  // of the shape's middle
        Vector3 scale;
        unsigned changeCount = 0;
    };
    struct Filter;

    static bool Stands(const Collider& collider);
    void Build(FallingBody& falling);
    void Drop(FallingBody& falling);
    void PlaceStanding(Collider& collider, const Matrix4& matrix, unsigned changeCount);
    void WakeNear(const Bounds& bounds);

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher;
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world;
    std::unique_ptr<Filter> filter;
    std::vector<std::shared_ptr<FallingBody>> bodies;
    std::unordered_map<const Collider*, Standing> standing;
};

}  // namespace Engine
