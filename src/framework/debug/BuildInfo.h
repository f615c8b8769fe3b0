#pragma once
#include "engine/base/OrderedMap.h"

namespace Modules::General {

/// What the build has left word of.
class BuildInfo {
public:
    static constexpr std::string_view BuildNumberKey = "BuildNumber";
    static constexpr std::string_view BuildInfoFilePath = "Resources/jenkins_build_info.json";

    static constexpr bool IsDebugBuild = false;
    static constexpr bool IsUaBuild = false;
    static constexpr bool IsChinaBuild = false;

    /// Empty when there is no such file, or when it holds something else.
    static const Engine::OrderedMap<std::string, std::string>& BuildInfoDictionary();
    static std::string GetInfoByKey(std::string_view key);
};

}  // namespace Modules::General
