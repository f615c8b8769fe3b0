#include "engine/physics/Rigidbody.h"

#include "engine/physics/Dynamics.h"
#include "engine/physics/PhysicsWorld.h"

namespace Engine {

bool Rigidbody::MovesByItself() const {
    return IsRunning() && !isKinematic && (freedomToMove != Vector3(0) || freedomToTurn != Vector3(0));
}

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
    if (falling) {
        velocity = Velocity(), angular = AngularVelocity();
        dynamics.Remove(*this);
    }
    for (const auto& place : PhysicsWorld::Get().places)
        if (place.collider->Body() == this) dynamics.Changed(*place.collider);
    if (!MovesByItself()) return;
    dynamics.Add(*this);
    falling->velocity = velocity;
    falling->angularVelocity = angular;
}

FallingBody* Rigidbody::Ready() const { return falling ? &PhysicsWorld::Get().Dynamics().Ready(*falling) : nullptr; }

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
    if (!falling) return Vector3(0);
    return falling->body ? FromBullet(falling->body->getLinearVelocity()) : falling->velocity;
}

void Rigidbody::SetVelocity(const Vector3& value) {
    FallingBody* ready = Ready();
    if (!ready) return;
    ready->body->setLinearVelocity(ToBullet(value));
    ready->body->activate(true);
}

Vector3 Rigidbody::AngularVelocity() const {
    if (!falling) return Vector3(0);
    return falling->body ? FromBullet(falling->body->getAngularVelocity()) : falling->angularVelocity;
}

void Rigidbody::SetAngularVelocity(const Vector3& value) {
    FallingBody* ready = Ready();
    if (!ready) return;
    ready->body->setAngularVelocity(ToBullet(value));
    ready->body->activate(true);
}

void Rigidbody::AddImpulse(const Vector3& impulse, const Vector3& point) {
    FallingBody* ready = Ready();
    if (!ready) return;
    ready->body->activate(true);
    ready->body->applyImpulse(ToBullet(impulse), ToBullet(point) - ready->body->getCenterOfMassPosition());
}

void Rigidbody::AddExplosionForce(float force, const Vector3& center, float radius) {
    static constexpr float Duration = 0.02f;
    const FallingBody* ready = Ready();
    if (!ready) return;
    const Vector3 middle = CenterOfMass();
    Vector3 nearest = middle;
    float distance = glm::length(middle - center);
    PhysicsWorld& physics = PhysicsWorld::Get();
    physics.Refresh();
    for (const Collider* collider : ready->colliders) {
        static constexpr Vector3 Point{0, 0, 0};
        const Gap gap = Measure({&Point, 1, 0, center}, physics.places[static_cast<size_t>(collider->slot)].Convex());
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

bool Rigidbody::IsSleeping() const { return !falling || (falling->body && !falling->body->isActive()); }

Vector3 Rigidbody::CenterOfMass() const {
    const Vector3 center = falling ? Ready()->center : Vector3(0);
    return GetTransform().Position() + GetTransform().Rotation() * center;
}

}  // namespace Engine
