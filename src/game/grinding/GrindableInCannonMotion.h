#pragma once
#include "engine/tween/Tween.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Moves the finished grindable from the grinder into the cannon.
class GrindableInCannonMotion final : public Object {
public:
    /// Callers may append to the sequence.
    TweenSequence Run();
    void Clear();
};

}  // namespace Mirovane
