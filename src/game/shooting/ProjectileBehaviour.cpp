/*
 * Moves projectiles along a calculated path on two clocks. Fixed physics steps test the stretch
 * between two successive positions for hits, while a render clock places the visible object once
 * per frame. A listener may stop the flight from within a step, so the code checks for that before
 * it goes on.
 */
#include "game/shooting/ProjectileBehaviour.h"

#include "game/ServicesHub.h"
#include "game/base/TimeService.h"

namespace Mirovane {

void UpdateBehaviour::OnWake() { TimeService = &ServicesHub::Instance().TimeService(); }

void UpdateBehaviour::OnUpdate() {
    if (!IsStarted) return;
    const float deltaTime = TimeService->DeltaTime();
    physicsTimeLeft += deltaTime;
    // With a step of 0.02, a frame of 0.05 runs two steps and carries 0.01 over to the next frame.
    while (physicsTimeLeft >= PhysicsStepTime) {
        UpdatePhysics(PhysicsStepTime);
        if (!IsStarted) return;  // ended by a hit
        physicsTime += PhysicsStepTime;
        physicsTimeLeft -= PhysicsStepTime;
    }
    UpdateRender(deltaTime);
    renderTime += deltaTime;
}

void ProjectileBehaviour::Initialize(float newVelocity, const IHitTestProvider* provider, float newGravity, float physicsStepTime) {
    velocity = newVelocity, hitTestProvider = provider, gravity = newGravity;
    PhysicsStepTime = physicsStepTime;
    IsStarted = false;
}

void ProjectileBehaviour::Shoot() {
    Position = InitialPosition = GetTransform().Position();
    Rotation = InitialRotation = GetTransform().EulerAngles();
    IsStarted = true;
}

void ProjectileBehaviour::Stop() {
    // Only the first call after a launch moves the object; a later one, such as that from
    // OnDestroy(), returns here.
    if (!std::exchange(IsStarted, false)) return;
    GetTransform().SetPositionAndRotation(Position, Euler(Rotation));
}

Vector3 ProjectileBehaviour::CalcPosition(const Vector3& position, const Vector3& eulerAngles, float time, float velocity, float gravity) {
    const float pitch = Radians(eulerAngles.x);
    // A negative pitch points up, hence the minus. With pitch -30, velocity 20 and gravity -10,
    // the offset after 1 second is 10 - 5 = 5 up and about 17.3 forward.
    const Vector3 offset(0, 0.5f * gravity * time * time - std::sin(pitch) * velocity * time, std::cos(pitch) * velocity * time);
    return position + Euler(0, eulerAngles.y, eulerAngles.z) * offset;
}

void ProjectileBehaviour::UpdatePhysics(float) {
    // The physics time advances only after this call, so the first step yields the launch point
    // itself.
    const Vector3 from = std::exchange(Position, CalcPosition(PhysicsTime()));
    if (!hitTestProvider) return;
    const std::vector<HitTestResult> hits = hitTestProvider->Cast(from, Position - from);
    if (!hits.empty()) OnHitCollider.Raise(this, hits);
}

void ProjectileBehaviour::UpdateRender(float) { GetTransform().SetPosition(CalcPosition(RenderTime())); }

void OrientedProjectileBehaviour::UpdatePhysics(float stepTime) {
    ProjectileBehaviour::UpdatePhysics(stepTime);
    // The base step may have ended the flight; the rotation then keeps its last value.
    if (IsStarted) Rotation = EulerAngles(LookRotation(CalcPosition(PhysicsTime() + stepTime) - Position));
}

void OrientedProjectileBehaviour::UpdateRender(float stepTime) {
    ProjectileBehaviour::UpdateRender(stepTime);
    // With no time passed, the point ahead would be the current position and give no direction.
    if (stepTime > 0) GetTransform().LookAt(CalcPosition(RenderTime() + stepTime));
}

}  // namespace Mirovane
