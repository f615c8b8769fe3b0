/*
 * Keeps the enabled listeners in the order they were enabled, so disabling the current one returns
 * to the one enabled before it.
 */
#include "engine/audio/AudioListener.h"

#include <algorithm>

namespace Engine {

static std::vector<AudioListener*>& Listeners() {
    static auto* listeners = new std::vector<AudioListener*>();
    return *listeners;
}

AudioListener* AudioListener::Current() { return Listeners().empty() ? nullptr : Listeners().back(); }
void AudioListener::OnEnable() { Listeners().push_back(this); }
void AudioListener::OnDisable() { std::erase(Listeners(), this); }

}  // namespace Engine
