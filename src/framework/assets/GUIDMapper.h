#pragma once
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// Maps asset ids to paths. The map is read once, before the first scene, from `content/StreamingAssets/guids`:
/// { "<id>": "Assets/Resources/Ui/Icon.png" }
class GUIDMapper {
public:
    static void RuntimeInitialize();
    /// For an unknown id logs a message and returns an empty string.
    static std::string GUIDToAssetPath(const std::string& guid);

private:
    static void Parse();

    static Engine::OrderedMap<std::string, std::string>& guidMap();
    inline static bool isParse = false;
};

}  // namespace Modules::General
