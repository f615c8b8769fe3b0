#pragma once
#include <vector>

#include "engine/base/Enum.h"

namespace Engine {

enum class HapticType { Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None };
REFLECT_ENUM(HapticType, Selection, Success, Warning, Failure, LightImpact, MediumImpact, HeavyImpact, None)

/// Short touches that the player feels: a game pad's rumble, where there is one.
class Haptics {
public:
    static void Play(HapticType type);

    /// The newest ones, oldest first, felt or not.
    static const std::vector<HapticType>& Played();
};

}  // namespace Engine
