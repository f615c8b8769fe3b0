/*
 * Translates a tag type into the tag to search for and the template file to search in. Both
 * mappings have to agree with the templates: PutTextByTag leaves a file without the tag unchanged
 * and reports nothing.
 */
#include "framework/build/GradleBuldSettings.h"

#include "engine/base/Text.h"

namespace Modules::General {

std::vector<std::string> GradleBuldSettings::DependenciesGradleElements() {
    // Gives five elements, including the one that starts with "//".
    return Engine::Split(DEPENDENCIES_GRADLE_ELEMENTS, GradleSeparator);
}

Engine::OrderedMap<AndroidGradleTagType, std::string> GradleBuldSettings::TagsInfos() {
    return {
        {AndroidGradleTagType::Dependencies, AndroidGradleTagString::Dependencies},
        {AndroidGradleTagType::Repositories, AndroidGradleTagString::Repositories},
        {AndroidGradleTagType::PluginsAbove, AndroidGradleTagString::PluginsAbove},
        {AndroidGradleTagType::PluginsBelow, AndroidGradleTagString::PluginsBelow},
        {AndroidGradleTagType::BuildScriptDependencies, AndroidGradleTagString::BuildScriptDependencies},
        {AndroidGradleTagType::BuildScriptRepositories, AndroidGradleTagString::BuildScriptRepositories},
    };
}

std::string GradleBuldSettings::GetTagByType(AndroidGradleTagType type) {
    const auto tags = TagsInfos();
    // The map is local to this call, so the tag has to be returned as a copy.
    if (const std::string* tag = tags.Find(type)) return *tag;
    CustomDebug::LogError("Tag " + Engine::EnumName(type) + " not found");
    return {};
}

std::string_view AndroidGradleUtilities::FilePathByTagType(AndroidGradleTagType type) {
    switch (type) {
        case AndroidGradleTagType::Repositories:
        case AndroidGradleTagType::BuildScriptDependencies:
        case AndroidGradleTagType::BuildScriptRepositories:
            return BaseProjectTemplateFilePath;
        // Dependencies and both plugin types end up here. So would a newly added type, without a
        // compiler warning, so decide on its file when adding one.
        default:
            return MainTemplateFilePath;
    }
}

}  // namespace Modules::General
