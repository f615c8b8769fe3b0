#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

struct DynamicBody;

/// Makes an object fall, tumble and come to rest, using the solid
/// colliders on it and below it. If it is kinematic or frozen on all
/// axes, code moves it instead and it pushes others out of the way.
///
/// Code may also move a falling body; it carries on from there.
class Rigidbody : public Component {
public:
    float mass = 1;
    float drag = 0;
    float angularDrag = 0.05f;

    bool IsKinematic() const { return isKinematic; }
    void SetIsKinematic(bool value);
    bool UsesGravity() const { return useGravity; }
    void SetUseGravity(bool value);
    /// 1 or 0 per world axis: whether it can move along it, and turn about it.
    void SetFreedom(const Vector3& toMove, const Vector3& toTurn);
    void FreezeAll() { SetFreedom(Vector3(0), Vector3(0)); }

    Vector3 Velocity() const;
    void SetVelocity(const Vector3& value);
    /// In radians per second, as an axis scaled by the speed.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(const Vector3& value);
    /// Applies an impulse at a point: changes velocity immediately by impulse / mass.
    void AddImpulse(const Vector3& impulse, const Vector3& point);

    /// Pushes it away from the centre. The force drops to 0 at the radius, measured to its nearest point, and
    /// lasts one normal physics step, so slow motion doesn't change the result.
    void AddExplosionForce(float force, const Vector3& center, float radius);

    /// True if neither kinematic nor frozen on all axes.
    bool IsDynamic() const;
    bool IsSleeping() const;
    Vector3 CenterOfMass() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void Changed();
    DynamicBody* EnsureBuilt() const;
    friend class Dynamics;

    bool isKinematic = false;
    bool useGravity = true;
    Vector3 freedomToMove{1, 1, 1};
    Vector3 freedomToTurn{1, 1, 1};
    std::shared_ptr<DynamicBody> dynamicBody;  // null unless it moves by itself

    REFLECT(Rigidbody, Component, mass, drag, angularDrag, isKinematic, useGravity, freedomToMove, freedomToTurn)
};

}  // namespace Engine
