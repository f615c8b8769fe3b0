/*
 * Builds the object graph of the game's services and hands out references to them. Register fills
 * a container with factories, one for each interface, and creates no service itself. The first
 * request for an interface runs its factory, which asks the same container for the constructor
 * arguments and so builds the dependencies first. As all are singletons, services that name the
 * same interface share one object. The accessors at the end are thin wrappers around that lookup.
 */
#include "game/ServicesHub.h"

#include "engine/base/Statics.h"
#include "framework/ioc/ServiceContainer.h"
#include "game/ads/CountryRestrictionsService.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventServiceImpl.h"
#include "game/base/RateUsService.h"
#include "game/base/VibrationService.h"
#include "game/chests/ChestsService.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/FunFairVisualService.h"
#include "game/fair/TrophiesService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelExitService.h"
#include "game/levels/LevelService.h"
#include "game/lobby/LobbyFunFairService.h"
#include "game/lobby/LobbyRoomService.h"
#include "game/lobby/LobbyUnlockService.h"
#include "game/powermeter/PowerMeterService.h"
#include "game/reminders/LocalNotificationsService.h"
#include "game/result/ResultService.h"
#include "game/roulette/RouletteService.h"
#include "game/shooting/ShootingService.h"
#include "game/sound/SoundsServiceImpl.h"
#include "game/ua/IUaService.h"
#include "game/ua/UaService.h"

