#pragma once
#include "engine/resources/Asset.h"

namespace Engine {

/// A volume control for a group of sources. Groups can be nested.
class AudioGroup final : public Asset {
public:
    float volume = 1;
    bool mute = false;
    Ref<AudioGroup> parent;

private:
    REFLECT(AudioGroup, Asset, volume, mute, parent)
};

}  // namespace Engine
