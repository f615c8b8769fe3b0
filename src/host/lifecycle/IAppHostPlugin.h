#pragma once
#include "engine/base/Task.h"
#include "host/lifecycle/AppHostLayer.h"

namespace Modules::Vessik {

class IAppHost;
class IAppHostBuilder;

/// A part of the application started by the host; at most one per class.
class IAppHostPlugin {
public:
    virtual ~IAppHostPlugin() = default;
    /// Must never change.
    virtual AppHostLayer Layer() const = 0;
    /// Called when the plug-in is added to a builder.
    virtual void Setup(IAppHostBuilder& appHostBuilder) = 0;
    /// All plug-ins of a layer are configured before any of them runs.
    virtual Engine::Task<> ConfigureAsync(IAppHost& appHost) = 0;
    virtual Engine::Task<> RunAsync(IAppHost& appHost) = 0;
};
using AppHostPluginPtr = std::shared_ptr<IAppHostPlugin>;

}  // namespace Modules::Vessik
