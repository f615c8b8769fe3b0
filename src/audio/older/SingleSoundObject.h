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

    /// Found on its object, or added to it.
    Engine::AudioSource& Source();

private:
    Engine::Ref<Engine::AudioSource> source;
    REFLECT(SingleSoundObject, SoundObject)
};

}  // namespace Modules::General
