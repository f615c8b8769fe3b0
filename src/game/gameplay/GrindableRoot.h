#pragma once
#include "game/core/Game.h"
#include "game/core/SkinTypes.h"

namespace Mirovane {

/// An object that is being ground, with all that turns and moves it.
class GrindableRoot final : public Component {
public:
    GrindableType Type() const { return type; }

private:
    GrindableType type = GrindableType::None;
    REFLECT(GrindableRoot, Component)
};

}  // namespace Mirovane
