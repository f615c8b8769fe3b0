/*
 * Takes one grindable from its creation to the shooting state, driven by grinding events. The end
 * of grinding starts a demo sequence, whose last step moves the object to the cannon; a tap takes
 * a shortcut to the same step. The loaded event then requests the next game state. The demo
 * sequence carries this object as its id, which is how a tap or Clear stops it.
 */
#include "game/grinding/SingleGrindModeController.h"

#include "engine/tween/Tweens.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/PlayerDataService.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

/// The player's choice, unless the level or the recording menu overrides it.
static GrindableType ChooseGrindable(Data::ILevelData& levelData) {
    GrindableType type = ServicesHub::Instance().PlayerDataService().Skins().GrindableSkin();
    // The cast yields null for level data that doesn't prescribe a type, and the player's skin
    // stays.
    if (const auto* provider = dynamic_cast<Data::ILevelGrindableTypeProvider*>(&levelData)) type = provider->LevelGrindableType();
    GrindableType uaType;
    // Has the last word: it beats both the skin and the level's type. uaType is uninitialised and
    // may be read only if the call returned true.
    return ServicesHub::Instance().UaService().Levels().TryGetUaGrindableType(uaType) ? uaType : type;
}

SingleGrindModeController::SingleGrindModeController(Data::ILevelData& levelData, std::unique_ptr<ITargetsInfoFactory> factory)
    : events(ServicesHub::Instance().GameEventService().GrindEvents()),
      levelService(ServicesHub::Instance().LevelService()),
      targetsFactory(std::move(factory)) {
    // Needs an active level with a grinding controller, so this object can't be constructed before
    // them.
    levelService.ActiveLevel()->GrindingController()->CreateGrindable(ChooseGrindable(levelData));
    events.GrindFinished.Add(this, &SingleGrindModeController::GoToDemo);
    events.GrindableLoadedInCannon.Add(this, &SingleGrindModeController::GrindEvents_OnGrindableLoadedInCannon);
}

// Can run twice, once by an explicit call and once from the destructor. It removes the handlers
// because the events hold a pointer to this object.
void SingleGrindModeController::Clear() {
    events.GrindFinished.Remove(this, &SingleGrindModeController::GoToDemo);
    events.GrindableLoadedInCannon.Remove(this, &SingleGrindModeController::GrindEvents_OnGrindableLoadedInCannon);
    StopWaitingForTap();
    Tweens::Kill(this);
    grindableInCannonMotion.Clear();
}

void SingleGrindModeController::GoToDemo(const GrindFinishEventInfo&) {
    GrindableRoot* grindable = levelService.ActiveLevel()->GrindingController()->ActiveGrindable();
    const Transform& demo = *LevelControllerExtension::GetAnchors(*levelService.ActiveLevel())->GrindableDemoRoot();
    const Ease ease;
    constexpr float MoveDuration = 0.25f;

    events.MoveGrindableToDemo(MoveDuration, ease);
    // The move and first rotation run together for 0.25, then two full turns of 0.4 each speed up
    // and slow down, 1.05 in total. Full turns leave the object in the demo's orientation.
    Tweens::Sequence(this)
        .Append(Tweens::Move(grindable, demo.Position(), MoveDuration).SetEase(ease))
        .Join(Tweens::Rotate(grindable, demo.EulerAngles(), MoveDuration).SetEase(ease))
        .Then(&events, &GrindEvents::StartGrindableDemo)
        .Append(Tweens::RotateBy(grindable, {0, 360, 0}, 0.4f).SetEase(Ease::InSine))
        .Append(Tweens::RotateBy(grindable, {0, 360, 0}, 0.4f).SetEase(Ease::OutSine))
        .Then(&SingleGrindModeController::MoveToCannon);
    // Waits for a new press, so lifting the finger that was still grinding doesn't skip the demo.
    events.TouchBegan.Add(this, &SingleGrindModeController::GrindEvents_OnTouchBegan);
}

// A tap skips the presentation, on release.
void SingleGrindModeController::GrindEvents_OnTouchBegan() {
    // Removes the press handler before waiting for the release, so further presses can't add the
    // release handler again.
    StopWaitingForTap();
    events.TouchEnded.Add(this, &SingleGrindModeController::GrindEvents_OnTouchEnded);
}

void SingleGrindModeController::GrindEvents_OnTouchEnded() {
    // Without this the sequence would go on and reach MoveToCannon a second time.
    Tweens::Kill(this);
    MoveToCannon();
}

void SingleGrindModeController::MoveToCannon() {
    // Also needed when the demo ran to its end, or a late tap would start the motion again.
    StopWaitingForTap();
    grindableInCannonMotion.Run().Then(&events, &GrindEvents::LoadGrindableInCannon);
}

void SingleGrindModeController::StopWaitingForTap() {
    events.TouchBegan.Remove(this, &SingleGrindModeController::GrindEvents_OnTouchBegan);
    events.TouchEnded.Remove(this, &SingleGrindModeController::GrindEvents_OnTouchEnded);
}

void SingleGrindModeController::GrindEvents_OnGrindableLoadedInCannon() {
    GameManager::Instance()->RequestGameState(GameStateType::ShootingGallery);
}

}  // namespace Mirovane
