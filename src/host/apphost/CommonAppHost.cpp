/*
 * Runs a host from its start to its end. RunAsync attaches it, creates the scene object that
 * forwards the program's events, starts the plug-ins and then launches. From there the Process
 * methods move it between the states, and each returns at once if the current state doesn't fit,
 * so repeated events are harmless. Launch and resume call the handlers forwards and then the
 * host's own event; pause and quit do the reverse.
 */
#include "host/apphost/CommonAppHost.h"

#include "host/apphost/AppHost.h"
#include "host/apphost/CommonAppHostBehaviour.h"
#include "host/storage/IStorageService.h"

namespace Modules::Vessik {

using namespace Engine;

// Lets the steps of pausing and quitting go on after a failure; ThrowAll reports the collected
// errors at the end.
static void Collect(std::vector<std::exception_ptr>& errors, const std::function<void()>& action) {
    try {
        action();
    } catch (...) {
        errors.push_back(std::current_exception());
    }
}

static void ThrowAll(std::vector<std::exception_ptr> errors) {
    if (!errors.empty()) throw Foundation::Ioc::AggregateError(std::move(errors));
}

CommonAppHost::CommonAppHost(const TypeInfo& type, Parts given) : parts(std::move(given)) {
    Ioc::CreateService(ServiceContainer(), type)
        .SetImplementationInstance(this)
        .BindTo<IAppHost>(Ioc::ServiceBindingOptions::Exclusive)
        .AsSingleton();
}

Storage::IStorageService& CommonAppHost::StorageService() {
    // Looked up at the first use and then kept, so a service registered later in its place isn't
    // noticed here.
    if (!storageService) storageService = ServiceContainer().GetRequiredService<Storage::IStorageService>();
    return *storageService;
}

Task<> CommonAppHost::RunAsync() {
    const auto self = shared_from_this();  // keeps the host alive if it is detached meanwhile
    // Comes first because it throws if another host is active; no scene object has been created by
    // then.
    AppHost::AttachAppHost(self);
    appHostBehaviour = SceneObject::Create("VessikAppHost")->AddComponent<CommonAppHostBehaviour>();
    appHostBehaviour->appHost = self;

    co_await RunAsyncImpl();
    // All plug-ins of a chunk are configured before the first of them runs, and a chunk is
    // finished before the next begins. With A and B in one chunk and C in the next, the order is:
    // configure A, configure B, run A, run B, configure C, run C.
    for (const AppHostPluginsHub::Chunk& chunk : parts.plugins->Chunks())
        for (const auto step : {&IAppHostPlugin::ConfigureAsync, &IAppHostPlugin::RunAsync})
            for (const AppHostPluginPtr& plugin : chunk.Plugins()) {
                co_await (*plugin.*step)(*this);
                // The host may have been detached or replaced during the wait. The remaining
                // plug-ins are then skipped, and it is never launched.
                if (AppHost::Instance() != self) throw CancelledError("The application host was detached before its launch");
            }
    ProcessAppLaunch();
}

void CommonAppHost::ProcessAppLaunch() {
    if (state != State::Stopped) return;
    state = State::Launching;
    parts.appLifecycleDispatcher->EnumerateForward([](IAppLifecycleHandler& each) { each.OnAppLaunch(); });
    OnAppLaunch();
    if (state != State::Launching) return;  // a handler has quit
    // Resuming requires the paused state, so the launch passes through it.
    state = State::Paused;
    ProcessAppResume();
}

void CommonAppHost::ProcessAppResume() {
    if (state != State::Paused) return;
    state = State::Running;
    parts.appLifecycleDispatcher->EnumerateForward([](IAppLifecycleHandler& each) { each.OnAppResume(); });
    OnAppResume();
}

std::vector<std::exception_ptr> CommonAppHost::PauseAll() {
    std::vector<std::exception_ptr> errors;
    if (state != State::Running) return errors;
    // Changed before the handlers are called, so a nested pause returns without calling them
    // twice.
    state = State::Paused;
    Collect(errors, [&] { OnAppPause(); });
    parts.appLifecycleDispatcher->EnumerateBackwardSafely([](IAppLifecycleHandler& each) { each.OnAppPause(); }, errors);
    return errors;
}

void CommonAppHost::ProcessAppPause() { ThrowAll(PauseAll()); }

void CommonAppHost::ProcessAppQuit() {
    if (state == State::Stopped) return;
    const auto self = shared_from_this();  // handlers may release the last other reference
    // Handlers of a running host are paused before they are told to quit. In any other state this
    // does nothing.
    std::vector<std::exception_ptr> errors = PauseAll();
    Collect(errors, [&] { OnAppQuit(); });
    parts.appLifecycleDispatcher->EnumerateBackwardSafely([](IAppLifecycleHandler& each) { each.OnAppQuit(); }, errors);
    // Must precede the destruction of the behaviour, whose OnDestroy calls this method again; that
    // call now returns at the top. The errors are thrown last, so a failing handler can't prevent
    // the clean-up.
    state = State::Stopped;
    AppHost::DetachAppHost(self);
    if (appHostBehaviour) Destroy(&appHostBehaviour->Owner());
    ThrowAll(std::move(errors));
}

}  // namespace Modules::Vessik
