#pragma once
#include "engine/base/Event.h"
#include "engine/base/Reflect.h"
#include "host/apphost/IAppHost.h"
#include "host/lifecycle/AppHostPluginsHub.h"

namespace Modules::Vessik {

class CommonAppHostBehaviour;

/// Configures and starts its plug-ins layer by layer, innermost first, and then notifies the handlers of life-cycle
/// changes. It counts as paused before it is launched and after it has quit.
class CommonAppHost : public Engine::Object, public IAppHost, public std::enable_shared_from_this<CommonAppHost> {
public:
    struct Parts {
        std::shared_ptr<Ioc::IServiceContainer> serviceContainer;
        std::shared_ptr<Ioc::IEventAggregator> eventAggregator;
        std::shared_ptr<Vessik::AppLifecycleDispatcher> appLifecycleDispatcher;
        std::shared_ptr<AppHostPluginsHub> plugins;
    };

    // AppLaunch and AppResume are raised after the handlers are called, AppPause and AppQuit before.
    Engine::Event<> AppLaunch, AppResume, AppPause, AppQuit;

    Ioc::IServiceContainer& ServiceContainer() override { return *parts.serviceContainer; }
    Ioc::IEventAggregator& EventAggregator() override { return *parts.eventAggregator; }
    IAppLifecycleDispatcher& AppLifecycleDispatcher() override { return *parts.appLifecycleDispatcher; }
    Storage::IStorageService& StorageService() override;
    Engine::Task<> RunAsync() override;

    void ProcessAppLaunch();
    void ProcessAppResume();
    /// Calls all handlers, then throws their errors together. Quitting works the same way.
    void ProcessAppPause();
    void ProcessAppQuit();

protected:
    /// Registers the host in its own container, under its class.
    CommonAppHost(const Engine::TypeInfo& type, Parts parts);

    /// Platform-specific start, before any plug-ins.
    virtual Engine::Task<> RunAsyncImpl() = 0;
    virtual void OnAppLaunch() { AppLaunch.Raise(); }
    virtual void OnAppResume() { AppResume.Raise(); }
    virtual void OnAppPause() { AppPause.Raise(); }
    virtual void OnAppQuit() { AppQuit.Raise(); }

private:
    enum class State { Stopped, Launching, Paused, Running };

    std::vector<std::exception_ptr> PauseAll();

    const Parts parts;
    Engine::Ref<CommonAppHostBehaviour> appHostBehaviour;
    std::shared_ptr<Storage::IStorageService> storageService;
    State state = State::Stopped;  // stays Launching if a handler fails, since those after it were never launched

    REFLECT(CommonAppHost, Engine::Object)
};

}  // namespace Modules::Vessik
