#include "game/levels/LevelAnchors.h"

#include "game/shooting/Cannon.h"
#include "game/shooting/CannonAnimation.h"

namespace Mirovane {

const Cannon& LevelAnchors::StandingCannon() const {
    if (!cannonSkinController->Cannon()) throw InvalidOperationError("The level has no cannon");
    return *cannonSkinController->Cannon();
}

Transform* LevelAnchors::GrindableOnShotRoot() const { return StandingCannon().GrindableOnShotRoot(); }
Transform* LevelAnchors::CannonRotateYawRoot() const { return StandingCannon().RotateYawRoot(); }
Transform* LevelAnchors::CannonRotatePitchRoot() const { return StandingCannon().RotatePitchRoot(); }
Mirovane::CannonAnimation* LevelAnchors::CannonAnimation() const { return StandingCannon().Animation(); }
Transform* LevelAnchors::CannonPhysicsRoot() const { return StandingCannon().PhysicsRoot(); }

Transform* LevelAnchors::CannonAngleBar() const {
    if (!cannonAngleBar) throw InvalidOperationError();
    return cannonAngleBar;
}

Transform* LevelAnchors::StartCannonPhysicsRoot() {
    if (!startCannonPhysicsRoot) {
        const Transform* pose = CannonPhysicsRoot();
        Transform& root = SceneObject::Create("Start_cannon_physics_root")->GetTransform();
        root.SetPositionAndRotation(pose->Position(), pose->Rotation());
        root.SetParent(&GetTransform());
        startCannonPhysicsRoot = &root;
    }
    return startCannonPhysicsRoot;
}

}  // namespace Mirovane
