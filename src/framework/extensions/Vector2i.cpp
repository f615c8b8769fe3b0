#include "framework/extensions/Vector2i.h"

#include "engine/base/Text.h"
#include "framework/extensions/StringExtension.h"

namespace Modules::General {

Vector2i::Vector2i(std::string_view text) {
    std::vector<std::string> parts = Engine::Split(text, ' ');
    std::erase(parts, "");
    if (parts.size() == 2) *this = {StringExtension::ParseInt(parts[0]), StringExtension::ParseInt(parts[1])};
}

}  // namespace Modules::General
