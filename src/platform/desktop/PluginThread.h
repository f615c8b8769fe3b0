#pragma once
#include <functional>

#include "platform/bridge/JavaValue.h"

namespace Ostrakit {

using namespace Modules::General;

/// The thread from which the plug-in calls the game back, one call after another. On a driven clock each
/// frame waits for it first, so that a test runs the same every time.
class PluginThread {
public:
    static void Post(std::function<void()> work);
    /// Not before so many seconds have gone, which go on while the game is in the background.
    static void PostDelayed(double seconds, std::function<void()> work);
    /// Returns once the work, and all that was posted before it, has run.
    static void RunAndWait(std::function<void()> work);
    static bool IsCurrent();
};

/// A callback of the game in the plug-in's hands. None when the game gave none; calling it does nothing then.
template <class... A>
class Callback {
public:
    Callback() = default;
    explicit Callback(JavaProxyPtr proxy) : proxy(std::move(proxy)) {}
    explicit operator bool() const { return proxy != nullptr; }

    /// From the plug-in's thread, later.
    void operator()(A... arguments) const {
        if (proxy) PluginThread::Post([*this, values = JavaValues{std::move(arguments)...}] { proxy->OnCallback(values); });
    }
    /// For whoever is on that thread already.
    void CallNow(A... arguments) const {
        if (proxy) proxy->OnCallback({std::move(arguments)...});
    }

private:
    JavaProxyPtr proxy;
};

}  // namespace Ostrakit
