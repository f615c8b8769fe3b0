/*
 * Connects a component to its body in the Bullet simulation, which exists only while the component
 * is dynamic. Enabling, disabling and property changes all go through ResetBody, which removes the
 * old body and adds a new one if needed. The Bullet object itself may be built later: until then
 * the getters answer from stored velocities, while setters, impulses and CenterOfMass force the
 * build. Without a dynamic body, setters and impulses do nothing.
 */
#include "engine/physics/Rigidbody.h"

#include "engine/physics/Dynamics.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {

bool Rigidbody::IsDynamic() const { return IsRunning() && !isKinematic && (freedomToMove != Vector3(0) || freedomToTurn != Vector3(0)); }

void Rigidbody::OnEnable() {
    // The colliders must find their body first, because ResetBody recognises its colliders by
    // Body().
    for (Collider* collider : GetComponentsInChildren<Collider>())
        if (collider->IsRunning()) collider->FindBody();
    ResetBody();
}

void Rigidbody::OnDisable() {
    // Reversed order from OnEnable: ResetBody must run while the colliders still refer to this
    // body.
    ResetBody();
    for (Collider* collider : GetComponentsInChildren<Collider>())
        if (collider->IsRunning()) collider->FindBody();
}

/// Called when it starts or stops being dynamic, or a property changes. Keeps the velocity.
void Rigidbody::ResetBody() {
    Dynamics& dynamics = PhysicsWorld::Get().Dynamics();
    Vector3 velocity(0), angular(0);
    if (dynamicBody) {
        // Must be read before Remove. If the body doesn't become dynamic again below, the values
        // are dropped and it later restarts at rest.
        velocity = Velocity(), angular = AngularVelocity();
        dynamics.Remove(*this);
    }
    for (const auto& entry : PhysicsWorld::Get().entries)
        if (entry.collider->Body() == this) dynamics.ColliderChanged(*entry.collider);
    if (!IsDynamic()) return;
    dynamics.Add(*this);
    dynamicBody->velocity = velocity;
    dynamicBody->angularVelocity = angular;
}

DynamicBody* Rigidbody::EnsureBuilt() const { return dynamicBody ? &PhysicsWorld::Get().Dynamics().EnsureBuilt(*dynamicBody) : nullptr; }

void Rigidbody::SetIsKinematic(bool value) {
    if (std::exchange(isKinematic, value) != value) ResetBody();
}

void Rigidbody::SetUseGravity(bool value) {
    if (std::exchange(useGravity, value) != value) ResetBody();
}

void Rigidbody::SetFreedom(const Vector3& toMove, const Vector3& toTurn) {
    freedomToMove = toMove;
    freedomToTurn = toTurn;
    ResetBody();
}

Vector3 Rigidbody::Velocity() const {
    if (!dynamicBody) return Vector3(0);
    return dynamicBody->body ? FromBullet(dynamicBody->body->getLinearVelocity()) : dynamicBody->velocity;
}

void Rigidbody::SetVelocity(const Vector3& value) {
    DynamicBody* built = EnsureBuilt();
    if (!built) return;
    built->body->setLinearVelocity(ToBullet(value));
    // Bullet doesn't wake a sleeping body when its velocity is set.
    built->body->activate(true);
}

Vector3 Rigidbody::AngularVelocity() const {
    if (!dynamicBody) return Vector3(0);
    return dynamicBody->body ? FromBullet(dynamicBody->body->getAngularVelocity()) : dynamicBody->angularVelocity;
}

void Rigidbody::SetAngularVelocity(const Vector3& value) {
    DynamicBody* built = EnsureBuilt();
    if (!built) return;
    built->body->setAngularVelocity(ToBullet(value));
    built->body->activate(true);
}

void Rigidbody::AddImpulse(const Vector3& impulse, const Vector3& point) {
    DynamicBody* built = EnsureBuilt();
    if (!built) return;
    built->body->activate(true);
    // Bullet expects the point relative to the centre of mass.
    built->body->applyImpulse(ToBullet(impulse), ToBullet(point) - built->body->getCenterOfMassPosition());
}

void Rigidbody::AddExplosionForce(float force, const Vector3& center, float radius) {
    static constexpr float Duration = 0.02f;  // the normal physics step
    const DynamicBody* built = EnsureBuilt();
    if (!built) return;
    const Vector3 centerOfMass = CenterOfMass();
    // The centre of mass is the starting candidate, so a collider counts only if it is nearer.
    Vector3 nearest = centerOfMass;
    float distance = glm::length(centerOfMass - center);
    PhysicsWorld& physics = PhysicsWorld::Get();
    // Brings the corners measured below up to date with moved colliders.
    physics.Refresh();
    for (const Collider* collider : built->colliders) {
        static constexpr Vector3 Point{0, 0, 0};
        const Gap gap = MeasureGap({&Point, 1, 0, center}, physics.entries[static_cast<size_t>(collider->slot)].Convex());
        if (gap.distance >= distance) continue;
        distance = std::max(gap.distance, 0.0f);
        // If the explosion's centre is inside a collider, the distance is 0 and the impulse acts
        // at that centre.
        nearest = gap.distance > 0 ? gap.onSecond : center;
    }
    // With force 500, radius 4 and distance 1, strength is 0.75 and the impulse 500 * 0.75 * 0.02
    // = 7.5.
    const float strength = radius > 0 ? Clamp01(1 - distance / radius) : 1;
    if (strength == 0) return;
    const Vector3 away = centerOfMass - center;
    const Vector3 direction = glm::dot(away, away) > 1e-8f ? glm::normalize(away) : Up;
    AddImpulse(direction * (force * strength * Duration), nearest);
}

// A body that isn't dynamic counts as sleeping, one not yet built as awake.
bool Rigidbody::IsSleeping() const { return !dynamicBody || (dynamicBody->body && !dynamicBody->body->isActive()); }

Vector3 Rigidbody::CenterOfMass() const {
    const Vector3 center = dynamicBody ? EnsureBuilt()->center : Vector3(0);
    return GetTransform().Position() + GetTransform().Rotation() * center;
}

}  // namespace Engine
