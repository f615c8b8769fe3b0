#pragma once

namespace Engine {

/// Runs one frame, from input to sound; the .cpp file lists everything in order. Rendering is separate: a
/// driven game only renders on request.
class FrameLoop {
public:
    static void Run(double realDelta);
    /// How far this frame is between the last physics step and the next, from 0 to 1.
    static float PhysicsProgress();

    /// While held, everything stops except input, layout, posted work and whatever belongs to the hold's owner.
    static void SetHeld(bool held);
    static bool IsHeld();

    /// For code above the engine, like the phone layer: called after the engine's own input, also during a
    /// hold. Registered by a static object.
    struct Hook {
        explicit Hook(void (*run)());
    };
};

}  // namespace Engine
