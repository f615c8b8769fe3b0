#include "game/levels/LevelAnchors.h"

#include "game/shooting/Cannon.h"
#include "game/shooting/CannonAnimation.h"

namespace Mirovane {

Transform* LevelAnchors::GrindableOnShotRoot() const { return cannonSkinController->Cannon()->GrindableOnShotRoot(); }
Transform* LevelAnchors::CannonRotateYawRoot() const { return cannonSkinController->Cannon()->RotateYawRoot(); }
Transform* LevelAnchors::CannonRotatePitchRoot() const { return cannonSkinController->Cannon()->RotatePitchRoot(); }
Mirovane::CannonAnimation* LevelAnchors::CannonAnimation() const { return cannonSkinController->Cannon()->Animation(); }
Transform* LevelAnchors::CannonPhysicsRoot() const { return cannonSkinController->Cannon()->PhysicsRoot(); }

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
