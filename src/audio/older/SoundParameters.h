#pragma once
#include "engine/base/Reflect.h"

namespace Modules::General {

/// How a sound is played, whatever the class that plays it.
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
    bool overrideZAxis = false;  // uses zAxisPosition instead of the object's z
    float zAxisPosition = 0;

    REFLECT_RECORD(SoundParameters, mute, loop, priority, volume, pitch, pan, spatialBlend, spread, minDistance, maxDistance, overrideZAxis,
                   zAxisPosition)
};

}  // namespace Modules::General
