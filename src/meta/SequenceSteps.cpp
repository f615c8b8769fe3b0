/*
 * Implements the steps that a ShowSequence runs: calling an action, waiting, moving the camera and
 * reacting to the park's events. Steps that start something subscribe first, so an answer raised
 * immediately isn't missed. They unsubscribe before they report completion, because the next step
 * may cause the same event again.
 */
#include "meta/SequenceSteps.h"

#include "engine/tween/Tweens.h"
#include "meta/LocationController.h"
#include "meta/LocationLockVisual.h"

namespace Modules::Meta {

void ActionSequenceStep::Run() {
    action.Call();
    // Not reached if the action throws; the show then treats the step as failed.
    FireCompletedEvent();
}

void WaitForTimeSequenceStep::Run() {
    // The extra action runs before the completion, so its effects are in place when the next step
    // starts.
    Tweens::Sequence(this).Wait(timeToWaitFor).Then(then).Then(&WaitForTimeSequenceStep::FireCompletedEvent);
}
void WaitForTimeSequenceStep::Dispose() { Tweens::Kill(this); }

void MoveCameraSequenceStep::Run() {
    events.CameraMoveFinished.Add(this, &MoveCameraSequenceStep::OnCameraMoveFinished);
    events.StartCameraMove(cameraMoveStartInfo);
}
void MoveCameraSequenceStep::OnCameraMoveFinished() {
    Dispose();
    FireCompletedEvent();
}
void MoveCameraSequenceStep::Dispose() { events.CameraMoveFinished.Remove(this, &MoveCameraSequenceStep::OnCameraMoveFinished); }

ShowNewLocationSequenceStep::ShowNewLocationSequenceStep(LocationController& location, ParkEvents& events)
    : newLocation(&location), events(events) {}

void ShowNewLocationSequenceStep::Run() {
    events.CameraMoveFinished.Add(this, &ShowNewLocationSequenceStep::OnCameraMoveFinished);
    // The anchor is read when the step runs, unlike in MoveCameraSequenceStep, which stores its
    // target on creation.
    events.StartCameraMove(*newLocation->CameraAnchor());
}

void ShowNewLocationSequenceStep::OnCameraMoveFinished() {
    // A later camera move must not start the unlocking a second time.
    events.CameraMoveFinished.Remove(this, &ShowNewLocationSequenceStep::OnCameraMoveFinished);
    if (LocationLockVisual* lock = newLocation->GetLockVisual())
        lock->UnlockAnimated().Then(this, &ShowNewLocationSequenceStep::StartVisual);
    else StartVisual();
}

void ShowNewLocationSequenceStep::StartVisual() {
    events.LocationVisualUnlockFinished.Add(this, &ShowNewLocationSequenceStep::OnLocationVisualUnlockFinished);
    events.StartUnlockLocationVisual(newLocation->LocationId());
}

void ShowNewLocationSequenceStep::OnLocationVisualUnlockFinished(const std::string&) {
    Dispose();
    FireCompletedEvent();
}

// Removes both subscriptions, since the show may be aborted during the camera move, during the
// unlocking or before either.
void ShowNewLocationSequenceStep::Dispose() {
    events.CameraMoveFinished.Remove(this, &ShowNewLocationSequenceStep::OnCameraMoveFinished);
    events.LocationVisualUnlockFinished.Remove(this, &ShowNewLocationSequenceStep::OnLocationVisualUnlockFinished);
}

void WaitForItemUnlockSequenceStep::Run() { events.ItemUnlocked.Add(this, &WaitForItemUnlockSequenceStep::OnItemUnlocked); }
void WaitForItemUnlockSequenceStep::OnItemUnlocked(const ParkEvents::ItemUnlockInfo&) {
    Dispose();
    FireCompletedEvent();
}
void WaitForItemUnlockSequenceStep::Dispose() { events.ItemUnlocked.Remove(this, &WaitForItemUnlockSequenceStep::OnItemUnlocked); }

}  // namespace Modules::Meta
