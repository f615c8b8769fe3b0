#pragma once
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// Maps asset ids to paths. The map is written by the build as the
/// streaming asset "guids": { "<id>": "Assets/Resources/Ui/Icon.png" }.
/// It is read once, before the first scene.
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
