#pragma once
#include "engine/tween/Tween.h"
#include "game/base/LevelTypes.h"
#include "game/shooting/HitTest.h"

namespace Mirovane {

class CannonShotShaker;
class GrindableRoot;
class LevelController;

/// Moves the grindable through the air and reports collisions. CannonShot decides what a collision means.
class IShotPhysics {
public:
    virtual ~IShotPhysics() = default;
    virtual Event<IShotPhysics*, const std::vector<HitTestResult>&>& OnHitCollider() = 0;
    virtual Engine::Transform& Transform() = 0;
    virtual float Speed() const = 0;  // 0 after it has stopped
    virtual void Shoot() = 0;         // starts from the current pose
    virtual void Stop() = 0;
    /// Makes the stuck shot tremble.
    virtual void Shake() = 0;
};

/// Base class of all types of flight.
class ShotPhysicsBase : public Component, public IShotPhysics {
public:
    Event<IShotPhysics*, const std::vector<HitTestResult>&>& OnHitCollider() override { return onHitCollider; }
    Engine::Transform& Transform() override { return GetTransform(); }
    float Speed() const override { return speed; }
    void SetSpeed(float value) { speed = value; }
    void Shake() override { StartShake(); }
    void StopShake();

protected:
    static constexpr float PhysicsStepTime = 0.016f;
    Engine::Tween StartShake();
    void RaiseHit(const std::vector<HitTestResult>& hits) { onHitCollider.Raise(this, hits); }

    float speed = 0;

private:
    Event<IShotPhysics*, const std::vector<HitTestResult>&> onHitCollider;
    Ref<CannonShotShaker> shaker;  // created on first use
    REFLECT(ShotPhysicsBase, Component)
};

class ShotPhysicsFactory {
public:
    static IShotPhysics* CreateFromActiveLevel(const LevelController& activeLevel);
    /// Moves the object into a new shot below the root, keeping its world pose.
    static IShotPhysics* Create(LevelType levelType, GrindableRoot& grindableRoot, Transform& shotPhysicsRoot);
    template <class T>
    static T* Create(GrindableRoot& grindableRoot, Transform& shotPhysicsRoot) {
        return static_cast<T*>(Create(TypeOf<T>(), grindableRoot, shotPhysicsRoot));
    }

private:
    static Component* Create(const TypeInfo& type, GrindableRoot& grindableRoot, Transform& shotPhysicsRoot);
};

namespace ShotPhysicsExtension {
GrindableRoot* GetGrindableRoot(IShotPhysics& shotPhysics);
}

}  // namespace Mirovane
