#pragma once
#include "engine/base/Reflect.h"

namespace Modules::General {

/// How a sound is heard, independent of its player.
struct SoundParameters {
    bool mute = false;
    bool loop = false;
    int priority = 128;
    float volume = 1;
    float pitch = 1;
    float pan = 0;
    float spatialBlend = 0;
    float spread = 0;
    float minDistance = 1, maxDistance = 500;
    bool overrideZAxis = false;  // uses a fixed depth instead of its position's
    float zAxisPosition = 0;

    REFLECT_RECORD(SoundParameters, mute, loop, priority, volume, pitch, pan, spatialBlend, spread, minDistance, maxDistance, overrideZAxis,
                   zAxisPosition)
};

}  // namespace Modules::General
