/*
 * Turns grinding events into sounds. A start event begins the idle loop and lets touches count;
 * touches then start, pause and resume the cutting loop, until a move to the demo or the cannon,
 * or disabling, stops both loops.
 */
#include "game/grinding/GrindingSoundsController.h"

#include "engine/audio/AudioTweens.h"
#include "game/base/LevelEvents.h"

namespace Mirovane {

using Sounds::AudioKeys::Level;
using Sounds::AudioKeys::Ui;

void GrindingSoundsController::OnEnable() {
    GrindEvents& grind = gameEventService->GrindEvents();
    Listen(grind.GrindStarted, &GrindingSoundsController::OnGrindStarted);
    Listen(grind.TouchBegan, &GrindingSoundsController::OnTouchBegan);
    Listen(grind.TouchEnded, &GrindingSoundsController::OnTouchEnded);
    Listen(grind.IncorrectProgressChanged, &GrindingSoundsController::OnIncorrectProgressChanged);
    PlayOn(grind.GrindFinished, Level::GrindItemSharpened);
    Listen(grind.GrindableMovingToDemo, this, [this](float, const Ease&) { ProceedToShooting(); });
    Listen(grind.GrindableMovingToCannonBegan, this, [this](float, const Ease&) {
        ProceedToShooting();
        Play(Ui::ScreenChange);
    });
    PlayOn(grind.GrindableLoadSoundBegan, Level::WeaponReload);
}

void GrindingSoundsController::OnGrindStarted() {
    // A repeated start would otherwise leave the previous loop playing under the new one.
    SafeStop(idleLoopWrapper);
    idleLoopWrapper = Play(Level::GrindIdle);
    isGrinding = true;
}

void GrindingSoundsController::OnTouchBegan() {
    if (!isGrinding) return;
    // The loop is created on the first touch; later touches resume the paused one.
    if (grindingLoopWrapper) {
        soundsService->Unpause(grindingLoopWrapper);
    } else {
        grindingLoopWrapper = Play(Level::GrindActionLoop);
        grindingLoopAudioSource = SourceOf(grindingLoopWrapper);
    }
    if (!grindingLoopAudioSource) return;
    // The pitch glides from 1 down to 0.7. A leftover tween would compete with the new one for the
    // same value.
    Tweens::Kill(grindingLoopAudioSource);
    Tweens::Pitch(grindingLoopAudioSource, 0.7f, 1);
}

void GrindingSoundsController::OnTouchEnded() {
    // Comes before the early return, so the warning is available again for the next touch even if
    // no loop is playing.
    hasWarned = false;
    if (!isGrinding || !grindingLoopWrapper) return;
    soundsService->Pause(grindingLoopWrapper);
    Tweens::Kill(grindingLoopAudioSource);
    grindingLoopAudioSource->pitch = 1;
}

// Only once per touch.
void GrindingSoundsController::OnIncorrectProgressChanged(float) {
    if (!std::exchange(hasWarned, true)) Play(Level::BadSharpened);
}

void GrindingSoundsController::ProceedToShooting() {
    // From here on touches are ignored until the next start event, so tapping during the demo
    // can't bring the cutting sound back.
    isGrinding = false;
    SafeStop(idleLoopWrapper);
    if (grindingLoopAudioSource) {
        // Killed before the pitch is restored, or the tween would overwrite the 1.
        Tweens::Kill(grindingLoopAudioSource);
        grindingLoopAudioSource->pitch = 1;
    }
    SafeStop(grindingLoopWrapper);
}

}  // namespace Mirovane
