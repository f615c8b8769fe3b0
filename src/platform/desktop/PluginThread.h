#pragma once
#include <functional>

#include "platform/bridge/JavaValue.h"

namespace Ostrakit {

using namespace Modules::General;

/// The thread on which the plug-in calls back, one call at a time. On a driven clock every frame waits for it
/// first, so that tests are deterministic.
class PluginThread {
public:
    static void Post(std::function<void()> work);
    /// Runs it after that many seconds of real time, even if the game is paused or in the background.
    static void PostDelayed(double seconds, std::function<void()> work);
    /// Blocks until this and everything else that is due has run.
    static void RunAndWait(std::function<void()> work);
    static bool IsCurrent();
};

/// A callback of the game, as the plug-in sees it. Calling it is a no-op if the game passed null.
template <class... A>
class Callback {
public:
    Callback() = default;
    explicit Callback(JavaProxyPtr proxy) : proxy(std::move(proxy)) {}
    explicit operator bool() const { return proxy != nullptr; }

    /// Runs later on the plug-in's thread.
    void operator()(A... arguments) const {
        if (proxy) PluginThread::Post([*this, values = JavaValues{std::move(arguments)...}] { proxy->OnCallback(values); });
    }
    /// Runs immediately. For code already on that thread.
    void CallNow(A... arguments) const {
        if (proxy) proxy->OnCallback({std::move(arguments)...});
    }

private:
    JavaProxyPtr proxy;
};

}  // namespace Ostrakit
