#pragma once

namespace Engine {

/// One frame of the game, from input to sound: its .cpp file lists all that happens in it. Drawing is apart: a
/// driven game draws only when a picture is asked for.
class FrameLoop {
public:
    static void Run(double realDelta);
    /// How far this frame lies on the way from the last physics step to the next, from 0 to 1.
    static float PhysicsProgress();

    /// While held, only input, layout, posted work and what belongs to the hold's owner go on.
    static void SetHeld(bool held);
    static bool IsHeld();

    /// For what stands above the engine, like the phone: takes a turn after the engine's own input, also in a
    /// hold. A static object in the file of whoever needs it.
    struct Guest {
        explicit Guest(void (*run)());
    };
};

}  // namespace Engine
