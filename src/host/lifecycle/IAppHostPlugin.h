#pragma once
#include "engine/base/Task.h"
#include "host/lifecycle/AppHostLayer.h"

namespace Modules::Vessik {

class IAppHost;
class IAppHostBuilder;

/// A part of the application that the host starts. A host takes one of each class.
class IAppHostPlugin {
public:
    virtual ~IAppHostPlugin() = default;
    /// The same at all times.
    virtual AppHostLayer Layer() const = 0;
    /// Called when it is added to a builder.
    virtual void Setup(IAppHostBuilder& appHostBuilder) = 0;
    /// All plug-ins of a layer are configured before the first of them runs.
    virtual Engine::Task<> ConfigureAsync(IAppHost& appHost) = 0;
    virtual Engine::Task<> RunAsync(IAppHost& appHost) = 0;
};
using AppHostPluginPtr = std::shared_ptr<IAppHostPlugin>;

}  // namespace Modules::Vessik
