#pragma once
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// Information about the build, such as its number, from a file that build servers can add to the content.
class BuildInfo {
public:
    static constexpr std::string_view BuildNumberKey = "BuildNumber";
    static constexpr std::string_view BuildInfoFilePath = "Resources/jenkins_build_info.json";

    static constexpr bool IsDebugBuild = false;
    static constexpr bool IsUaBuild = false;
    static constexpr bool IsChinaBuild = false;

    /// Empty if the file is missing or has another format.
    static const Engine::OrderedMap<std::string, std::string>& BuildInfoDictionary();
    static std::string GetInfoByKey(std::string_view key);
};

}  // namespace Modules::General
