#pragma once
#include "engine/audio/AudioClip.h"

namespace Modules::UiKit {

/// A sound of a screen: its key, and the clip that serves for it.
struct SoundSettings {
    std::string soundKey;
    Engine::Ref<Engine::AudioClip> soundClip;
    REFLECT_RECORD(SoundSettings, soundKey, soundClip)
};

}  // namespace Modules::UiKit
