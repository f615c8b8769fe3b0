#pragma once
#include "engine/resources/Asset.h"

namespace Engine {

/// Sources that are turned up and down together. A group may stand in another.
class AudioGroup final : public Asset {
public:
    float volume = 1;
    bool mute = false;
    Ref<AudioGroup> parent;

private:
    REFLECT(AudioGroup, Asset, volume, mute, parent)
};

}  // namespace Engine
