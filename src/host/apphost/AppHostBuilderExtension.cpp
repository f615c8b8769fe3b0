/*
 * Builds a host, starts it, and wraps the task of the start in another one that logs the outcome
 * before it passes it on.
 */
#include "host/apphost/AppHostBuilderExtension.h"

#include <functional>
#include <thread>

#include "engine/base/Log.h"

namespace Modules::Vessik {

using namespace Engine;

Task<> AppHostBuilderExtension::BuildAndRunAsync(IAppHostBuilder& appHostBuilder, const AppLifecycleHandlerPtr& appLifecycleHandler) {
    // The handler may be null, as it is by default; the common builder then ignores it.
    appHostBuilder.AddAppLifecycleHandler(appLifecycleHandler);
    return ApplyMotorExceptionLogger(appHostBuilder.Build()->RunAsync());
}

Task<> AppHostBuilderExtension::ApplyMotorExceptionLogger(Task<> task) {
    const TaskSource<> source;
    // The lambda holds its own copy of the source, which completes the task returned below, so
    // both remain available after this method has returned.
    task.Then([task, source] {
        Log::Info("Thread Id = {}", std::hash<std::thread::id>()(std::this_thread::get_id()));
        try {
            task.Result();
            source.SetResult();
        } catch (...) {
            // RunAsync ends this way if the host is detached during its start. That is a
            // deliberate stop, so it is logged as a warning and not as an error, but the caller's
            // task still fails.
            if (task.Status() == TaskStatus::Cancelled) Log::Warning("The start of the application host was cancelled");
            else LogCurrentException("The application host");
            source.SetError(std::current_exception());
            source.GetTask().Exception();  // already logged
        }
    });
    return source.GetTask();
}

}  // namespace Modules::Vessik
