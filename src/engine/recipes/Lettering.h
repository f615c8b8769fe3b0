#pragma once
#include <optional>

#include "engine/recipes/MeshPart.h"

namespace Engine {

/// A word in the game's letters, thick along z and read from the front; its middle at x 0, its line at y 0.
class Lettering : public MeshPart {
public:
    std::string text;
    float size = 1;  // of an em
    float depth = 0.2f;
    float bevel = 0.02f;
    std::optional<Color> sideColor;

protected:
    void Make(MeshBuilder& builder) const override;

    REFLECT(Lettering, MeshPart, text, size, depth, bevel, sideColor)
};

}  // namespace Engine
