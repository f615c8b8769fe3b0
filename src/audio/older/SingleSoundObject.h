#pragma once
#include "audio/older/SoundObject.h"
#include "engine/audio/AudioSource.h"

namespace Modules::General {

/// Plays a loaded clip.
class SingleSoundObject : public SoundObject {
protected:
    void ApplyParameters() override;
    void ApplyPause() override;
    void OnPlay() override;
    void StopSound() override;
    bool HasEnded() const override { return !source->IsPlaying(); }

    virtual Engine::AudioClip* Clip() const { return SubItem()->Clip(); }
    /// The audio source on the same object, added if necessary.
    Engine::AudioSource& Source();

private:
    Engine::Ref<Engine::AudioSource> source;
    REFLECT(SingleSoundObject, SoundObject)
};

}  // namespace Modules::General
