#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Modules::UiKit {

/// The sounds that the kit has names for, by category. Each name is a key of the sound manager.
class UiSoundTypes {
public:
    static const Engine::OrderedMap<std::string, std::vector<std::string>>& SoundTypes();
    static std::vector<std::string> Categories();
    /// Of one category; none for an unknown one.
    static std::vector<std::string> Names(const std::string& category);
};

}  // namespace Modules::UiKit
