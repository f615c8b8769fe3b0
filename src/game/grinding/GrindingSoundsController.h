#pragma once
#include "engine/audio/AudioSource.h"
#include "game/sound/SoundCues.h"

namespace Mirovane {

/// The sounds of grinding: the grinder's hum, and the cutting sound, which drops in pitch under load and pauses
/// when the finger is lifted.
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

    bool isGrinding = false;  // only then do touches count
    bool hasWarned = false;   // about the limit, during this touch
    AudioSourceWrapperPtr idleLoopWrapper, grindingLoopWrapper;
    Ref<AudioSource> grindingLoopAudioSource;
    REFLECT(GrindingSoundsController, SoundCues)
};

}  // namespace Mirovane
