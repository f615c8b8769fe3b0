/*
 * Turns the game's light to an angle stored in LevelsData whenever the game moves to another
 * phase. Setup attaches the component to the light's object, OnWake fetches the event service and
 * the angles, and OnEnable subscribes to the events. Screens and the Grinding state set the angle
 * at once, while the two grindable movements turn the light gradually, first halfway and then
 * fully to the cannon's angle.
 */
#include "game/levels/LightRotator.h"

#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

void LightRotator::Setup() { GameManager::Instance()->LightSource()->Owner().AddComponent<LightRotator>(); }

void LightRotator::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    levelsData = Data::DataHub::Instance().Levels();
}

void LightRotator::OnEnable() {
    Listen(GameManager::OnGameStateChanged(), &LightRotator::GameManager_OnGameStateChanged);
    GrindEvents& grind = gameEventService->GrindEvents();
    Listen(grind.GrindableMovingToDemo, &LightRotator::GrindEvents_OnGrindableMovingToDemo);
    Listen(grind.GrindableMovingToCannonBegan, &LightRotator::GrindEvents_OnGrindableMovingToCannonBegan);
    Listen(gameEventService->FunFairEvents().FunFairShowed, this, [this] { SetRotation(levelsData->LightRotationOnMenu()); });
    Listen(gameEventService->MetaShopEvents().ScreenEntered, this, [this] { SetRotation(levelsData->LightRotationOnMetaShop()); });
    Listen(gameEventService->PowerMeterEvents().ScreenEntered, this, [this] { SetRotation(levelsData->LightRotationOnPowerMeter()); });
}

void LightRotator::SetRotation(const Vector3& eulerAngles) {
    // A turn still in progress would otherwise overwrite the new angle on its next update.
    Tweens::Kill(this);
    GetTransform().SetEulerAngles(eulerAngles);
}

void LightRotator::RotateTo(const Quaternion& rotation, float duration, const Ease& ease) {
    Tweens::Kill(this);
    // The id makes the tween findable for the Kill calls here and in SetRotation.
    Tweens::Rotate(this, rotation, duration).SetEase(ease).SetId(this);
}

void LightRotator::GameManager_OnGameStateChanged(GameManager* manager) {
    // Other states leave the light as it is.
    if (manager->GameState() == GameStateType::Grinding) SetRotation(levelsData->LightRotationOnGrinder());
}

void LightRotator::GrindEvents_OnGrindableMovingToDemo(float duration, const Ease& ease) {
    // Halfway along the arc: if the two angles differed only by a turn from 0 to 40 degrees about
    // one axis, this would be 20.
    RotateTo(Slerp(Euler(levelsData->LightRotationOnGrinder()), Euler(levelsData->LightRotationOnCannon()), 0.5f), duration, ease);
}

void LightRotator::GrindEvents_OnGrindableMovingToCannonBegan(float duration, const Ease& ease) {
    RotateTo(Euler(levelsData->LightRotationOnCannon()), duration, ease);
}

}  // namespace Mirovane
