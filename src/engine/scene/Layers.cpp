#include "engine/scene/Layers.h"

#include <utility>

namespace Engine::Layers {

static constexpr std::pair<std::string_view, int> names[] = {
    {"Default", Default}, {"IgnoreCasts", IgnoreCasts}, {"UI", UI}, {"LateGeometry", LateGeometry}};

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
