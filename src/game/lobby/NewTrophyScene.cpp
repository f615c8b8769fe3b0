#include "game/lobby/NewTrophyScene.h"

#include <algorithm>

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/NewTrophyScreen.h"
#include "game/fair/TrophiesService.h"
#include "game/lobby/LobbyRoomService.h"

namespace Mirovane {

static constexpr float TrophyDelay = 1;    // seconds to look at the room before the trophy appears
static constexpr float FlightTime = 1.5f;  // seconds, including the time to look at the trophy on the shelf

void NewTrophyScene::Enter() {
    // Skip the flight over the fun fair.
    ServicesHub& hub = ServicesHub::Instance();
    hub.PrefsService().SetInt(Hc::PrefsKeys::Lobby::FunFairLatestShowLevel, hub.PlayerDataService().CurrentLevel());
    LobbyScene::Enter();
}

void NewTrophyScene::OnDestroy() { Tweens::Kill(this); }

TrophyType NewTrophyScene::FindBestTrophy() {
    ITrophiesService& trophies = ServicesHub::Instance().Trophies();
    const auto& types = TrophyTypeExtension::AllTypesExceptNone();
    const TrophyType best = *std::max_element(
        types.begin(), types.end(), [&](TrophyType a, TrophyType b) { return trophies.GetLevelTrophy(a) < trophies.GetLevelTrophy(b); });
    if (trophies.GetLevelTrophy(best) == 0) trophies.IncrementLevelTrophy(best);
    return best;
}

void NewTrophyScene::Begin() {
    ServicesHub& hub = ServicesHub::Instance();
    Transform& room = hub.LobbyRoomService().ActiveRoom()->GetTransform();
    room.Find("Hero")->Owner().SetActive(false);  // hidden to show the shelf
    LobbyEvents& events = hub.GameEventService().LobbyEvents();
    // Only one shelf can exist at a time, and the fair has its own.
    Listen(events.RoomSetActive, this, [shelf = Ref(Instantiate(shelfPrefab.Get(), &room))](bool isActive) {
        if (!isActive) DestroyNow(shelf);
    });
    Listen(events.NewTrophyFlightStarted, this, [this] { Tweens::Sequence(this).Wait(FlightTime).Then([this] { ShowLobbyScreen(); }); });
    Tweens::Sequence(this).Wait(TrophyDelay).Then(&NewTrophyScene::ShowTrophy);
}

void NewTrophyScene::ShowTrophy() {
    ScreenBase* screen = ServicesHub::Instance().ScreenService().ShowScreen(ScreenType::NewTrophy);
    dynamic_cast<NewTrophyScreen&>(*screen).Initialize(FindBestTrophy());
}

}  // namespace Mirovane
