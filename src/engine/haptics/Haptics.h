#pragma once
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

enum class HapticType { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None };
REFLECT_ENUM(HapticType, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None)

/// Short vibrations, for which a game pad's rumble is used.
class Haptics {
public:
    static void Play(HapticType type);

    /// For tests: the most recent ones, oldest first, also without a game pad.
    static const std::vector<HapticType>& Played();
};

}  // namespace Engine
