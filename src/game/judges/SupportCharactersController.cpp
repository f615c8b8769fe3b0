/*
 * Lets a crow come by until the player first touches the screen. The grindable event must come
 * first, since it stores the grinding mode and the parts and anchors the crow uses. Depending on
 * that mode, one of two later events starts a wait, after which a random draw decides whether a
 * crow comes and of which kind.
 */
#include "game/judges/SupportCharactersController.h"

#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/Paths.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

static constexpr float SecondsUntilRoll = 4;

void SupportCharactersController::OnWake() { gameEventsService = &ServicesHub::Instance().GameEventService(); }

void SupportCharactersController::OnEnable() {
    GrindEvents& events = gameEventsService->GrindEvents();
    Listen(events.GrindableInited, &SupportCharactersController::GrindEvents_OnGrindableInited);
    Listen(events.AutoAttackAngleInited, &SupportCharactersController::GrindEvents_OnAutoAttackAngleInited);
    Listen(events.StickGrindableMoverInited, &SupportCharactersController::GrindEvents_OnStickGrindableMoverInited);
    Listen(events.TouchBegan, &SupportCharactersController::GrindEvents_OnTouchBegan);
}

// ---- events

void SupportCharactersController::GrindEvents_OnGrindableInited(const GrindableInitEventInfo& info) {
    crowGrindAnimations.GrindableNegativePart = info.Negative;
    crowGrindAnimations.GrindableLimitPart = info.GrindLimit;
    const GrindingController& grinding = *ServicesHub::Instance().LevelService().ActiveLevel()->GrindingController();
    crowGrindAnimations.GrinderAnchors = grinding.Grinder()->SupportCharacterAnchors();
    grindingMode = grinding.ActiveGrindable()->GrindingMode();
}

void SupportCharactersController::GrindEvents_OnAutoAttackAngleInited() {
    // This handler and the next test opposite conditions, so for a given mode only one of the two
    // events starts a wait.
    if (grindingMode == GrindingMode::AutoRotateAndTilt) AppearCharacter(SecondsUntilRoll);
}

void SupportCharactersController::GrindEvents_OnStickGrindableMoverInited() {
    if (grindingMode != GrindingMode::AutoRotateAndTilt) AppearCharacter(SecondsUntilRoll);
}

/// Only the first touch scares it away; a crow that arrives later in a boss level keeps watching.
void SupportCharactersController::GrindEvents_OnTouchBegan() {
    gameEventsService->GrindEvents().TouchBegan.Remove(this, &SupportCharactersController::GrindEvents_OnTouchBegan);
    DisappearCharacter();
}

// ---- characters

void SupportCharactersController::AppearCharacter(float delay) {
    // An earlier crow is removed at once, before the wait and not after it.
    if (character) Destroy(&character->SceneObject());
    Tweens::Sequence(this).Wait(delay).Then([this] { AppearCharacter(); });
}

void SupportCharactersController::AppearCharacter() {
    // Each kind has 1 chance in 10 and the draws 3 to 9 bring none, so 70 percent of the waits end
    // without a visitor, and more when the chosen crow has no place.
    switch (random.Range(0, 10)) {
        case 0:
            character = TryCreateCrow<CrowGrindableAnimationsController>();
            break;
        case 1:
            character = TryCreateCrow<CrowGrinderTopAnimationsController>();
            break;
        case 2:
            character = TryCreateCrow<CrowGrinderBottomAnimationsController>();
            break;
        default:
            break;  // no character appears
    }
}

CrowAnimationsControllerBase* SupportCharactersController::TryCreateCrow(const TypeInfo& type) {
    SceneObject* object = Instantiate(Resources::Load<SceneObject>(Paths::SupportingCharacters::CrowGrind), &GetTransform());
    // The cast is unchecked, so type has to be a class derived from CrowAnimationsControllerBase.
    auto* crow = static_cast<CrowAnimationsControllerBase*>(object->AddComponent(type));
    crow->Initialize(crowGrindAnimations);
    // An empty result means that this crow has nowhere to go; its object is then destroyed so that
    // it isn't left idle in the scene.
    if (!crow->Appear().IsEmpty()) return crow;
    Destroy(object);
    return nullptr;
}

void SupportCharactersController::DisappearCharacter() {
    // Also cancels a wait still running: after a touch at 2 of the 4 seconds no crow is drawn.
    Tweens::Kill(this);
    if (character) character->Disappear();
}

}  // namespace Mirovane
