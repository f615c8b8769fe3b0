#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// One line of extruded text in the game's font, readable from the front. Centred at x = 0, with its baseline at y = 0.
class Lettering : public MeshPart {
public:
    std::string text;
    float size = 1;  // of an em, in units
    float depth = 0.2f;
    float bevel = 0.02f;
    std::optional<Color> sideColor;  // defaults to the part's colour

protected:
    void BuildShell(MeshBuilder& builder) const override;

    REFLECT(Lettering, MeshPart, text, size, depth, bevel, sideColor)
};

}  // namespace Engine
