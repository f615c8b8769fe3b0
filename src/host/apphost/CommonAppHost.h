#pragma once
#include "engine/base/Event.h"
#include "engine/base/Reflect.h"
#include "host/apphost/IAppHost.h"
#include "host/lifecycle/AppHostPluginsHub.h"

namespace Modules::Vessik {

class CommonAppHostBehaviour;

/// A host: configures and runs its plug-ins layer by layer, the deepest first, and then tells the handlers of the
/// application's life. It is paused until it has been launched, and once it has quit it stays so.
class CommonAppHost : public Engine::Object, public IAppHost, public std::enable_shared_from_this<CommonAppHost> {
public:
    struct Parts {
        std::shared_ptr<Ioc::IServiceContainer> serviceContainer;
        std::shared_ptr<Ioc::IEventAggregator> eventAggregator;
        std::shared_ptr<Vessik::AppLifecycleDispatcher> appLifecycleDispatcher;
        std::shared_ptr<AppHostPluginsHub> plugins;
    };

    // Raised after the handlers have been called; on the way down before them.
    Engine::Event<> AppLaunch, AppResume, AppPause, AppQuit;

    Ioc::IServiceContainer& ServiceContainer() override { return *parts.serviceContainer; }
    Ioc::IEventAggregator& EventAggregator() override { return *parts.eventAggregator; }
    IAppLifecycleDispatcher& AppLifecycleDispatcher() override { return *parts.appLifecycleDispatcher; }
    Storage::IStorageService& StorageService() override;
    Engine::Task<> RunAsync() override;

    void ProcessAppLaunch();
    void ProcessAppResume();
    /// Calls every handler; whatever failed comes out together at the end. The same holds for the quit.
    void ProcessAppPause();
    void ProcessAppQuit();

protected:
    /// Registers the host in its own container, under its class.
    CommonAppHost(const Engine::TypeInfo& type, Parts parts);

    /// The platform's own start, before all plug-ins.
    virtual Engine::Task<> RunAsyncImpl() = 0;
    virtual void OnAppLaunch() { AppLaunch.Raise(); }
    virtual void OnAppResume() { AppResume.Raise(); }
    virtual void OnAppPause() { AppPause.Raise(); }
    virtual void OnAppQuit() { AppQuit.Raise(); }

private:
    std::vector<std::exception_ptr> PauseAll();

    const Parts parts;
    Engine::Ref<CommonAppHostBehaviour> appHostBehaviour;
    std::shared_ptr<Storage::IStorageService> storageService;
    bool isLaunched = false;
    bool isPaused = true;

    REFLECT(CommonAppHost, Engine::Object)
};

}  // namespace Modules::Vessik
