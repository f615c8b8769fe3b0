#pragma once
#include "host/apphost/IAppHost.h"

namespace Modules::Vessik {

/// The standard way to start an application.
class AppHostBuilderExtension {
public:
    /// Finishes when the application has been launched. Errors are logged, and also fail the task.
    static Engine::Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder, const AppLifecycleHandlerPtr& appLifecycleHandler = nullptr);
    static Engine::Task<> ApplyMotorExceptionLogger(Engine::Task<> task);
};

}  // namespace Modules::Vessik
