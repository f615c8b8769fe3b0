#pragma once
#include "game/levels/CannonSkinController.h"

namespace Mirovane {

class Cannon;
class CannonAnimation;

/// Positions of the parts of a level; on the root of every level template.
class LevelAnchors final : public Component {
public:
    Transform* GrindableDemoRoot() const { return grindableDemoRoot; }
    Transform* GrindableBeforeShotRoot() const { return grindableBeforeShotRoot; }
    Transform* TargetsRoot() const { return targetsRoot; }
    const std::vector<Ref<Transform>>& TargetsAnchors() const { return targetAnchors; }
    const std::vector<Ref<Transform>>& JudgeAnchors() const { return judgeAnchors; }
    Transform* CameraGrinderIdle() const { return cameraGrinderIdle; }
    Transform* CameraGrinderCut() const { return cameraGrinderCut; }
    /// From higher up, since a stick can also raise the object towards the camera.
    Transform* CameraGrinderSteer() const { return cameraGrinderSteer; }
    Transform* CameraDemo() const { return cameraDemo; }
    Transform* CameraBeforeShot() const { return cameraBeforeShot; }
    Transform* CameraBeforeShotSide() const { return cameraBeforeShotSide; }
    Transform* CameraJudgesFace() const { return cameraJudgesFace; }

    // Parts of the cannon in this level.
    Transform* GrindableOnShotRoot() const;
    Transform* CannonRotateYawRoot() const;
    Transform* CannonRotatePitchRoot() const;
    Mirovane::CannonAnimation* CannonAnimation() const;
    Transform* CannonPhysicsRoot() const;
    /// Throws an invalid-operation error if the level has none.
    Transform* CannonAngleBar() const;

    /// Where shots start. Created at the cannon's pose on first use, and doesn't rotate with it.
    Transform* StartCannonPhysicsRoot();

    struct JudgesBounds {
        Vector3 center;
        Vector3 size;
    };
    JudgesBounds GetJudgesBounds() const { return {judgeBounds->Position(), judgeBounds->LocalScale()}; }

private:
    const Cannon& GetCannon() const;

    Ref<Transform> grindableDemoRoot, grindableBeforeShotRoot;
    Ref<CannonSkinController> cannonSkinController;
    Ref<Transform> cannonAngleBar, targetsRoot;
    std::vector<Ref<Transform>> targetAnchors, judgeAnchors;
    Ref<Transform> judgeBounds, cameraGrinderIdle, cameraGrinderCut, cameraGrinderSteer, cameraDemo, cameraBeforeShot, cameraBeforeShotSide,
        cameraJudgesFace, startCannonPhysicsRoot;

    REFLECT(LevelAnchors, Component, grindableDemoRoot, grindableBeforeShotRoot, cannonSkinController, cannonAngleBar, targetsRoot,
            targetAnchors, judgeAnchors, judgeBounds, cameraGrinderIdle, cameraGrinderCut, cameraGrinderSteer, cameraDemo, cameraBeforeShot,
            cameraBeforeShotSide, cameraJudgesFace, startCannonPhysicsRoot)
};

}  // namespace Mirovane
