#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

struct DynamicBody;

/// Lets the physics simulation move an object. Its shape consists of the solid colliders on it and its children.
/// If it is kinematic or frozen on all axes, only code moves it, and other bodies are pushed out of its way, but
/// don't gain speed: code must set the velocity of a ball that is hit by a bat.
///
/// Code may also move a simulated body, which then continues from there with the same velocity.
class Rigidbody : public Component {
public:
    // Read when the simulation first needs the body: set these right after adding the component.
    float mass = 1;
    float drag = 0;
    float angularDrag = 0.05f;

    bool IsKinematic() const { return isKinematic; }
    void SetIsKinematic(bool value);
    bool UsesGravity() const { return useGravity; }
    void SetUseGravity(bool value);
    /// For each world axis, 1 if the body can move along it or rotate about it, otherwise 0. Rotations are about the
    /// centre of mass, which isn't always the object's position.
    void SetFreedom(const Vector3& toMove, const Vector3& toTurn);
    void FreezeAll() { SetFreedom(Vector3(0), Vector3(0)); }

    Vector3 Velocity() const;
    void SetVelocity(const Vector3& value);
    /// In radians per second, as an axis scaled by the speed.
    Vector3 AngularVelocity() const;
    void SetAngularVelocity(const Vector3& value);
    /// Changes the velocity immediately by impulse / mass, and the rotation depending on the point.
    void AddImpulse(const Vector3& impulse, const Vector3& point);

    /// Pushes the body away from the centre. The force decreases linearly with the distance to the body's
    /// nearest point, to 0 at the radius; a radius of 0 means no decrease. It always lasts for 0.02 s, so slow
    /// motion doesn't change the result.
    void AddExplosionForce(float force, const Vector3& center, float radius);

    /// True if the simulation moves it: neither disabled, kinematic nor frozen on all axes.
    bool IsDynamic() const;
    bool IsSleeping() const;
    Vector3 CenterOfMass() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void ResetBody();
    DynamicBody* EnsureBuilt() const;
    friend class Dynamics;

    bool isKinematic = false;
    bool useGravity = true;
    Vector3 freedomToMove{1, 1, 1};
    Vector3 freedomToTurn{1, 1, 1};
    std::shared_ptr<DynamicBody> dynamicBody;  // null unless it is dynamic

    REFLECT(Rigidbody, Component, mass, drag, angularDrag, isKinematic, useGravity, freedomToMove, freedomToTurn)
};

}  // namespace Engine
