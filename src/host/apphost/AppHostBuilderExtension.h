#pragma once
#include "host/apphost/IAppHost.h"

namespace Modules::Vessik {

/// The usual start of an application.
class AppHostBuilderExtension {
public:
    /// Ends when the application has been launched. What went wrong is in the log, and fails the task too.
    static Engine::Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder, const AppLifecycleHandlerPtr& appLifecycleHandler = nullptr);
    static Engine::Task<> ApplyMotorExceptionLogger(Engine::Task<> task);
};

}  // namespace Modules::Vessik
