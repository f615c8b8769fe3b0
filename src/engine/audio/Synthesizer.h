#pragma once
#include "engine/audio/SoundRecipe.h"

namespace Engine {

/// Makes sounds of their recipes. The same recipe gives the same sound, every time and everywhere.
class Synthesizer {
public:
    static std::unique_ptr<AudioClip> Play(const SoundRecipe& recipe);
};

}  // namespace Engine
