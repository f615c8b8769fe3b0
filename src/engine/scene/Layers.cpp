/*
 * Translates between layer names and numbers: the fixed layers come from a table, the sorting
 * layers from a list whose index is the number and which ByName extends on demand.
 */
#include "engine/scene/Layers.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/base/Statics.h"

namespace Engine::Layers {

static constexpr std::pair<std::string_view, int> names[] = {{"Default", Default}, {"IgnoreCasts", IgnoreCasts},   {"UI", UI},
                                                             {"Popups", Popups},   {"LateGeometry", LateGeometry}, {"Overlay", Overlay}};

int ByName(std::string_view name) {
    for (const auto& [each, layer] : names)
        if (each == name) return layer;
    return -1;
}

std::string_view NameOf(int layer) {
    for (const auto& [name, each] : names)
        if (each == layer) return name;
    return {};
}

}  // namespace Engine::Layers

namespace Engine::SortingLayers {

static std::vector<std::string>& All() {
    static auto* all = new std::vector<std::string>{""};
    return *all;
}
// Keeps only entry 0, so numbers handed out earlier become unknown.
static const Statics::Reset reset{[] { All().resize(1); }};

int ByName(std::string_view name) {
    const auto found = std::find(All().begin(), All().end(), name);
    if (found != All().end()) return static_cast<int>(found - All().begin());
    // The first new name gets 1, the next 2; asking again for the first returns 1.
    All().emplace_back(name);
    return static_cast<int>(All().size()) - 1;
}

// The reference holds only until ByName adds a name, as the list may move.
const std::string& NameOf(int layer) { return All()[layer > 0 && layer < static_cast<int>(All().size()) ? static_cast<size_t>(layer) : 0]; }

}  // namespace Engine::SortingLayers
