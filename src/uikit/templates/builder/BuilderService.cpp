/*
 * Runs the builder from opening to exit, either as a chain of unlock shows or as free look.
 * TryShowUnlock() lets ParkShows pick a show through the TryShow methods. When a show ends, the
 * player gets free look and a continue button, and the click reaches Close(), which starts the
 * next due show or shuts the builder. startMode tells whether the builder is open and why, and
 * isWaitingForExit whether the exit clicks are subscribed. Initialize() must have supplied the
 * settings before the park is first created.
 */
#include "uikit/templates/builder/BuilderService.h"

#include <algorithm>

#include "framework/events/EventDispatcher.h"
#include "uikit/IUiManager.h"
#include "uikit/templates/builder/BuilderCameraController.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/BuilderFreeLookCameraController.h"
#include "uikit/templates/builder/BuilderScreen.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/TrophiesService.h"
#include "uikit/templates/builder/TrophySequenceSteps.h"

namespace Modules::UiKit::Builder {

static UiScreenManager& Screens() { return General::Services::GetRequiredService<IUiManager>()->ScreenManager(); }

// The order of the three delegates is the priority of the shows. The events are declared before
// the members that receive them here, so they are constructed first.
BuilderService::BuilderService()
    : shows(events, {this, &BuilderService::RunFreeLookAndWaitForContinue},
            {{this, &BuilderService::TryShowNewTrophy},
             {this, &BuilderService::TryShowNewLocation},
             {this, &BuilderService::TryShowNewItem}}),
      trophiesService(std::make_shared<Builder::TrophiesService>()),
      decorService(std::make_shared<BuilderDecorService>(events, decorEvents)),
      unlockService(std::make_shared<BuilderUnlockService>()) {}

void BuilderService::Register(General::IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    Foundation::Ioc::CreateService<BuilderService>(container, this).BindTo<IBuilderService>().AsSingleton();
    General::EventDispatcher::Subscribe<ScreenHideStarted>(this, &BuilderService::Screen_OnHideStarted);
    onComplete.Call();
}

IBuilderSettings& BuilderService::Settings() {
    if (!settings) throw InvalidOperationError("The builder has no settings yet");
    return *settings;
}

// ---- the park

BuilderController& BuilderService::Park() {
    if (!activeBuilder) activeBuilder = CreateBuilder();
    return *activeBuilder;
}

BuilderController* BuilderService::CreateBuilder() {
    // Replaces the service made in the constructor, so fetch DecorService() anew instead of
    // keeping a reference to it.
    decorService = std::make_shared<BuilderDecorService>(events, decorEvents);
    BuilderController* park = Instantiate(builderPrefab.Get(), Settings().Root());
    park->ShowStoredState();
    park->Owner().AddComponent<BuilderCameraController>();
    park->Owner().AddComponent<BuilderFreeLookCameraController>();
    // Keeps IsBuilderActive() false until a show or free look opens the park.
    park->Owner().SetActive(false);
    return park;
}

// ---- shows

/// Ends free look, since a show controls the camera, and itself ends with free look.
BuilderController& BuilderService::PrepareParkForShow() {
    if (isWaitingForExit) {
        // Otherwise a click could still close the builder during the show, and the free look after
        // it would subscribe Exit() again.
        StopWaitingForExit();
        events.SetCameraFreeLookActive(false);
    }
    if (auto* screen = Screens().GetActiveScreen<BuilderScreen>()) screen->PrepareForShow();
    return Park();
}

bool BuilderService::TryShowUnlock() {
    // Read before a show begins, since that may activate the park. When Close() chains to the next
    // show this is true, and the screen is not opened a second time.
    const bool wasActive = IsBuilderActive();
    if (!shows.TryBegin()) {
        // If this has aborted a show, the player must still be able to leave.
        if (startMode != BuilderMode::None && !isWaitingForExit) RunFreeLookAndWaitForContinue();
        return false;
    }
    // Set before the screen opens, because BuilderScreen::OnEnable() reads the mode to decide on
    // the decorations.
    startMode = BuilderMode::NewUnlock;
    if (!wasActive) {
        Screens().HideCurrentAndShow(UiScreenType::Builder);
        events.ShowBuilder();
    }
    return true;
}

bool BuilderService::TryShowNewTrophy() {
    const std::vector<std::string> types = BuilderData::Instance().TrophyTypes();
    // A trophy is due when its earned level is above 0 and differs from the one in the lobby:
    // earned 2 with 1 in the lobby is due, while 2 with 2, or 0 with anything, is not.
    const auto type = std::find_if(types.begin(), types.end(), [this](const std::string& each) {
        const int earned = trophiesService->GetLevelTrophy(each);
        return earned > 0 && earned != trophiesService->GetLevelTrophyInLobby(each);
    });
    if (type == types.end()) return false;
    BuilderController& park = PrepareParkForShow();
    TrophyRoots* shelf = TrophyRoots::Instance();
    if (!shelf || !shelf->GetTrophyRoot(*type)) throw InvalidOperationError("The park has no place for the trophy " + *type);
    shows.ShowTrophy(park, BuilderData::Instance().TrophiesLocationId(), *shelf->GetCameraAnchor(*type),
                     std::make_unique<PlaceNewTrophySequenceStep>(*shelf, *type), std::make_unique<TrophyUnlockPanelSequenceStep>(*type));
    return true;
}

bool BuilderService::TryShowNewLocation() {
    const std::vector<std::string>& ids = BuilderData::Instance().LocationIds();
    const auto id = std::find_if(ids.begin(), ids.end(), [this](const std::string& each) {
        // Unlocking a location also takes it off the queue, so it is shown once, until it is
        // queued again.
        return !unlockService->IsLocationUnlocked(each) && unlockService->IsLocationQueued(each);
    });
    if (id == ids.end()) return false;
    shows.ShowLocation(PrepareParkForShow(), *id);
    return true;
}

bool BuilderService::TryShowNewItem() {
    // Null both when everything is built and when the next item is too expensive. The park is then
    // left untouched.
    const ItemData* item = unlockService->GetNextUnlockItemData();
    if (item) shows.ShowItem(PrepareParkForShow(), item->Id());
    return item;
}

// ---- free look

void BuilderService::StartFreeLook() {
    if (startMode != BuilderMode::None) throw InvalidOperationError();
    // Fetched before startMode changes, so that a failure here leaves the builder closed.
    const Meta::LocationController& first = Park().FirstLocation();  // which may be missing
    startMode = BuilderMode::FreeLook;
    ActivateFreeLookModeAndWaitForExit();
    shows.JumpTo(first);
    Screens().HideCurrentAndShow(UiScreenType::Builder);
    // Must come after the screen is shown: its OnEnable() subscribes to this request and hides
    // both exit buttons.
    events.RequestCloseButton();
    decorEvents.RequestDecorScroll();
    Park().ShowFreeLookTutorialIfNeeded();
}

void BuilderService::RunFreeLookAndWaitForContinue() {
    ActivateFreeLookModeAndWaitForExit();
    events.RequestContinueButton();
}

void BuilderService::ActivateFreeLookModeAndWaitForExit() {
    // After a show the park is already active, and ShowBuilder() must not be raised twice.
    if (!IsBuilderActive()) {
        Park().Owner().SetActive(true);
        events.ShowBuilder();
    }
    isWaitingForExit = true;
    // Both clicks lead to Exit(), whichever button the caller then requests.
    events.ContinueClicked.Add(this, &BuilderService::Exit);
    events.CloseClicked.Add(this, &BuilderService::Exit);
    events.SetCameraFreeLookActive(true);
}

void BuilderService::StopWaitingForExit() {
    isWaitingForExit = false;
    events.ContinueClicked.Remove(this, &BuilderService::Exit);
    events.CloseClicked.Remove(this, &BuilderService::Exit);
}

/// Another screen replaces the builder's.
void BuilderService::Screen_OnHideStarted(const ScreenHideStarted& info) {
    // Passes false because another screen is on its way, so no further show may start. The mode
    // check ignores the hiding that Close() itself causes.
    if (info.Definition == UiScreenType::Builder && startMode != BuilderMode::None) Close(false);
}

void BuilderService::Close(bool canContinue) {
    StopWaitingForExit();
    events.SetCameraFreeLookActive(false);
    // Cleared first, so that a failed TryShowUnlock() below doesn't start free look again, and
    // HideCurrent() doesn't re-enter Close() through Screen_OnHideStarted().
    const BuilderMode mode = std::exchange(startMode, BuilderMode::None);
    // Only unlock shows are chained. With a trophy and an item due, the first continue click
    // starts the item's show and returns here. The second finds nothing more, closes the builder
    // and raises FinishNewUnlockShow() once for both.
    if (canContinue && mode == BuilderMode::NewUnlock && TryShowUnlock()) return;
    if (IsBuilderActive()) {
        events.PrepareHide();
        activeBuilder->Owner().SetActive(false);
        Screens().HideCurrent();
    }
    if (mode == BuilderMode::NewUnlock) events.FinishNewUnlockShow();
    shows.Dispose();
    events.Exit();
}

}  // namespace Modules::UiKit::Builder
