#pragma once
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

enum class HapticType { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None };
REFLECT_ENUM(HapticType, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None)

/// Short vibrations: a game pad's rumble, if there is one.
class Haptics {
public:
    static void Play(HapticType type);

    /// The most recent ones, oldest first, whether or not there was a device.
    static const std::vector<HapticType>& Played();
};

}  // namespace Engine
