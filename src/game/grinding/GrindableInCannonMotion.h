#pragma once
#include "engine/tween/Tween.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Carries what was ground from the grinder into the cannon.
class GrindableInCannonMotion final : public Object {
public:
    /// The caller may add what comes after.
    TweenSequence Run();
    void Clear();
};

}  // namespace Mirovane
