#pragma once

namespace Ostrakit {

/// Tracks which threads may call the plug-in: the main thread, the plug-in's own, and attached ones.
class JavaMachine {
public:
    /// Can be nested; the last detach takes effect.
    static void AttachCurrentThread();
    static void DetachCurrentThread();
    static bool IsCurrentThreadAttached();
};

}  // namespace Ostrakit
