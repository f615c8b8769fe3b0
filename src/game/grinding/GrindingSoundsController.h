#pragma once
#include "engine/audio/AudioSource.h"
#include "game/sound/SoundCues.h"

namespace Mirovane {

/// The sounds of grinding: the hum of the grinder, and the cutting, which sinks under the load and stops with
/// the finger.
class GrindingSoundsController final : public SoundCues {
protected:
    void OnEnable() override;
    void OnDisable() override { ProceedToShooting(); }

private:
    void OnGrindStarted();
    void OnTouchBegan();
    void OnTouchEnded();
    void OnIncorrectProgressChanged(float progress);
    void ProceedToShooting();

    bool isGrinding = false;  // touches count
    bool hasWarned = false;   // of the limit, in this touch
    AudioSourceWrapperPtr idleLoopWrapper, grindingLoopWrapper;
    Ref<AudioSource> grindingLoopAudioSource;
    REFLECT(GrindingSoundsController, SoundCues)
};

}  // namespace Mirovane
