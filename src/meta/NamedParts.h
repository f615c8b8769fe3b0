#pragma once
#include <algorithm>
#include <cctype>

#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// Finds objects below `root`, itself included, whose name ends with the suffix, ignoring case.
inline std::vector<Transform*> FindParts(const Transform& root, std::string_view suffix, bool withInactive) {
    std::vector<Transform*> parts = root.GetComponentsInChildren<Transform>(withInactive);
    std::erase_if(parts, [&](const Transform* part) {
        const std::string& name = part->Owner().Name();
        return name.size() < suffix.size() ||
               !std::equal(suffix.begin(), suffix.end(), name.end() - static_cast<std::ptrdiff_t>(suffix.size()),
                           [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); });
    });
    return parts;
}

/// Sorts by a number obtained from each element, smallest first.
template <class Number>
void SortBy(std::vector<Transform*>& parts, Number number) {
    std::stable_sort(parts.begin(), parts.end(), [&](const Transform* a, const Transform* b) { return number(*a) < number(*b); });
}

}  // namespace Modules::Meta
