#pragma once
#include "game/shooting/HitTest.h"

namespace Hc::Services {
class ITimeService;
}

namespace Mirovane {

/// Divides frame time into fixed steps, so that a flight doesn't depend on the frame rate.
class UpdateBehaviour : public Component {
public:
    void Initialize(float physicsStepTime) { PhysicsStepTime = physicsStepTime, IsStarted = true; }
    float PhysicsTime() const { return physicsTime; }
    float RenderTime() const { return renderTime; }

protected:
    void OnWake() override;
    void OnUpdate() override;
    virtual void UpdatePhysics(float stepTime) = 0;
    /// Called once per frame, to interpolate between two steps.
    virtual void UpdateRender(float stepTime) = 0;

    ITimeService* TimeService = nullptr;
    float PhysicsStepTime = 0;
    bool IsStarted = false;

private:
    float physicsTime = 0, renderTime = 0, physicsTimeLeft = 0;
    REFLECT(UpdateBehaviour, Component)
};

/// Flies on a parabola, or straight without gravity, and reports what it hits. Its position is calculated from
/// launch and time alone, so no errors accumulate.
class ProjectileBehaviour : public UpdateBehaviour {
public:
    Event<ProjectileBehaviour*, const std::vector<HitTestResult>&> OnHitCollider;

    void Initialize(float velocity, const IHitTestProvider* hitTestProvider, float gravity, float physicsStepTime);
    /// Starts from the current pose.
    void Shoot();
    /// Ends the flight, and moves the object to its position at the last step.
    void Stop();

    Vector3 CalcPosition(float time) const { return CalcPosition(InitialPosition, InitialRotation, time, velocity, gravity); }
    static Vector3 CalcPosition(const Vector3& position, const Vector3& eulerAngles, float time, float velocity, float gravity);

    Vector3 Position, Rotation;  // as of the last step; the rotation in Euler angles
    Vector3 InitialPosition, InitialRotation;

protected:
    void UpdatePhysics(float stepTime) override;
    void UpdateRender(float stepTime) override;
    void OnDestroy() override { Stop(); }

private:
    const IHitTestProvider* hitTestProvider = nullptr;
    float velocity = 0, gravity = 0;
    REFLECT(ProjectileBehaviour, UpdateBehaviour)
};

/// Points along its path.
class OrientedProjectileBehaviour final : public ProjectileBehaviour {
protected:
    void UpdatePhysics(float stepTime) override;
    void UpdateRender(float stepTime) override;

private:
    REFLECT(OrientedProjectileBehaviour, ProjectileBehaviour)
};

}  // namespace Mirovane
