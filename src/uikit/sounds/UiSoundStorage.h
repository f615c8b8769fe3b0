#pragma once
#include "engine/audio/AudioClip.h"

namespace Modules::UiKit {

/// Audio clips by name.
class UiSoundStorage final : public Engine::Asset {
public:
    /// Null if there is none.
    Engine::AudioClip* GetSound(std::string_view audioClipName) const {
        for (const auto& clip : audioClips)
            if (clip && clip->Name() == audioClipName) return clip;
        return nullptr;
    }

private:
    std::vector<Engine::Ref<Engine::AudioClip>> audioClips;
    REFLECT(UiSoundStorage, Engine::Asset, audioClips)
};

}  // namespace Modules::UiKit
