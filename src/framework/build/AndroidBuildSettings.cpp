/*
 * Fills manifest entries with keys and collects lines for the Gradle scripts. SetKeysToManifest
 * gives the same list of keys to each manifest element, which formats its own text with them.
 */
#include "framework/build/AndroidBuildSettings.h"

#include <fmt/args.h>

#include "engine/base/Text.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

/// "12" gives "\u0031\u0032".
static std::string ConvertToUnicode(const std::string& value) {
    std::string result;
    for (const char digit : value) result += fmt::format(AndroidManifestElement::UNICODE_FORMAT, static_cast<int>(digit));
    return result;
}

void AndroidManifestElement::SetValues(const std::vector<std::string>& values) {
    if (values.empty()) return CustomDebug::Log("Values is null");
    fmt::dynamic_format_arg_store<fmt::format_context> filled;
    // Only values made up entirely of digits are escaped: "12" is, "a12" stays as it is.
    for (const std::string& value : values)
        filled.push_back(value.find_first_not_of("0123456789") == std::string::npos ? ConvertToUnicode(value) : value);
    try {
        // The format string itself is kept, so the element can be filled again with other keys.
        // Surplus values are ignored, but "{0}-{1}" with a single value throws.
        content = fmt::vformat(contentFormat, filled);
    } catch (const fmt::format_error& error) {
        throw Engine::FormatError("\"" + contentFormat + "\" cannot be filled: " + error.what());
    }
}

void AndroidBuildSettings::SetKeysToManifest(const std::vector<std::string>& keys) {
    for (AndroidManifestElement& element : androidManifestElements) element.SetValues(keys);
}

void AndroidBuildSettings::AddGradleElements(AndroidGradleTagType tagType, const std::vector<std::string>& lines) {
    // Appends without looking for duplicates; call Reset first to start a new list.
    for (const std::string& line : lines) androidGradleElements.emplace_back(tagType, line);
}

}  // namespace Modules::General
