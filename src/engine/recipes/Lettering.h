#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// Extruded text in the game's font, read from the front. Centred at x 0, with its baseline at y 0.
class Lettering : public MeshPart {
public:
    std::string text;
    float size = 1;  // of an em, in units
    float depth = 0.2f;
    float bevel = 0.02f;
    std::optional<Color> sideColor;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Lettering, MeshPart, text, size, depth, bevel, sideColor)
};

}  // namespace Engine
