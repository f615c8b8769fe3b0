#pragma once

namespace Engine {

/// Advances the game by one frame.
class FrameLoop {
public:
    /// Runs everything from input to sound; the .cpp file lists it in order. Rendering is separate, since a
    /// driven game only renders on request.
    static void Run(double realDelta);
    /// How far this frame is between the last physics step and the next, from 0 to 1.
    static float PhysicsProgress();

    /// While suspended, the game doesn't advance, as behind a test ad. Only input, user-interface events, hooks, posted
    /// work, destruction and layout continue.
    static void SetSuspended(bool suspended);
    static bool IsSuspended();

    /// Lets code above the engine run in every frame, after the engine's own input, also while suspended.
    /// Registered by a static object.
    struct Hook {
        explicit Hook(void (*run)());
    };
};

}  // namespace Engine
