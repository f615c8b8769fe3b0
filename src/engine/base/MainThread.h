#pragma once
#include "engine/base/Delegate.h"

namespace Engine {

/// The game's main thread, and how other threads post work to it.
class MainThread {
public:
    static bool IsCurrent();
    /// Runs the work on the main thread in one of the next frames, never within this call.
    static void Post(Action work);
    /// Like Post, after a delay in seconds of real time.
    static void PostLater(double seconds, Action work);
    /// Called by the frame loop: runs what was posted before this call, and delayed work that is due.
    static void RunPosted();
};

}  // namespace Engine
