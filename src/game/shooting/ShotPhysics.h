#pragma once
#include "engine/tween/Tween.h"
#include "game/base/LevelTypes.h"
#include "game/shooting/HitTest.h"

namespace Mirovane {

class CannonShotShaker;
class GrindableRoot;
class LevelController;

/// Carries what was ground through the air and tells what it touches. What a touch means is for others to say.
class IShotPhysics {
public:
    virtual ~IShotPhysics() = default;
    virtual Event<IShotPhysics*, const std::vector<HitTestResult>&>& OnHitCollider() = 0;
    virtual Engine::Transform& Transform() = 0;
    virtual float Speed() const = 0;  // 0 once it has stopped
    virtual void Shoot() = 0;         // from the pose it has now
    virtual void Stop() = 0;
    /// Trembles where it is stuck.
    virtual void Shake() = 0;
};

/// What all ways of flying share.
class ShotPhysicsBase : public Component, public IShotPhysics {
public:
    Event<IShotPhysics*, const std::vector<HitTestResult>&>& OnHitCollider() override { return onHitCollider; }
    Engine::Transform& Transform() override { return GetTransform(); }
    float Speed() const override { return speed; }
    void Shake() override { StartShake(); }
    void StopShake();

protected:
    static constexpr float PhysicsStepTime = 0.016f;
    Engine::Tween StartShake();
    void RaiseHit(const std::vector<HitTestResult>& hits) { onHitCollider.Raise(this, hits); }

    float speed = 0;

private:
    Event<IShotPhysics*, const std::vector<HitTestResult>&> onHitCollider;
    Ref<CannonShotShaker> shaker;  // made when it first trembles
    REFLECT(ShotPhysicsBase, Component)
};

class ShotPhysicsFactory {
public:
    static IShotPhysics* CreateFromActiveLevel(const LevelController& activeLevel);
    /// Puts the object into a new shot below the root; it keeps its place in the world.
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
