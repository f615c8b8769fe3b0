/*
 * Gathers services, life-cycle handlers and plug-ins, and builds a host that shares ownership of
 * them. Methods that return the builder can be chained, but the two setters belong at the start of
 * the chain.
 */
#pragma once
#include "host/apphost/IAppHost.h"
#include "host/lifecycle/AppHostPluginsHub.h"

namespace Modules::Vessik {

class CommonAppHostBuilder : public IAppHostBuilder {
public:
    Ioc::IServiceContainer& ServiceContainer() override;
    IAppHostBuilder& SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> value) override;
    IAppHostBuilder& AddAppLifecycleHandler(const AppLifecycleHandlerPtr& appLifecycleHandler) override;
    IAppHostBuilder& AddPlugin(const AppHostPluginPtr& appHostPlugin) override;
    using IAppHostBuilder::GetPlugin;
    // The using-declaration above keeps the other overloads of the base visible, which this
    // override would otherwise hide.
    AppHostPluginPtr GetPlugin(std::type_index pluginType) const override { return plugins->GetPlugin(pluginType); }
    AppHostPtr Build() override;

    // Not part of IAppHostBuilder, so replacing the aggregator requires a reference to this class.
    Ioc::IEventAggregator& EventAggregator();
    /// Throws if the current one already has subscribers.
    CommonAppHostBuilder& SetEventAggregator(std::shared_ptr<Ioc::IEventAggregator> aggregator);

private:
    std::shared_ptr<Ioc::IServiceContainer> serviceContainer;  // created on demand, like the aggregator
    std::shared_ptr<Ioc::IEventAggregator> eventAggregator;
    // Unlike the two above, the dispatcher and the hub can't be replaced, so they exist from the
    // start and need no check before use.
    std::shared_ptr<AppLifecycleDispatcher> appLifecycleDispatcher = std::make_shared<AppLifecycleDispatcher>();
    std::shared_ptr<AppHostPluginsHub> plugins = std::make_shared<AppHostPluginsHub>();
};

}  // namespace Modules::Vessik
