/*
 * Inserts lines at tags in build scripts, and finds methods and properties of an object by name
 * through its type information. AddGradleElements gets the tag and the file for an element's type,
 * then PutTextByTag reads that file, inserts the text and writes it back.
 */
#include "framework/build/AndroidSettingUtils.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "framework/build/GradleBuldSettings.h"

namespace Modules::General {

using namespace Engine;

std::vector<std::string> AndroidSettingUtils::SplitString(std::string_view text) {
    return Split(text, AndroidGradleUtilities::GradleSeparator);
}

bool AndroidSettingUtils::IsArraysEquals(const std::vector<std::string>* a, const std::vector<std::string>* b) {
    // If either pointer is null the pointers themselves are compared, which is true only when both
    // are.
    return a && b ? *a == *b : a == b;
}

const Method* AndroidSettingUtils::GetMethod(const Object& object, std::string_view name) {
    // Returns the first method with this name; parameters play no part in the choice.
    for (const Method& method : TypeOfObject(object).methods)
        if (method.name == name) return &method;
    return nullptr;
}

const Member* AndroidSettingUtils::GetProperty(const Object& object, std::string_view name) {
    const Member* member = TypeOfObject(object).FindMember(nullptr, name).member;
    // A member backed by a field doesn't count as a property, so the name of a plain field gives
    // null.
    return member && !member->field ? member : nullptr;
}

Any AndroidSettingUtils::CallMethod(Object& object, std::string_view name, const std::vector<Any>& parameters) {
    if (const Method* method = GetMethod(object, name)) return method->Call(TypeOfObject(object).fromObject(&object), parameters);
    CustomDebug::LogError("Couldn't found method " + std::string(name));
    return {};
}

void AndroidSettingUtils::AddGradleElements(const std::vector<AndroidGradleElement>& elements) {
    for (const AndroidGradleElement& element : elements) {
        const std::string tag = GradleBuldSettings::GetTagByType(element.type);
        // GetTagByType returns an empty tag for an unknown type. It must not get any further,
        // because an empty string is found in any script.
        if (!tag.empty()) PutTextByTag(tag, Trim(element.additionalText), AndroidGradleUtilities::FilePathByTagType(element.type));
    }
}

void AndroidSettingUtils::PutTextByTag(std::string_view tag, std::string_view text, std::string_view file) {
    const Files::Path path = Files::ContentFolder() / file;
    const std::optional<std::string> script = Files::ReadText(path);
    if (!script) throw IoError("There is no file " + path.string());
    // The text is searched for as a plain substring, so running the build step again doesn't
    // insert it twice. Empty text counts as present and leaves the file untouched.
    if (script->find(tag) == std::string::npos || script->find(text) != std::string::npos) return;
    // The tag is put back below the text so that the next insertion finds it. Inserting A and then
    // B gives A, B and the tag, in this order.
    Files::WriteText(path, ReplaceAll(*script, tag, fmt::format("{}\n{}", text, tag)));
}

std::vector<Files::Path> AndroidSettingUtils::GetAllFilesInDirectory(const Files::Path& directory, std::string_view mask) {
    std::vector<Files::Path> files = Files::FindFiles(directory, mask);
    // Relative to the directory, "a/b.txt" has a parent path and "b.txt" has none. The stable
    // partition keeps the order within both groups.
    const auto isInSubfolder = [&](const Files::Path& file) { return file.lexically_relative(directory).has_parent_path(); };
    std::stable_partition(files.begin(), files.end(), isInSubfolder);
    return files;
}

}  // namespace Modules::General
