#include "engine/physics/Rigidbody.h"

#include "engine/physics/Dynamics.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {

bool Rigidbody::IsDynamic() const { return IsRunning() && !isKinematic && (freedomToMove != Vector3(0) || freedomToTurn != Vector3(0)); }

void Rigidbody::OnEnable() {
    for (Collider* collider : GetComponentsInChildren<Collider>())
        if (collider->IsRunning()) collider->FindBody();
    Changed();
}

void Rigidbody::OnDisable() {
    Changed();
    for (Collider* collider : GetComponentsInChildren<Collider>())
        if (collider->IsRunning()) collider->FindBody();
}

/// Called when it starts or stops moving by itself, or its properties change.
void Rigidbody::Changed() {
    Dynamics& dynamics = PhysicsWorld::Get().Dynamics();
    Vector3 velocity(0), angular(0);
    if (dynamicBody) {
        velocity = Velocity(), angular = AngularVelocity();
        dynamics.Remove(*this);
    }
    for (const auto& entry : PhysicsWorld::Get().entries)
        if (entry.collider->Body() == this) dynamics.Changed(*entry.collider);
    if (!IsDynamic()) return;
    dynamics.Add(*this);
    dynamicBody->velocity = velocity;
    dynamicBody->angularVelocity = angular;
}

DynamicBody* Rigidbody::EnsureBuilt() const { return dynamicBody ? &PhysicsWorld::Get().Dynamics().EnsureBuilt(*dynamicBody) : nullptr; }

void Rigidbody::SetIsKinematic(bool value) {
    if (std::exchange(isKinematic, value) != value) Changed();
}

void Rigidbody::SetUseGravity(bool value) {
    if (std::exchange(useGravity, value) != value) Changed();
}

void Rigidbody::SetFreedom(const Vector3& toMove, const Vector3& toTurn) {
    freedomToMove = toMove;
    freedomToTurn = toTurn;
    Changed();
}

Vector3 Rigidbody::Velocity() const {
    if (!dynamicBody) return Vector3(0);
    return dynamicBody->body ? FromBullet(dynamicBody->body->getLinearVelocity()) : dynamicBody->velocity;
}

void Rigidbody::SetVelocity(const Vector3& value) {
    DynamicBody* ready = EnsureBuilt();
    if (!ready) return;
    ready->body->setLinearVelocity(ToBullet(value));
    ready->body->activate(true);
}

Vector3 Rigidbody::AngularVelocity() const {
    if (!dynamicBody) return Vector3(0);
    return dynamicBody->body ? FromBullet(dynamicBody->body->getAngularVelocity()) : dynamicBody->angularVelocity;
}

void Rigidbody::SetAngularVelocity(const Vector3& value) {
    DynamicBody* ready = EnsureBuilt();
    if (!ready) return;
    ready->body->setAngularVelocity(ToBullet(value));
    ready->body->activate(true);
}

void Rigidbody::AddImpulse(const Vector3& impulse, const Vector3& point) {
    DynamicBody* ready = EnsureBuilt();
    if (!ready) return;
    ready->body->activate(true);
    ready->body->applyImpulse(ToBullet(impulse), ToBullet(point) - ready->body->getCenterOfMassPosition());
}

void Rigidbody::AddExplosionForce(float force, const Vector3& center, float radius) {
    static constexpr float Duration = 0.02f;
    const DynamicBody* ready = EnsureBuilt();
    if (!ready) return;
    const Vector3 middle = CenterOfMass();
    Vector3 nearest = middle;
    float distance = glm::length(middle - center);
    PhysicsWorld& physics = PhysicsWorld::Get();
    physics.Refresh();
    for (const Collider* collider : ready->colliders) {
        static constexpr Vector3 Point{0, 0, 0};
        const Gap gap = Measure({&Point, 1, 0, center}, physics.entries[static_cast<size_t>(collider->slot)].Convex());
        if (gap.distance >= distance) continue;
        distance = std::max(gap.distance, 0.0f);
        nearest = gap.distance > 0 ? gap.onSecond : center;
    }
    const float strength = radius > 0 ? Clamp01(1 - distance / radius) : 1;
    if (strength == 0) return;
    const Vector3 away = middle - center;
    const Vector3 direction = glm::dot(away, away) > 1e-8f ? glm::normalize(away) : Up;
    AddImpulse(direction * (force * strength * Duration), nearest);
}

bool Rigidbody::IsSleeping() const { return !dynamicBody || (dynamicBody->body && !dynamicBody->body->isActive()); }

Vector3 Rigidbody::CenterOfMass() const {
    const Vector3 center = dynamicBody ? EnsureBuilt()->center : Vector3(0);
    return GetTransform().Position() + GetTransform().Rotation() * center;
}

}  // namespace Engine
