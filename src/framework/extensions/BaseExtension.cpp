/*
 * Turns dotted text into a Version and throws a different error for a wrong number of parts, a
 * part that isn't an integer and a negative one.
 */
#include "framework/extensions/BaseExtension.h"

#include "engine/base/Text.h"

namespace Modules::General {

Version BaseExtension::ToVersion(std::string_view text) {
    const std::vector<std::string> parts = Engine::Split(text, '.');
    if (parts.size() < 2 || parts.size() > 4) throw Engine::ArgumentError("A version has two to four numbers", "text");
    Version version;
    // In the order of the parts: "1.2.3" sets major 1, minor 2 and build 3, while revision stays
    // as in a new Version.
    int* const numbers[] = {&version.major, &version.minor, &version.build, &version.revision};
    for (size_t i = 0; i < parts.size(); ++i) {
        const std::optional<int> number = Engine::ParseInt(parts[i]);
        if (!number) throw Engine::FormatError("\"" + parts[i] + "\" is not part of a version");
        if (*number < 0) throw Engine::ArgumentOutOfRangeError("text", "Version numbers must not be negative");
        *numbers[i] = *number;
    }
    return version;
}

}  // namespace Modules::General
