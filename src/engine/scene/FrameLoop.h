#pragma once
#include "engine/base/Delegate.h"

namespace Engine {

/// The places in a frame where facilities take their turn, in their order. The scene's own steps run
/// between them: starts after the physics, then updates, late updates after the tweens, destroys.
enum class FramePhase {
    Input,    // pointer, keys, user-interface events
    Physics,  // once for every physics step, after the components' physics steps
    Animators,
    Tweens,
    LateTweens,
    BeforeDestroys,
    Effects,  // particles, trails
    Sound,
    Layout,  // last, so that what is drawn is laid out
};

/// One frame of the game, from input to sound. Drawing is apart: a driven game draws only when a
/// picture is asked for.
class FrameLoop {
public:
    /// A facility adds itself by a static object in its own file.
    struct Part {
        Part(FramePhase phase, void (*run)());
    };

    static void Run(double realDelta);
    /// How far this frame lies on the way from the last physics step to the next, from 0 to 1.
    static float PhysicsProgress();

    /// While held, only input, layout, posted work and what belongs to the hold's owner go on.
    static void SetHeld(bool held);
    static bool IsHeld();
};

}  // namespace Engine
