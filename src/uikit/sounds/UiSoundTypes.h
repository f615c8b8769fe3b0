#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

namespace Modules::UiKit {

/// The kit's sound names by category. Each name is a key of the sound manager.
class UiSoundTypes {
public:
    static const Engine::OrderedMap<std::string, std::vector<std::string>>& SoundTypes();
    static std::vector<std::string> Categories();
    /// Empty for an unknown category.
    static std::vector<std::string> Names(const std::string& category);
};

}  // namespace Modules::UiKit
