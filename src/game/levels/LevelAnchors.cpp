/*
 * Gives access to the cannon's parts through the skin controller, which holds the cannon of this
 * level. The accessors for those parts go through GetCannon, so they throw instead of returning
 * null when there is no cannon. LevelController::Initialize relies on this to reject such a level
 * early.
 */
#include "game/levels/LevelAnchors.h"

#include "game/shooting/Cannon.h"
#include "game/shooting/CannonAnimation.h"

namespace Mirovane {

const Cannon& LevelAnchors::GetCannon() const {
    if (!cannonSkinController->Cannon()) throw InvalidOperationError("The level has no cannon");
    return *cannonSkinController->Cannon();
}

Transform* LevelAnchors::GrindableOnShotRoot() const { return GetCannon().GrindableOnShotRoot(); }
Transform* LevelAnchors::CannonRotateYawRoot() const { return GetCannon().RotateYawRoot(); }
Transform* LevelAnchors::CannonRotatePitchRoot() const { return GetCannon().RotatePitchRoot(); }
Mirovane::CannonAnimation* LevelAnchors::CannonAnimation() const { return GetCannon().Animation(); }
Transform* LevelAnchors::CannonPhysicsRoot() const { return GetCannon().PhysicsRoot(); }

Transform* LevelAnchors::CannonAngleBar() const {
    if (!cannonAngleBar) throw InvalidOperationError();
    return cannonAngleBar;
}

Transform* LevelAnchors::StartCannonPhysicsRoot() {
    // The pose is copied only once, so later calls return the same transform even if the cannon
    // has turned since. The first call therefore fixes where shots start.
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
