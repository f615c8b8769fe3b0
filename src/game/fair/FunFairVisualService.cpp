/*
 * Opens the fun fair either for a show of something new or for free look, and closes it again.
 * startMode records which of the two is running: it blocks a second start and tells Exit where to
 * go. A show is picked by the TryShow methods, then hands over to free look until the player
 * continues. Exit ends the mode but leaves the scene active, so another show can follow directly;
 * HideFunFair deactivates it. The scene is created on first use and then reused.
 */
#include "game/fair/FunFairVisualService.h"

#include "engine/scene/Scene.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/FunFairCameraController.h"
#include "game/fair/FunFairController.h"
#include "game/fair/FunFairData.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/TrophySequenceSteps.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/sound/SoundCues.h"
#include "meta/FreeLookTutorial.h"

namespace Hc::Services {

using namespace Mirovane;
using namespace Mirovane::FunFair;
using namespace Modules::Meta;

// shows takes its events from the gameEventService member, because the events parameter has been
// moved from by then. This relies on gameEventService being declared before shows in the class.
FunFairVisualServiceImpl::FunFairVisualServiceImpl(std::shared_ptr<IFunFairUnlockService> unlock, std::shared_ptr<IAssetServices> assets,
                                                   std::shared_ptr<IGameEventService> events, std::shared_ptr<ILevelService> levels,
                                                   std::shared_ptr<ITrophiesService> trophies, std::shared_ptr<IScreenService> screens)
    : funFairUnlockService(std::move(unlock)),
      assetServices(std::move(assets)),
      gameEventService(std::move(events)),
      levelService(std::move(levels)),
      trophiesService(std::move(trophies)),
      screenService(std::move(screens)),
      funFairData(*Data::DataHub::Instance().FunFair()),
      shows(gameEventService->FunFairEvents(), {this, &FunFairVisualServiceImpl::RunFreeLookAndWaitForContinue},
            {{this, &FunFairVisualServiceImpl::TryShowNewTrophy},
             {this, &FunFairVisualServiceImpl::TryShowNewItem},
             {this, &FunFairVisualServiceImpl::TryShowNewLocation}}) {}

// ---- the scene

FunFairController& FunFairVisualServiceImpl::Scene() {
    if (activeFunFair) return *activeFunFair;
    activeFunFair = assetServices->FunFair().InstantiateFunFair(GameManager::Instance()->GameRoot());
    // Applied only at creation; later calls return the existing scene as it is.
    activeFunFair->ShowStoredState();
    SceneObject& root = activeFunFair->Owner();
    root.SetActive(false);  // before the components are added, so that the music doesn't start yet
    root.AddComponent<FunFairCameraController>();
    root.AddComponent<FunFairFreeLookCameraController>();
    root.AddComponent<FunFairSoundsController>();
    root.AddComponent<FreeLookTutorial>();
    return *activeFunFair;
}

bool FunFairVisualServiceImpl::IsActive() const { return activeFunFair && activeFunFair->Owner().IsActive(); }

// ---- shows

bool FunFairVisualServiceImpl::TryShowUnlock() {
    if (startMode != FunFairMode::None) throw InvalidOperationError("The fun fair is busy");
    // Read before TryBegin, so that ShowFunFair depends on the state before the show, even if
    // starting it activates the scene. It is true when one show follows another without
    // HideFunFair in between.
    const bool wasActive = IsActive();
    if (!shows.TryBegin()) return false;
    if (!wasActive) gameEventService->FunFairEvents().ShowFunFair();
    // Set only once a show has begun, so an attempt with nothing due leaves the mode at None and
    // can be repeated.
    startMode = FunFairMode::NewUnlock;
    screenService->ShowScreen(ScreenType::FunFair);
    return true;
}

bool FunFairVisualServiceImpl::TryShowNewTrophy() {
    const std::vector<TrophyType>& types = TrophyTypeExtension::AllTypesExceptNone();
    // A trophy is new while its earned level is above the one in the lobby: 2 against 1 is new, 2
    // against 2 isn't.
    const auto isNew = [this](TrophyType type) {
        return trophiesService->GetLevelTrophy(type) > trophiesService->GetLevelTrophyInLobby(type);
    };
    // Only the first such type is shown; others stay due for a later call.
    const auto type = std::find_if(types.begin(), types.end(), isNew);
    if (type == types.end()) return false;
    FunFairController& park = Scene();
    Trophies::TrophyRoots& shelf = *Trophies::TrophyRoots::Instance();
    shows.ShowTrophy(park, funFairData.TrophiesLocationId(), *shelf.GetCameraAnchor(*type),
                     std::make_unique<PlaceNewTrophySequenceStep>(*trophiesService, gameEventService->FunFairEvents(), shelf, *type),
                     std::make_unique<TrophyUnlockPanelSequenceStep>(*type));
    return true;
}

bool FunFairVisualServiceImpl::TryShowNewItem() {
    const Data::ItemData* item = funFairUnlockService->GetNextUnlockItemData();
    // Scene is called only when there is something to show, so a check that finds nothing doesn't
    // create the fair.
    if (item) shows.ShowItem(Scene(), item->Id());
    return item;
}

// Earlier levels may be due as well: if the game was closed during a result, the player missed that show.
bool FunFairVisualServiceImpl::TryShowNewLocation() {
    // With current level 4 and 10 levels in total, levels 1 to 5 are checked; with only 4 in
    // total, the range stops at 4.
    const int next = ServicesHub::Instance().PlayerDataService().CurrentLevel() + 1;
    for (int number = 1; number <= std::min(next, levelService->LevelGroups().GetLevelsCount()); ++number) {
        const Data::ILevelData* data = levelService->GetLevelInfo(number).LevelData();
        if (!data) continue;  // it can't be loaded, and is replaced by another level
        const std::optional<std::string> id = funFairData.GetLocationIdOpenedWithEnvironment(data->CommonLevelData().GetEnvironmentType());
        // Skips environments that open no location, as well as locations that are already open.
        if (!id || id->empty() || funFairUnlockService->IsLocationUnlocked(*id)) continue;
        shows.ShowLocation(Scene(), *id);
        // One location per call, starting from the lowest level, so several missed ones are shown
        // one after another.
        return true;
    }
    return false;
}

// ---- free look

void FunFairVisualServiceImpl::StartFreeLook() {
    if (startMode != FunFairMode::None) throw InvalidOperationError("The fun fair is busy");
    startMode = FunFairMode::FreeLook;
    // Activates the scene before the camera jumps to the first location.
    ActivateFreeLookModeAndWaitForExit();
    shows.JumpTo(Scene().FirstLocation());
    // The screen comes before the request below, because it is the screen that handles close
    // button requests.
    screenService->ShowScreen(ScreenType::FunFair);
    gameEventService->FunFairEvents().RequestCloseButton();
    gameEventService->FunFairDecorEvents().RequestDecorScroll();
    Scene().ShowFreeLookTutorialIfNeeded();
}

// Passed to shows as a callback. startMode stays NewUnlock during this free look, so Exit finishes
// the show instead of changing the game state.
void FunFairVisualServiceImpl::RunFreeLookAndWaitForContinue() {
    ActivateFreeLookModeAndWaitForExit();
    gameEventService->FunFairEvents().RequestContinueButton();
}

void FunFairVisualServiceImpl::ActivateFreeLookModeAndWaitForExit() {
    FunFairEvents& events = gameEventService->FunFairEvents();
    // During a show the scene may already be active, and then ShowFunFair must not be raised a
    // second time.
    if (!IsActive()) {
        Scene().Owner().SetActive(true);
        events.ShowFunFair();
    }
    // Both buttons lead to Exit, whichever was requested, and StopWaitingForExit removes both
    // handlers together.
    events.ContinueClicked.Add(this, &FunFairVisualServiceImpl::Exit);
    events.CloseClicked.Add(this, &FunFairVisualServiceImpl::Exit);
    events.SetCameraFreeLookActive(true);
}

void FunFairVisualServiceImpl::StopWaitingForExit() {
    gameEventService->FunFairEvents().ContinueClicked.Remove(this, &FunFairVisualServiceImpl::Exit);
    gameEventService->FunFairEvents().CloseClicked.Remove(this, &FunFairVisualServiceImpl::Exit);
}

void FunFairVisualServiceImpl::Exit() {
    // Cleared before anything is raised, so that a listener of the finished show can start the
    // next one without hitting the busy check.
    const FunFairMode mode = std::exchange(startMode, FunFairMode::None);
    // Without this a second click would call Exit with mode None, which throws.
    StopWaitingForExit();
    gameEventService->FunFairEvents().SetCameraFreeLookActive(false);
    switch (mode) {
        case FunFairMode::FreeLook:
            return GameManager::Instance()->RequestGameState(GameStateType::Grinding);
        case FunFairMode::NewUnlock:
            return gameEventService->FunFairEvents().FinishNewUnlockShow();
        case FunFairMode::None:
            throw InvalidOperationError("The fun fair was not open");
    }
}

// Ends any mode without raising FinishNewUnlockShow or requesting a game state. It goes through
// IsActive rather than Scene, so hiding a fair that was never opened doesn't create it.
void FunFairVisualServiceImpl::HideFunFair() {
    StopWaitingForExit();
    if (IsActive()) {
        // Raised while the scene is still active, so that listeners can react before it is
        // switched off.
        gameEventService->FunFairEvents().PrepareHide();
        activeFunFair->Owner().SetActive(false);
    }
    shows.Dispose();
    startMode = FunFairMode::None;
}

}  // namespace Hc::Services
