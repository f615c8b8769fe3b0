#pragma once
#include "engine/audio/AudioClip.h"

namespace Modules::UiKit {

/// A sound used by a screen: its key, and the clip that is registered under that key.
struct SoundSettings {
    std::string soundKey;
    Engine::Ref<Engine::AudioClip> soundClip;
    REFLECT_RECORD(SoundSettings, soundKey, soundClip)
};

}  // namespace Modules::UiKit
