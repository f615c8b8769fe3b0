/*
 * Looks up a colour by its exact, lower-case name and passes any other text to Color::Parse, whose
 * result is returned as it is.
 */
#include "engine/ui/Palette.h"

namespace Engine::Palette {

std::optional<Color> Find(std::string_view name) {
    static constexpr std::pair<std::string_view, Color> Names[] = {{"ink", Ink},   {"white", White}, {"touch", Touch},  {"gold", Gold},
                                                                   {"good", Good}, {"bad", Bad},     {"locked", Locked}};
    for (const auto& [each, color] : Names)
        if (each == name) return color;
    return Color::Parse(name);
}

}  // namespace Engine::Palette
