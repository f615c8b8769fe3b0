#pragma once
#include "engine/base/Reflect.h"

namespace Modules::General {

enum class AndroidManifestParent { Manifest, Application, MainActivity };
REFLECT_ENUM(AndroidManifestParent, Manifest, Application, MainActivity)

/// An additional manifest entry: a format string with {0}, {1}, ... for keys that are only known when the
/// application is built.
class AndroidManifestElement {
public:
    static constexpr const char* UNICODE_FORMAT = "\\u{:04X}";  // one byte

    AndroidManifestParent parent = AndroidManifestParent::Manifest;
    std::string contentFormat;
    std::string content;

    AndroidManifestElement() = default;
    AndroidManifestElement(AndroidManifestParent parent, std::string contentFormat)
        : parent(parent), contentFormat(std::move(contentFormat)) {}

    /// With the values filled in, or the format string if there are none.
    const std::string& Content() const { return content.empty() ? contentFormat : content; }
    /// Numbers are escaped, so that the manifest treats them as strings.
    void SetValues(const std::vector<std::string>& values);

    REFLECT_RECORD(AndroidManifestElement, parent, contentFormat, content)
};

/// Where a line is inserted in the build scripts.
enum class AndroidGradleTagType {
    Dependencies,
    Repositories,
    PluginsAbove,
    PluginsBelow,
    BuildScriptDependencies,
    BuildScriptRepositories
};
REFLECT_ENUM(AndroidGradleTagType, Dependencies, Repositories, PluginsAbove, PluginsBelow, BuildScriptDependencies, BuildScriptRepositories)

class AndroidGradleElement {
public:
    AndroidGradleTagType type = AndroidGradleTagType::Dependencies;
    std::string additionalText;

    AndroidGradleElement() = default;
    AndroidGradleElement(AndroidGradleTagType type, std::string additionalText) : type(type), additionalText(std::move(additionalText)) {}

    REFLECT_RECORD(AndroidGradleElement, type, additionalText)
};

/// An application's additions to its Android build.
class AndroidBuildSettings {
public:
    const std::vector<AndroidManifestElement>& AndroidManifestElements() const { return androidManifestElements; }
    void SetAndroidManifestElements(std::vector<AndroidManifestElement> value) { androidManifestElements = std::move(value); }
    bool IsUseStartGradleElements() const { return isUseStartGradleElements; }
    void SetIsUseStartGradleElements(bool value) { isUseStartGradleElements = value; }
    std::vector<AndroidGradleElement> AndroidGradleElements() const { return androidGradleElements; }

    void SetKeysToManifest(const std::vector<std::string>& keys);
    void Reset() { androidGradleElements.clear(); }
    void AddGradleElements(AndroidGradleTagType tagType, const std::vector<std::string>& lines);

private:
    std::vector<AndroidManifestElement> androidManifestElements;
    bool isUseStartGradleElements = true;
    std::vector<AndroidGradleElement> androidGradleElements;

    REFLECT_RECORD(AndroidBuildSettings, androidManifestElements, isUseStartGradleElements, androidGradleElements)
};

}  // namespace Modules::General
