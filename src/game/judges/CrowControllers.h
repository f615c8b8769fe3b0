#pragma once
#include "engine/animation/Animator.h"
#include "engine/tween/Tweens.h"
#include "game/grinding/Grinder.h"

namespace Mirovane {

/// Where a crow starts and leaves to, and how long its flights take.
struct CrowAnimationInfo {
    Transform* Start() const { return start; }
    float StartToLandTime() const { return startToLandTime; }
    float JumpToFlyTime() const { return jumpToFlyTime; }
    Transform* End() const { return end; }
    float LandToEndTime() const { return landToEndTime; }

private:
    Ref<Transform> start;
    float startToLandTime = 1.251f, jumpToFlyTime = 0.417f;
    Ref<Transform> end;
    float landToEndTime = 1.251f;
    REFLECT_RECORD(CrowAnimationInfo, start, startToLandTime, jumpToFlyTime, end, landToEndTime)
};

/// The paths of the three crows, and what they can currently sit on.
struct CrowGrindAnimations {
    CrowAnimationInfo grindableAnimations, grinderTopAnimations, grinderBottomAnimations;
    Ref<Animator> ball;  // at the lower position; rolls under the crow's feet

    Ref<SceneObject> GrindableNegativePart, GrindableLimitPart;
    SupportCharacterGrinderAnchors GrinderAnchors;
    REFLECT_RECORD(CrowGrindAnimations, grindableAnimations, grinderTopAnimations, grinderBottomAnimations, ball)
};

/// A character that visits the grinder for a while.
class ISupportCharacterAnimationsController {
public:
    virtual ~ISupportCharacterAnimationsController() = default;
    virtual Engine::SceneObject& SceneObject() = 0;
    /// Empty if there is nowhere to sit.
    virtual TweenSequence Appear() = 0;
    virtual TweenSequence Disappear() = 0;
};

/// A crow: flies in, does something where it has landed, and flies away.
class CrowAnimationsControllerBase : public Component, public ISupportCharacterAnimationsController {
public:
    virtual void Initialize(const CrowGrindAnimations& newAnimations);
    Engine::SceneObject& SceneObject() override { return Owner(); }
    TweenSequence Appear() override;
    TweenSequence Disappear() override;

protected:
    void OnDestroy() override { Tweens::Kill(this); }

    virtual const CrowAnimationInfo& CrowAnimations() const = 0;
    virtual std::optional<Vector3> FindLandPosition() = 0;
    virtual void Land() = 0;
    virtual void TakeOff() {}

    CrowGrindAnimations animations;
    Ref<Animator> animator;

private:
    TweenSequence FlyTo(const Vector3& position, float duration);
};

/// Sits on the object being ground, and rotates with it.
class CrowGrindableAnimationsController final : public CrowAnimationsControllerBase {
protected:
    const CrowAnimationInfo& CrowAnimations() const override { return animations.grindableAnimations; }
    std::optional<Vector3> FindLandPosition() override;
    void Land() override;
    void TakeOff() override;

private:
    Ref<Transform> initialParent;
    REFLECT(CrowGrindableAnimationsController, Component)
};

/// Runs on the spot, on a rotating part of the grinder.
class CrowGrinderAnimationsController : public CrowAnimationsControllerBase {
protected:
    std::optional<Vector3> FindLandPosition() override;
    void Land() override;
    virtual Transform* Anchor() const = 0;
};

class CrowGrinderTopAnimationsController final : public CrowGrinderAnimationsController {
protected:
    const CrowAnimationInfo& CrowAnimations() const override { return animations.grinderTopAnimations; }
    Transform* Anchor() const override { return animations.GrinderAnchors.Top(); }

private:
    REFLECT(CrowGrinderTopAnimationsController, Component)
};

class CrowGrinderBottomAnimationsController final : public CrowGrinderAnimationsController {
protected:
    const CrowAnimationInfo& CrowAnimations() const override { return animations.grinderBottomAnimations; }
    Transform* Anchor() const override { return animations.GrinderAnchors.Bottom(); }
    void Land() override;
    void TakeOff() override;

private:
    REFLECT(CrowGrinderBottomAnimationsController, Component)
};

}  // namespace Mirovane