namespace Hc::Services {

using namespace Foundation::Ioc;
using Mirovane::UaServiceImpl;
using Mirovane::Services::Events::GameEventService;
using namespace ServiceDescriptorExtensions;

// Holds the only hub. The holder itself is allocated once and not freed, so no destructor runs for
// it at program exit and code in other static destructors can still reach the hub. Being local to
// the function, it is also ready whenever another static initializer calls in.
static std::unique_ptr<ServicesHub>& SharedHub() {
    static auto* hub = new std::unique_ptr<ServicesHub>();
    return *hub;
}
// Gives Statics a callback that destroys the hub together with its container. The next Instance()
// call then builds a new hub with nothing created yet, so a ServicesHub reference must not be kept
// across a reset.
static const Statics::Reset reset{[] { SharedHub() = nullptr; }};

ServicesHub& ServicesHub::Instance() {
    // Uses new because the constructor is private and std::make_unique can't call it. The
    // constructor only registers factories, so the hub is already stored here by the time a
    // service is built, and a service that calls Instance() while it is being created gets this
    // same hub.
    if (!SharedHub()) SharedHub().reset(new ServicesHub());
    return *SharedHub();
}

/// Registers a service whose constructor takes these other services, in this order.
template <class TImplementation, class TAbstraction, class... TDependencies>
static void Add(IServiceContainer& container) {
    // The factory captures nothing and works with the provider passed to it. The dependency types
    // must be listed in the order of the constructor's parameters, since they are passed on by
    // position.
    AddSingletonService<TImplementation, TAbstraction>(container, [](IServiceProvider& provider) -> ServicePtr {
        // The braces make the lookups run from left to right, which plain function arguments would
        // not guarantee. For RateUsServiceImpl, IPrefsService is looked up first, then
        // IPlayerDataService, whose own factory asks for IPrefsService again and gets the same
        // object.
        std::tuple<std::shared_ptr<TDependencies>...> dependencies{provider.GetService<TDependencies>()...};
        // The tuple's elements arrive as lvalues, so each is moved to hand its shared_ptr to the
        // constructor without another reference count change.
        return std::apply([](auto&... service) { return std::make_shared<TImplementation>(std::move(service)...); }, dependencies);
    });
}

// The order of these lines doesn't matter, because dependencies are looked up when a service is
// first requested. What matters is that they form no cycle: two services that take each other in
// their constructors could never be built. This is a free function on purpose of naming too:
// inside ServicesHub, a name such as ResultService would mean the accessor and not the class.
static void Register(IServiceContainer& container) {
    AddSingletonService<GameEventService, IGameEventService>(container);
    AddSingletonService<AssetServices, IAssetServices>(container);
    AddSingletonService<MotorTimeService, ITimeService>(container);
    AddSingletonService<CustomPrefStoreService, IPrefsService>(container);
    Add<VibrationService, IVibrationService, IPrefsService>(container);
    Add<PlayerDataServiceImpl, IPlayerDataService, IPrefsService, IGameEventService>(container);
    // ICurrencyService is registered further down, which works because this factory doesn't run
    // until IUaService is requested.
    Add<UaServiceImpl, IUaService, ITimeService, ICurrencyService>(container);
    // Written out by hand because the constructor takes only the Popups() part of the asset
    // services, which Add can't express. Adding a constructor parameter means changing this lambda
    // as well.
    AddSingletonService<ScreenServiceImpl, IScreenService>(container, [](IServiceProvider& provider) {
        const auto uaService = provider.GetService<IUaService>();
        return std::make_shared<ScreenServiceImpl>(uaService, provider.GetService<IAssetServices>()->Popups());
    });
    // Needs its own factory for the same reason as the screen service: it is given Level() and not
    // the whole of IAssetServices.
    AddSingletonService<LevelServiceImpl, ILevelService>(container, [](IServiceProvider& provider) {
        const auto playerData = provider.GetService<IPlayerDataService>();
        const auto uaService = provider.GetService<IUaService>();
        return std::make_shared<LevelServiceImpl>(playerData, uaService, provider.GetService<IAssetServices>()->Level());
    });
    Add<CurrencyServiceImpl, ICurrencyService, IPrefsService, IGameEventService>(container);
    Add<ResultService, IResultService, ILevelService, ICurrencyService, IGameEventService, IPlayerDataService, ITrophiesService>(container);
    Add<RateUsServiceImpl, IRateUsService, IPrefsService, IPlayerDataService>(container);
    Add<ShootingService, IShootingService, ILevelService, IGameEventService>(container);
    Add<LobbyRoomServiceImpl, ILobbyRoomService, IAssetServices, IPrefsService, IGameEventService, IPlayerDataService, ILobbyUnlockService,
        ILobbyFunFairService>(container);
    Add<LobbyUnlockServiceImpl, ILobbyUnlockService, IGameEventService, IPrefsService>(container);
    Add<TrophiesServiceImpl, ITrophiesService, IPrefsService>(container);
    Add<SoundsServiceImpl, ISoundsService, IPrefsService>(container);
    Add<InventoryService, IInventoryService, IPrefsService>(container);
    Add<ShopService, IShopService, IInventoryService, IPlayerDataService, ICurrencyService, IGameEventService, ITimeService, IPrefsService>(
        container);
    Add<ChestsServiceImpl, IChestsService, IPrefsService, IShopService>(container);
    Add<LobbyFunFairServiceImpl, ILobbyFunFairService, IAssetServices>(container);
    // The widest set of dependencies here. IShopService is needed three times, by this class, by
    // IChestsService and by IPowerMeterService, and all three get one object. The longest way down
    // leads through IFunFairVisualService, IScreenService, IUaService and ICurrencyService to
    // IPrefsService, so none of these may come to depend on ILevelExitService.
    Add<LevelExitServiceImpl, ILevelExitService, IGameEventService, ICurrencyService, IScreenService, IShopService, ILevelService,
        IChestsService, IFunFairVisualService, IPowerMeterService>(container);
    Add<FunFairUnlockServiceImpl, IFunFairUnlockService, IPrefsService, ICurrencyService, IGameEventService>(container);
    Add<FunFairVisualServiceImpl, IFunFairVisualService, IFunFairUnlockService, IAssetServices, IGameEventService, ILevelService,
        ITrophiesService, IScreenService>(container);
    Add<RouletteService, IRouletteService, IPlayerDataService, IGameEventService, IPrefsService>(container);
    Add<LocalNotificationServiceImpl, ILocalNotificationsService, IPlayerDataService, IRouletteService, ICurrencyService>(container);
    Add<PowerMeterService, IPowerMeterService, IShopService>(container);
    Add<FunFairDecorServiceImpl, IFunFairDecorService, IPrefsService, IGameEventService>(container);
    // Has to be a singleton: it keeps the test data made by one call for use in a later one.
    AddSingletonService<CountryRestrictionsService, ICountryRestrictionsService>(container);
}

ServicesHub::ServicesHub() : serviceContainer(std::make_unique<ServiceContainer>()) { Register(*serviceContainer); }
// Defined here, where ServiceContainer is a complete type. The header only declares that class,
// and std::unique_ptr can't delete an incomplete type.
ServicesHub::~ServicesHub() = default;

IServiceContainer& ServicesHub::Container() { return *serviceContainer; }

// The accessors below share this pattern. The pointer returned by the lookup is dropped at the end
// of the statement, so the reference stays valid only because the container keeps the singleton.
// The first call may build a whole chain of services.
IGameEventService& ServicesHub::GameEventService() { return *serviceContainer->GetRequiredService<IGameEventService>(); }
IAssetServices& ServicesHub::AssetServices() { return *serviceContainer->GetRequiredService<IAssetServices>(); }
ITimeService& ServicesHub::TimeService() { return *serviceContainer->GetRequiredService<ITimeService>(); }
IPrefsService& ServicesHub::PrefsService() { return *serviceContainer->GetRequiredService<IPrefsService>(); }
IVibrationService& ServicesHub::VibrationService() { return *serviceContainer->GetRequiredService<IVibrationService>(); }
IPlayerDataService& ServicesHub::PlayerDataService() { return *serviceContainer->GetRequiredService<IPlayerDataService>(); }
IUaService& ServicesHub::UaService() { return *serviceContainer->GetRequiredService<IUaService>(); }
IScreenService& ServicesHub::ScreenService() { return *serviceContainer->GetRequiredService<IScreenService>(); }
ILevelService& ServicesHub::LevelService() { return *serviceContainer->GetRequiredService<ILevelService>(); }
ICurrencyService& ServicesHub::CurrencyService() { return *serviceContainer->GetRequiredService<ICurrencyService>(); }
IResultService& ServicesHub::ResultService() { return *serviceContainer->GetRequiredService<IResultService>(); }
IRateUsService& ServicesHub::RateUs() { return *serviceContainer->GetRequiredService<IRateUsService>(); }
IShootingService& ServicesHub::ShootingService() { return *serviceContainer->GetRequiredService<IShootingService>(); }
ILobbyRoomService& ServicesHub::LobbyRoomService() { return *serviceContainer->GetRequiredService<ILobbyRoomService>(); }
ILobbyUnlockService& ServicesHub::LobbyUnlockService() { return *serviceContainer->GetRequiredService<ILobbyUnlockService>(); }
ITrophiesService& ServicesHub::Trophies() { return *serviceContainer->GetRequiredService<ITrophiesService>(); }
ISoundsService& ServicesHub::Sounds() { return *serviceContainer->GetRequiredService<ISoundsService>(); }
IInventoryService& ServicesHub::InventoryService() { return *serviceContainer->GetRequiredService<IInventoryService>(); }
IShopService& ServicesHub::ShopService() { return *serviceContainer->GetRequiredService<IShopService>(); }
IChestsService& ServicesHub::Chests() { return *serviceContainer->GetRequiredService<IChestsService>(); }
ILevelExitService& ServicesHub::LevelExitService() { return *serviceContainer->GetRequiredService<ILevelExitService>(); }
IFunFairUnlockService& ServicesHub::FunFairUnlockService() { return *serviceContainer->GetRequiredService<IFunFairUnlockService>(); }
IFunFairVisualService& ServicesHub::FunFairVisualService() { return *serviceContainer->GetRequiredService<IFunFairVisualService>(); }
IRouletteService& ServicesHub::RouletteService() { return *serviceContainer->GetRequiredService<IRouletteService>(); }
ILocalNotificationsService& ServicesHub::LocalNotificationsService() {
    return *serviceContainer->GetRequiredService<ILocalNotificationsService>();
}
IPowerMeterService& ServicesHub::PowerMeterService() { return *serviceContainer->GetRequiredService<IPowerMeterService>(); }
IFunFairDecorService& ServicesHub::FunFairDecor() { return *serviceContainer->GetRequiredService<IFunFairDecorService>(); }
ICountryRestrictionsService& ServicesHub::CountryRestrictions() {
    return *serviceContainer->GetRequiredService<ICountryRestrictionsService>();
}

}  // namespace Hc::Services
