#pragma once
#include "audio/older/SingleSoundObject.h"

namespace Modules::General {

/// Plays a clip that must be loaded first. Ends if loading fails.
class StreamingSoundObject final : public SingleSoundObject {
public:
    void Play(float delay, float fadeIn = 0) override;

protected:
    bool IsReady() const override { return !waitForLoading; }

private:
    void TakeClip(const std::shared_ptr<Engine::AudioClip>& loaded);

    bool waitForLoading = false;
    std::shared_ptr<Engine::AudioClip> clip;  // kept alive while playing, even if the buffer drops it
    REFLECT(StreamingSoundObject, SingleSoundObject)
};

}  // namespace Modules::General
