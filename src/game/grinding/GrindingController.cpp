/*
 * Creates the object to grind, follows its progress, touch and tilt events, and reports the finish
 * together with the progress reached. The handlers share the last reported tilt: a positive one
 * keeps full progress from ending the work, and a large enough one lets a lifted finger end it.
 * The progress and touch handlers are attached anew for each created object and detached when the
 * finish is sent.
 */
#include "game/grinding/GrindingController.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"

namespace Mirovane {

void GrindingController::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    grindablesData = Data::DataHub::Instance().Grindables();
    grinder = GetComponentInChildren<Mirovane::Grinder>(true);
}

void GrindingController::OnEnable() {
    Listen(gameEventService->GrindEvents().GrindAutoAttackAngleChanged, &GrindingController::GrindEvents_OnGrindAutoAttackAngleChanged);
}

void GrindingController::OnDisable() { StopListening(); }

void GrindingController::CreateGrindable(GrindableType type) {
    SceneObject* object = SceneObject::Create("Grindable_root_" + EnumName(type), &GetTransform());
    activeGrindable = object->AddComponent<GrindableRoot>();
    activeGrindable->Initialize(type);

    StopListening();  // the previous object may not be finished
    GrindEvents& events = gameEventService->GrindEvents();
    events.ProgressChanged.Add(this, &GrindingController::GrindEvents_OnProgressChanged);
    events.TouchEnded.Add(this, &GrindingController::GrindEvents_OnTouchEnded);
    events.CreateGrindable();
    // Forgets the previous object's tilt; a positive leftover would keep full progress from
    // finishing this one.
    autoAttackAngle = -1;
}

// Afterwards there is no active object, and ActiveAsset(), the progress check and
// SendFinishGrindEvent() dereference it unchecked. Create or set one before they are used again.
GrindableRoot* GrindingController::ReleaseActiveGrindable() {
    if (!activeGrindable) throw InvalidOperationError();
    return std::exchange(activeGrindable, nullptr);
}

void GrindingController::SetActiveGrindable(GrindableRoot* grindableRoot) {
    if (!grindableRoot) throw ArgumentNullError("grindableRoot");
    activeGrindable = grindableRoot;
}

const Data::GrindableAssetData& GrindingController::ActiveAsset() const { return *grindablesData->Get(activeGrindable->Type()); }

bool GrindingController::IsAutoLaunchProgressAchieved() const {
    const GrindProgress& progress = *GrindableRootExtension::GetProgress(*activeGrindable);
    // At a low frame rate, so much may not count as correct that the rest isn't enough.
    const float done = std::max(progress.CorrectProgress() + progress.IncorrectProgress(), progress.RemovedProgress());
    // With 0.6 correct, 0.1 incorrect and 0.8 removed, done is max(0.7, 0.8) = 0.8, which reaches
    // a threshold of 0.75 although the sum alone would not.
    return done >= ActiveAsset().AutoLaunchProgress();
}

bool GrindingController::IsAutoAttackAngleLimitAchieved(float angle) const { return angle >= ActiveAsset().AutoAttackAngleLimit(); }

void GrindingController::GrindEvents_OnGrindAutoAttackAngleChanged(float angle) {
    autoAttackAngle = angle;
    if (IsAutoAttackAngleLimitAchieved(angle)) SendFinishGrindEvent();
}

void GrindingController::GrindEvents_OnProgressChanged(float progress) {
    // Holds for -1, when no tilt was reported, and for 0. Once the object is tilted, the tilt
    // limit or a lifted finger has to end the work.
    if (progress >= 1 && autoAttackAngle <= 0) SendFinishGrindEvent();
}

void GrindingController::GrindEvents_OnTouchEnded() {
    // Before the first tilt report the angle is -1, which fails against a tolerance of 0 or more,
    // so the progress decides.
    if (autoAttackAngle >= grindablesData->AutoRotateAndTiltAutoLaunchToleranceAngleDeg() || IsAutoLaunchProgressAchieved())
        SendFinishGrindEvent();
}

void GrindingController::StopListening() {
    GrindEvents& events = gameEventService->GrindEvents();
    events.ProgressChanged.Remove(this, &GrindingController::GrindEvents_OnProgressChanged);
    events.TouchEnded.Remove(this, &GrindingController::GrindEvents_OnTouchEnded);
}

void GrindingController::SendFinishGrindEvent() {
    // Comes before the event, so that progress or touch reports that follow can't send another
    // finish.
    StopListening();
    const GrindProgress& progress = *GrindableRootExtension::GetProgress(*activeGrindable);
    gameEventService->GrindEvents().FinishGrind(
        {.CorrectProgress = progress.CorrectProgress(), .IncorrectProgress = progress.IncorrectProgress()});
}

}  // namespace Mirovane
