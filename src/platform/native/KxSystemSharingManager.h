#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Engine {
class Texture;
}

namespace Modules::General {

/// The phone's share dialog. The desktop has none, so nothing is shared.
class KxSystemSharingManager {
public:
    static void Share(const std::string& /*text*/, const std::string& /*imagePath*/, const std::string& /*url*/) {}
    static void Share(const std::string& /*text*/, const Engine::Texture* /*image*/, const std::string& /*url*/) {}
    static void Share(const std::string& /*text*/, const std::vector<uint8_t>& /*image*/, int /*width*/, int /*height*/,
                      const std::string& /*url*/) {}
};

}  // namespace Modules::General
