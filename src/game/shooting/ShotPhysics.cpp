/*
 * Builds the flight object for a shot and holds the shaking shared by all kinds of flight. The
 * level type chooses the component, which is put on a new scene object below the cannon's physics
 * root, and the grindable then becomes a child of that object, so that it moves along with the
 * flight.
 */
#include "game/shooting/ShotPhysics.h"

#include "game/grinding/GrindingController.h"
#include "game/levels/LevelController.h"
#include "game/shooting/CannonShotPhysics.h"
#include "game/shooting/CannonShotShaker.h"
#include "game/shooting/CurveShotPhysics.h"
#include "game/shooting/MortarShotPhysics.h"

namespace Mirovane {

Tween ShotPhysicsBase::StartShake() {
    if (!shaker) shaker = CannonShotShaker::Create(GetTransform());
    return shaker->Shake();
}

void ShotPhysicsBase::StopShake() {
    if (shaker) shaker->Stop();
}

IShotPhysics* ShotPhysicsFactory::CreateFromActiveLevel(const LevelController& level) {
    return Create(level.LevelInfo().LevelData()->LevelType(), *level.GrindingController()->ActiveGrindable(),
                  *LevelControllerExtension::GetAnchors(level)->CannonPhysicsRoot());
}

IShotPhysics* ShotPhysicsFactory::Create(LevelType levelType, GrindableRoot& grindableRoot, Transform& shotPhysicsRoot) {
    switch (levelType) {
        case LevelType::Mortar:
            return Create<MortarShotPhysics>(grindableRoot, shotPhysicsRoot);
        case LevelType::ShotCurves:
            return Create<CurveShotPhysics>(grindableRoot, shotPhysicsRoot);
        // Every level type without a flight of its own gets the straight cannon shot.
        default:
            return Create<CannonShotPhysics>(grindableRoot, shotPhysicsRoot);
    }
}

Component* ShotPhysicsFactory::Create(const TypeInfo& type, GrindableRoot& grindableRoot, Transform& shotPhysicsRoot) {
    SceneObject* object = SceneObject::Create(type.name + "_" + grindableRoot.Owner().Name(), &shotPhysicsRoot);
    Component* shot = object->AddComponent(type);
    // Comes after AddComponent, so while the component is being added, the grindable is not yet
    // among its children.
    grindableRoot.GetTransform().SetParent(&object->GetTransform());
    return shot;
}

GrindableRoot* ShotPhysicsExtension::GetGrindableRoot(IShotPhysics& shotPhysics) {
    // Works because Create has put the grindable below the shot; it is looked up and not stored.
    return shotPhysics.Transform().GetComponentInChildren<GrindableRoot>();
}

}  // namespace Mirovane
