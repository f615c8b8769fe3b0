#include "game/grinding/GrindingSoundsController.h"

#include "engine/audio/AudioTweens.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/levels/LevelController.h"

namespace Mirovane {

using Sounds::AudioKeys::Level;
using Sounds::AudioKeys::Ui;

static constexpr float QuietVolume = 0.3f;  // until chips fly, which can take a second if it was ground before

void GrindingSoundsController::OnEnable() {
    GrindEvents& grind = gameEventService->GrindEvents();
    Listen(grind.GrindableCreated, &GrindingSoundsController::OnGrindableCreated);
    Listen(grind.GrindStarted, &GrindingSoundsController::OnGrindStarted);
    Listen(grind.TouchBegan, &GrindingSoundsController::OnTouchBegan);
    Listen(grind.TouchEnded, &GrindingSoundsController::OnTouchEnded);
    Listen(grind.GrindSliceMade, this, [this](const Vector3&) {
        if (grindingLoopAudioSource) grindingLoopAudioSource->volume = 1;
    });
    Listen(grind.IncorrectProgressChanged, &GrindingSoundsController::OnIncorrectProgressChanged);
    Listen(grind.GrindFinished, &GrindingSoundsController::OnGrindFinished);
    Listen(grind.GrindableMovingToDemo, this, [this](float, const Ease&) { ProceedToShooting(); });
    Listen(grind.GrindableMovingToCannonBegan, this, [this](float, const Ease&) {
        ProceedToShooting();
        Play(Ui::ScreenChange);
    });
    PlayOn(grind.GrindableLoadSoundBegan, Level::WeaponReload);
}

void GrindingSoundsController::OnGrindStarted() {
    SafeStop(idleLoopWrapper);
    idleLoopWrapper = Play(Level::GrindIdle);
    isGrinding = true;
}

// A boss's next object may be of another material, and arrive while the finger is still down.
void GrindingSoundsController::OnGrindableCreated() {
    const bool isTouched = grindingLoopAudioSource && grindingLoopAudioSource->IsPlaying();
    SafeStop(grindingLoopWrapper);
    if (isTouched) OnTouchBegan();
}

void GrindingSoundsController::OnTouchBegan() {
    if (!isGrinding) return;
    hasWarned = false;
    if (grindingLoopWrapper) {
        soundsService->Unpause(grindingLoopWrapper);
    } else {
        const auto* level = GetComponent<LevelController>();
        grindingLoopWrapper = Play(level ? LevelControllerExtension::GetGrindableData(*level)->GrindSound() : Level::GrindActionLoop);
        grindingLoopAudioSource = SourceOf(grindingLoopWrapper);
    }
    if (!grindingLoopAudioSource) return;
    Tweens::Kill(grindingLoopAudioSource);
    Tweens::Pitch(grindingLoopAudioSource, 0.7f, 1);
    grindingLoopAudioSource->volume = QuietVolume;
}

void GrindingSoundsController::OnTouchEnded() {
    if (!isGrinding || !grindingLoopWrapper) return;
    soundsService->Pause(grindingLoopWrapper);
    Tweens::Kill(grindingLoopAudioSource);
    grindingLoopAudioSource->pitch = 1;
}

// Only once per touch.
void GrindingSoundsController::OnIncorrectProgressChanged(float) {
    if (!std::exchange(hasWarned, true)) Play(Level::BadSharpened);
}

void GrindingSoundsController::OnGrindFinished(const GrindFinishEventInfo& info) {
    if (grindingLoopAudioSource) grindingLoopAudioSource->volume = QuietVolume;
    // There is little to celebrate if the object is spoiled.
    if (AudioSource* source = SourceOf(Play(Level::GrindItemSharpened))) source->volume *= info.CorrectProgress * info.CorrectProgress;
}

void GrindingSoundsController::ProceedToShooting() {
    isGrinding = false;
    SafeStop(idleLoopWrapper);
    if (grindingLoopAudioSource) {
        Tweens::Kill(grindingLoopAudioSource);
        grindingLoopAudioSource->pitch = 1;
    }
    SafeStop(grindingLoopWrapper);
}

}  // namespace Mirovane
