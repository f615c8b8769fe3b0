#pragma once
#include "audio/older/SingleSoundObject.h"

namespace Modules::General {

/// Plays a clip that has to be fetched first. What cannot be fetched ends it.
class StreamingSoundObject final : public SingleSoundObject {
public:
    void Play(float delay, float fadeIn = 0) override;

protected:
    bool IsReady() const override { return !waitForLoading; }

private:
    void TakeClip(const std::shared_ptr<Engine::AudioClip>& loaded);

    bool waitForLoading = false;
    std::shared_ptr<Engine::AudioClip> clip;  // stays while it plays, whatever the buffer does
    REFLECT(StreamingSoundObject, SingleSoundObject)
};

}  // namespace Modules::General
