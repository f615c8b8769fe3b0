#pragma once

namespace Ostrakit {

/// Which threads may speak with the plug-in: the main one, the plug-in's own, and whoever is attached.
class JavaMachine {
public:
    /// May be nested; the last detach counts.
    static void AttachCurrentThread();
    static void DetachCurrentThread();
    static bool IsCurrentThreadAttached();
};

}  // namespace Ostrakit
