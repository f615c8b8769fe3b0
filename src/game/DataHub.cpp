/*
 * Gives access to the settings assets through one shared hub. The generated accessors build a path
 * from their name and go through Load, which falls back to a default-constructed object. The lobby
 * data takes another way: it is set from outside and replaced by an empty object while there is
 * none.
 */
#include "game/DataHub.h"

#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"
#include "game/camera/CameraData.h"
#include "game/chests/ChestsData.h"
#include "game/fair/FunFairData.h"
#include "game/grinding/GrindablesData.h"
#include "game/gui/GuiData.h"
#include "game/judges/JudgesData.h"
#include "game/levels/LevelsData.h"
#include "game/lobby/LobbyData.h"
#include "game/powermeter/PowerMeterData.h"
#include "game/roulette/RouletteData.h"
#include "game/shooting/ShootingGalleryData.h"
#include "game/shop/MetaShopData.h"
#include "game/shop/ShopData.h"
#include "game/targets/TargetsData.h"

namespace Mirovane::Data {

template <class T>
static T* Load(const char* path) {
    if (T* data = Resources::Load<T>(path)) return data;
    // One object per type T, created at the first failed load and never deleted, so the pointer
    // stays valid until the process ends. Later failures share it, but each call tries the asset
    // again first.
    static T& defaults = *new T();
    return &defaults;
}

/// Every settings asset is at "Data/Name/Data_Name"; the resource cache keeps loaded ones.
#define SETTINGS_ASSET(Name) \
    Name##Data* DataHub::Name() const { return Load<Name##Data>("Data/" #Name "/Data_" #Name); }

// Grindables, for example, becomes a method that loads a GrindablesData from
// "Data/Grindables/Data_Grindables".
SETTINGS_ASSET(Grindables)
SETTINGS_ASSET(Judges)
SETTINGS_ASSET(ShootingGallery)
SETTINGS_ASSET(Camera)
SETTINGS_ASSET(Levels)
SETTINGS_ASSET(Shop)
SETTINGS_ASSET(Gui)
SETTINGS_ASSET(Targets)
SETTINGS_ASSET(Chests)
SETTINGS_ASSET(FunFair)
SETTINGS_ASSET(MetaShop)
SETTINGS_ASSET(Roulette)
SETTINGS_ASSET(PowerMeter)
#undef SETTINGS_ASSET

DataHub& DataHub::Instance() {
    static DataHub hub;
    return hub;
}

// Not owned. Whoever sets it must clear it with SetLobby(nullptr) before the object goes away,
// which brings back the empty data.
static ILobbyData* lobbyData = nullptr;
static const Statics::Reset reset{[] { lobbyData = nullptr; }};

ILobbyData* DataHub::Lobby() const {
    static LobbyDataMock empty;
    return lobbyData ? lobbyData : &empty;
}
void DataHub::SetLobby(ILobbyData* data) { lobbyData = data; }

}  // namespace Mirovane::Data
