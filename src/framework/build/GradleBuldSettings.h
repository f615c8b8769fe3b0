/*
 * Holds the tags, template paths and default lines for extending the Android build scripts. The
 * settings live in a singleton that the static accessors reach through Instance(), while tags and
 * paths are compile-time constants. For one tag type, GetTagByType names the place and
 * FilePathByTagType the script.
 */
#pragma once
#include "framework/build/AndroidBuildSettings.h"
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// Tags in the build script templates.
struct AndroidGradleTagString {
    // The tags are matched as plain text, asterisks included, so they must be spelled exactly as
    // in the templates. None is contained in another, so replacing one leaves the others intact.
    static constexpr const char* Dependencies = "**CUSTOMDEPENDENCIES**";
    static constexpr const char* Repositories = "**CUSTOMREPOSITORIES**";
    static constexpr const char* PluginsAbove = "**CUSTOMPLUGINSABOVE**";
    static constexpr const char* PluginsBelow = "**CUSTOMPLUGINSBELOW**";
    static constexpr const char* BuildScriptDependencies = "**CUSTOMBUILDSCRIPTDEPENDENCIES**";
    static constexpr const char* BuildScriptRepositories = "**CUSTOMBUILDSCRIPTREPOSITORIES**";
};

/// The lines to insert in the Android build scripts, each above one of the tags.
class GradleBuldSettings final : public ScriptableSingleton<GradleBuldSettings> {
public:
    // An entry must not contain a tab itself; spaces, quotes and colons are fine.
    static constexpr char GradleSeparator = '\t';
    // The compiler joins these literals into one string. Without the tab at the end of a line,
    // that entry and the next would become one.
    static constexpr std::string_view DEPENDENCIES_GRADLE_ELEMENTS =
        "implementation \"androidx.appcompat:appcompat:1.1.0\"\t"
        "implementation \"androidx.core:core:1.1.0\"\t"
        "//implementation \"com.google.firebase:firebase-core:16.0.8\"\t"
        "implementation 'com.google.code.gson:gson:2.8.2'\t"
        "implementation 'org.jsoup:jsoup:1.8.3'";

    // Gives access to the singleton's own object, not a copy, so changes made through the
    // reference are seen by all other callers.
    static AndroidBuildSettings& AndroidSettings() { return Instance().androidSettings; }
    static void SetAndroidSettings(AndroidBuildSettings value) { Instance().androidSettings = std::move(value); }
    static std::vector<std::string> DependenciesGradleElements();
    static Engine::OrderedMap<AndroidGradleTagType, std::string> TagsInfos();
    /// Empty, with an error in the log, if the type has no tag.
    static std::string GetTagByType(AndroidGradleTagType type);
    static const std::vector<std::string>& Files() { return Instance().files; }

private:
    std::vector<std::string> files;
    AndroidBuildSettings androidSettings;
    Engine::OrderedMap<std::string, std::string> versionGradleTags;

    REFLECT(GradleBuldSettings, Engine::Asset, files, androidSettings, versionGradleTags)
};

class AndroidGradleUtilities {
public:
    // Refers to the constant above so that SplitString and DependenciesGradleElements split at the
    // same character.
    static constexpr char GradleSeparator = GradleBuldSettings::GradleSeparator;
    // Both paths are relative to the content folder, which PutTextByTag puts in front.
    static constexpr std::string_view MainTemplateFilePath = "Plugins/Android/mainTemplate.gradle";
    static constexpr std::string_view BaseProjectTemplateFilePath = "Plugins/Android/baseProjectTemplate.gradle";

    /// The script that lines of this type go into.
    static std::string_view FilePathByTagType(AndroidGradleTagType type);
};

}  // namespace Modules::General
