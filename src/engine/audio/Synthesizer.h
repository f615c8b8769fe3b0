#pragma once
#include "engine/audio/SoundRecipe.h"

namespace Engine {

/// Renders recipes into samples. The same recipe always gives the same sound, on every machine.
class Synthesizer {
public:
    static std::unique_ptr<AudioClip> Render(const SoundRecipe& recipe);
};

}  // namespace Engine
