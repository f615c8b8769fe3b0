#pragma once
#include "audio/older/SingleSoundObject.h"

namespace Modules::General {

/// Plays a clip from the StreamingAudioBuffer. Stops if it can't be loaded.
class StreamingSoundObject final : public SingleSoundObject {
public:
    void Play(float delay, float fadeIn = 0) override;

protected:
    bool IsReady() const override { return loadingPath.empty(); }
    void StopSound() override;
    Engine::AudioClip* Clip() const override { return clip.get(); }

private:
    void SetClip(const std::shared_ptr<Engine::AudioClip>& loaded);

    std::string loadingPath;                  // of the clip being loaded, or empty
    std::shared_ptr<Engine::AudioClip> clip;  // kept alive while playing, even if the buffer drops it
    REFLECT(StreamingSoundObject, SingleSoundObject)
};

}  // namespace Modules::General
