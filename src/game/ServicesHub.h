/*
 * Declares one place from which game code reaches its services by interface. The interfaces are
 * only forward-declared, so including this header doesn't pull in every service; a caller that
 * uses one must include that interface's own header. Behind the accessors stands a single
 * container, owned by the hub, which also supplies the services with each other.
 */
#pragma once
#include <memory>

#include "game/base/GameEventService.h"

namespace Foundation::Ioc {
class IServiceContainer;
class ServiceContainer;
}  // namespace Foundation::Ioc
namespace Mirovane {
// Belongs to Mirovane and is brought in by a using declaration below. Declaring it inside
// Hc::Services like the others would create a different, unrelated type.
class IUaService;
}

namespace Hc::Services {

using Mirovane::IUaService;
using Mirovane::Services::Events::IGameEventService;
class IAssetServices;
class IChestsService;
class ICountryRestrictionsService;
class ICurrencyService;
class IFunFairDecorService;
class IFunFairUnlockService;
class IFunFairVisualService;
class IInventoryService;
class ILevelExitService;
class ILevelService;
// Has no accessor in ServicesHub: LobbyRoomService receives it as a dependency, and other code can
// get it through Container().
class ILobbyFunFairService;
class ILobbyRoomService;
class ILobbyUnlockService;
class ILocalNotificationsService;
class IPlayerDataService;
class IPowerMeterService;
class IPrefsService;
class IRateUsService;
class IResultService;
class IRouletteService;
class IScreenService;
class IShootingService;
class IShopService;
class ISoundsService;
class ITimeService;
class ITrophiesService;
class IVibrationService;

/// Access to the game's own services. Each is created on first use, together with its dependencies, and lives
/// as long as the program. The framework's services are in Modules::General::Services.
class ServicesHub {
public:
    // Creates the hub on the first call, so the result is a reference and needs no null check.
    static ServicesHub& Instance();
    ~ServicesHub();

    IGameEventService& GameEventService();
    IAssetServices& AssetServices();
    ITimeService& TimeService();
    IPrefsService& PrefsService();
    IVibrationService& VibrationService();
    IPlayerDataService& PlayerDataService();
    IUaService& UaService();
    IScreenService& ScreenService();
    ILevelService& LevelService();
    ICurrencyService& CurrencyService();
    IResultService& ResultService();
    IRateUsService& RateUs();
    IShootingService& ShootingService();
    ILobbyRoomService& LobbyRoomService();
    ILobbyUnlockService& LobbyUnlockService();
    ITrophiesService& Trophies();
    ISoundsService& Sounds();
    IInventoryService& InventoryService();
    IShopService& ShopService();
    IChestsService& Chests();
    ILevelExitService& LevelExitService();
    IFunFairUnlockService& FunFairUnlockService();
    IFunFairVisualService& FunFairVisualService();
    IRouletteService& RouletteService();
    ILocalNotificationsService& LocalNotificationsService();
    IPowerMeterService& PowerMeterService();
    IFunFairDecorService& FunFairDecor();
    ICountryRestrictionsService& CountryRestrictions();

    /// For replacing a service: the one registered last is used.
    Foundation::Ioc::IServiceContainer& Container();

private:
    // Private, so that Instance() is the only way to get a hub and two containers with separate
    // singletons can't exist side by side.
    ServicesHub();

    // Owns the container. Declared with the concrete class, while Container() exposes only its
    // interface.
    std::unique_ptr<Foundation::Ioc::ServiceContainer> serviceContainer;
};

}  // namespace Hc::Services
