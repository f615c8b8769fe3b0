#pragma once
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// Knows where each asset of the project lies by its id. The build writes the map, the file "guids" among
/// the streaming assets: { "<id>": "Assets/Resources/Ui/Icon.png" }. It is read once, before the first
/// scene.
class GUIDMapper {
public:
    static void RuntimeInitialize();
    /// Empty, with a note in the log, for an unknown id.
    static std::string GUIDToAssetPath(const std::string& guid);

private:
    static void Parse();

    static Engine::OrderedMap<std::string, std::string>& guidMap();
    inline static bool isParse = false;
};

}  // namespace Modules::General
