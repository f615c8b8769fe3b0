#pragma once
#include "game/core/Game.h"
#include "game/gameplay/GrindableRoot.h"

namespace Mirovane {

/// The grinder's part of a level: brings the objects and lets the finger grind them.
class GrindingController final : public Component {
public:
    GrindableRoot* ActiveGrindable() const { return activeGrindable; }

private:
    Ref<GrindableRoot> activeGrindable;
    REFLECT(GrindingController, Component)
};

}  // namespace Mirovane
