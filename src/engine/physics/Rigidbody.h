#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

struct FallingBody;

/// Makes an object fall, tumble and come to rest, with the solid colliders of itself and of what lies
/// below it. One that is kinematic, or frozen on all axes, is moved by code instead and pushes
/// others out of its way.
///
/// Code may also put a falling one somewhere else: it goes on from there.
class Rigidbody : public Component {
public:
    float mass = 1;
    float drag = 0;
    float angularDrag = 0.05f;

    bool IsKinematic() const { return isKinematic; }
    void SetIsKinematic(bool value);
    bool UsesGravity() const { return useGravity; }
    void SetUseGravity(bool value);
    /// 1 for each axis of the world along which it may move, and about which it may turn, else 0.
    void SetFreedom(const Vector3& toMove, const Vector3& toTurn);
    void FreezeAll() { SetFreedom(Vector3(0), Vector3(0)); }

    Vector3 Velocity() const;
    void SetVelocity(const Vector3& value);
    /// Radians a second about the axis it points along.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(const Vector3& value);
    /// A blow at a point: changes the speed at once, by the impulse over the mass.
    void AddImpulse(const Vector3& impulse, const Vector3& point);

    /// Throws it away from the centre. The force falls off to 0 at the radius, measured to its nearest
    /// point, and works as long as one ordinary step, so that slow motion breaks things just as far.
    void AddExplosionForce(float force, const Vector3& center, float radius);

    /// Neither kinematic nor frozen on all axes.
    bool MovesByItself() const;
    bool IsSleeping() const;
    Vector3 CenterOfMass() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Changed();
    FallingBody* Ready() const;
    friend class Dynamics;

    bool isKinematic = false;
    bool useGravity = true;
    Vector3 freedomToMove{1, 1, 1};
    Vector3 freedomToTurn{1, 1, 1};
    std::shared_ptr<FallingBody> falling;  // while it moves by itself

    REFLECT(Rigidbody, Component, mass, drag, angularDrag, isKinematic, useGravity, freedomToMove, freedomToTurn)
};

}  // namespace Engine
