/*
 * Collects the parts of a host and passes them to a CommonAppHostAndroid. The container and the
 * aggregator are created when first needed and can be replaced only while unused, because whatever
 * was registered in the old one would be lost. Plug-ins are set up as soon as they are added, so a
 * replacement has to come before them.
 */
#include "host/apphost/CommonAppHostBuilder.h"

#include "host/apphost/CommonAppHostAndroid.h"

namespace Modules::Vessik {

/// A new container contains itself, under each of its three interfaces.
constexpr int BuiltInServices = 3;

[[noreturn]] static void ThrowInUse(const std::string& what) {
    throw Engine::InvalidOperationError("Failed to change a " + what +
                                        " implementation because current implementation is already in use. To avoid this issue you should "
                                        "call Set" +
                                        what + " on top before any other methods of IAppHostBuilder.");
}

Ioc::IServiceContainer& CommonAppHostBuilder::ServiceContainer() {
    if (!serviceContainer) serviceContainer = std::make_shared<Ioc::ServiceContainer>();
    return *serviceContainer;
}

IAppHostBuilder& CommonAppHostBuilder::SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> value) {
    // The getter creates a container if there is none, so the count is 3 for an untouched one. A
    // single registration makes it 4, and the replacement is refused.
    if (ServiceContainer().Count() != BuiltInServices) ThrowInUse("ServiceContainer");
    serviceContainer = std::move(value);
    return *this;
}

Ioc::IEventAggregator& CommonAppHostBuilder::EventAggregator() {
    if (!eventAggregator) eventAggregator = std::make_shared<Ioc::EventAggregator>();
    return *eventAggregator;
}

CommonAppHostBuilder& CommonAppHostBuilder::SetEventAggregator(std::shared_ptr<Ioc::IEventAggregator> aggregator) {
    // A single subscriber is enough to refuse, since it would never hear events from the new
    // aggregator.
    if (EventAggregator().SubscribersCount() != 0) ThrowInUse("EventAggregator");
    eventAggregator = std::move(aggregator);
    return *this;
}

IAppHostBuilder& CommonAppHostBuilder::AddAppLifecycleHandler(const AppLifecycleHandlerPtr& appLifecycleHandler) {
    if (appLifecycleHandler) appLifecycleDispatcher->Add(appLifecycleHandler);
    return *this;
}

IAppHostBuilder& CommonAppHostBuilder::AddPlugin(const AppHostPluginPtr& appHostPlugin) {
    if (!appHostPlugin) return *this;
    // Added before its Setup, which receives this builder and may itself add or look up plug-ins.
    plugins->AddPlugin(appHostPlugin);
    appHostPlugin->Setup(*this);
    return *this;
}

AppHostPtr CommonAppHostBuilder::Build() {
    // Called for their side effect: they create what nobody has requested yet, or what was set to
    // null, so the host gets no null pointers. The host shares these objects with the builder and
    // doesn't copy them, so handlers added to the builder later reach the same dispatcher.
    ServiceContainer();
    EventAggregator();
    return std::make_shared<CommonAppHostAndroid>(CommonAppHost::Parts{serviceContainer, eventAggregator, appLifecycleDispatcher, plugins});
}

}  // namespace Modules::Vessik
