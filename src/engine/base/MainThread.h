#pragma once
#include "engine/base/Delegate.h"

namespace Engine {

/// The thread that the game runs on, and the way back to it.
class MainThread {
public:
    static bool IsCurrent();
    /// Runs the work on the main thread in one of its next frames, never inside this call.
    static void Post(Action work);
    /// The same, once so many seconds have gone by on the real clock.
    static void PostLater(double seconds, Action work);
    /// For the frame loop: runs what was posted before this call, and what is due.
    static void RunPosted();
};

}  // namespace Engine
