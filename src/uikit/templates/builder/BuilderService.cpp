#include "uikit/templates/builder/BuilderService.h"

#include <algorithm>

#include "framework/prefs/CustomPrefStore.h"
#include "meta/SequenceSteps.h"
#include "uikit/UiManager.h"
#include "uikit/templates/builder/BuilderCameras.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/Trophies.h"

namespace Modules::UiKit::Builder {

using namespace Meta;
using General::CustomPrefStore;

static UiScreenManager& Screens() { return General::Services::GetRequiredService<IUiManager>()->ScreenManager(); }

BuilderService::BuilderService()
    : trophiesService(std::make_shared<Builder::TrophiesService>()),
      decorService(std::make_shared<BuilderDecorService>()),
      unlockService(std::make_shared<BuilderUnlockService>()) {
    events.BuilderShowed.Add(this, &BuilderService::WatchFreeLookTutorial);
    events.HidePreparing.Add(this, &BuilderService::ForgetFreeLookTutorial);
}

void BuilderService::Register(General::IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    Foundation::Ioc::CreateService<BuilderService>(container, this).BindTo<IBuilderService>().AsSingleton();
    onComplete.Call();
}

IBuilderSettings& BuilderService::Settings() {
    if (!settings) throw InvalidOperationError("The builder has no settings yet");
    return *settings;
}

// ---- the world

BuilderController& BuilderService::World() {
    if (!activeBuilder) activeBuilder = CreateBuilder();
    return *activeBuilder;
}

BuilderController* BuilderService::CreateBuilder() {
    decorService = std::make_shared<BuilderDecorService>();
    BuilderController* world = Instantiate(builderPrefab.Get(), Settings().Root());
    world->ShowStoredState();
    world->Owner().AddComponent<BuilderCameraController>();
    world->Owner().AddComponent<BuilderFreeLookCameraController>();
    world->Owner().SetActive(false);
    return world;
}

LocationController& BuilderService::FirstLocation() {
    return *World().FindLocationController(BuilderData::Instance().LocationIdsUnlockedByDefault().at(0));
}

// ---- shows

void BuilderService::DisposeSequence() {
    if (const auto sequence = std::exchange(builderSequence, nullptr)) sequence->Dispose();
}

bool BuilderService::TryShowUnlock() {
    // Whoever looks round meanwhile stops: the show leads the camera, and ends with a look round of its own.
    if (isWaitingForExit) {
        StopWaitingForExit();
        events.SetCameraFreeLookActive(false);
    }
    DisposeSequence();
    const bool wasActive = IsBuilderActive();
    if (!TryShowNewTrophy() && !TryShowNewLocation() && !TryShowNewItem()) return false;
    startMode = BuilderMode::NewUnlock;
    if (!wasActive) {
        Screens().HideCurrentAndShow(UiScreenType::Builder);
        events.ShowBuilder();
    }
    return true;
}

std::shared_ptr<BuilderSequence> BuilderService::BeginShow(LocationController& startLocation, bool wasActive) {
    World().Owner().SetActive(true);
    if (!wasActive) JumpTo(startLocation);
    return std::make_shared<BuilderSequence>();
}

void BuilderService::RunShow(std::shared_ptr<BuilderSequence> sequence) {
    builderSequence = std::move(sequence);
    std::shared_ptr(builderSequence)->Run();
}

void BuilderService::AddMove(BuilderSequence& sequence, const Transform& anchor) { sequence.Add<MoveCameraSequenceStep>(anchor, events); }

/// The end of every show: one may look around, and goes on when one likes.
void BuilderService::AddFreeLook(BuilderSequence& sequence) {
    sequence.Add<WaitForTimeSequenceStep>(0.3f);
    sequence.AddStep(Action(this, &BuilderService::RunFreeLookAndWaitForContinue));
}

bool BuilderService::TryShowNewTrophy() {
    const std::vector<std::string> types = BuilderData::Instance().TrophyTypes();
    const auto type = std::find_if(types.begin(), types.end(), [this](const std::string& each) {
        return trophiesService->GetLevelTrophy(each) != trophiesService->GetLevelTrophyInLobby(each);
    });
    if (type == types.end()) return false;

    const bool wasActive = IsBuilderActive();
    LocationController& location = *World().FindLocationController(BuilderData::Instance().TrophiesLocationId());
    const auto sequence = BeginShow(location, wasActive);
    TrophyRoots& shelf = *TrophyRoots::Instance();
    if (wasActive) AddMove(*sequence, *location.CameraAnchor());
    else sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(*sequence, *shelf.GetCameraAnchor(*type));
    sequence->Add<PlaceNewTrophySequenceStep>(shelf, *type);
    sequence->Add<TrophyUnlockPanelSequenceStep>(*type);
    AddMove(*sequence, *location.CameraAnchor());
    AddFreeLook(*sequence);
    RunShow(sequence);
    return true;
}

bool BuilderService::TryShowNewLocation() {
    const std::vector<std::string>& ids = BuilderData::Instance().LocationIds();
    const auto id = std::find_if(ids.begin(), ids.end(), [this](const std::string& each) {
        return !unlockService->IsLocationUnlocked(each) && unlockService->IsLocationQueued(each);
    });
    if (id == ids.end()) return false;

    const bool wasActive = IsBuilderActive();
    const auto sequence = BeginShow(FirstLocation(), wasActive);
    unlockService->UnlockLocation(*id);
    sequence->Add<ShowNewLocationSequenceStep>(*World().FindLocationController(*id), events);
    AddFreeLook(*sequence);
    RunShow(sequence);
    return true;
}

bool BuilderService::TryShowNewItem() {
    const ItemData* item = unlockService->GetNextUnlockItemData();
    if (!item) return false;

    const bool wasActive = IsBuilderActive();
    const ItemQueryData place = World().QueryItem(item->Id()).value();
    LocationController& location = *place.parentLocationController;
    const bool isOpen = unlockService->IsLocationUnlocked(location.LocationId());
    const auto sequence = BeginShow(isOpen ? location : FirstLocation(), wasActive);
    if (!isOpen) {
        unlockService->UnlockLocation(location.LocationId());
        sequence->Add<ShowNewLocationSequenceStep>(location, events);
    }
    sequence->AddStep(Action(this, [this, id = item->Id()] { events.StartItemPreview(id); }));
    if (isOpen && wasActive) AddMove(*sequence, *location.CameraAnchor());
    else if (isOpen) sequence->Add<WaitForTimeSequenceStep>(0.5f);
    AddMove(*sequence, *place.itemGroup->CameraAnchor());
    sequence->AddStep(Action(this, [this, id = item->Id()] { events.RequestItemUnlockPanel(id); }));
    sequence->Add<WaitForItemUnlockSequenceStep>(events);
    sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(*sequence, *location.CameraAnchor());
    AddFreeLook(*sequence);
    RunShow(sequence);
    return true;
}

// ---- free look

void BuilderService::JumpTo(const LocationController& location) {
    events.ImmediateCameraMove(CameraAnchorInfo::CreateWithTransform(*location.CameraAnchor()));
}

void BuilderService::StartFreeLook() {
    if (startMode != BuilderMode::None) throw InvalidOperationError();
    startMode = BuilderMode::FreeLook;
    ActivateFreeLookModeAndWaitForExit();
    JumpTo(FirstLocation());
    Screens().HideCurrentAndShow(UiScreenType::Builder);
    events.RequestCloseButton();
    decorEvents.RequestDecorScroll();
    ShowFreeLookTutorialIfNeeded();
}

void BuilderService::RunFreeLookAndWaitForContinue() {
    ActivateFreeLookModeAndWaitForExit();
    events.RequestContinueButton();
}

void BuilderService::ActivateFreeLookModeAndWaitForExit() {
    if (!IsBuilderActive()) {
        World().Owner().SetActive(true);
        events.ShowBuilder();
    }
    isWaitingForExit = true;
    events.ContinueClicked.Add(this, &BuilderService::Exit);
    events.CloseClicked.Add(this, &BuilderService::Exit);
    events.SetCameraFreeLookActive(true);
}

void BuilderService::StopWaitingForExit() {
    isWaitingForExit = false;
    events.ContinueClicked.Remove(this, &BuilderService::Exit);
    events.CloseClicked.Remove(this, &BuilderService::Exit);
}

void BuilderService::Exit() {
    StopWaitingForExit();
    events.SetCameraFreeLookActive(false);
    const BuilderMode mode = std::exchange(startMode, BuilderMode::None);
    if (mode == BuilderMode::NewUnlock && TryShowUnlock()) return;
    if (IsBuilderActive()) {
        events.PrepareHide();
        activeBuilder->Owner().SetActive(false);
        Screens().HideCurrent();
    }
    if (mode == BuilderMode::NewUnlock) events.FinishNewUnlockShow();
    DisposeSequence();
    events.Exit();
}

// ---- the hint how to go closer

void BuilderService::WatchFreeLookTutorial() {
    if (CustomPrefStore::GetBool(TutorialShowedPrefsKey)) return;
    ForgetFreeLookTutorial();
    events.ItemUnlocked.Add(this, &BuilderService::BuilderEvents_OnItemUnlocked);
    events.CameraZoomedIn.Add(this, &BuilderService::BuilderEvents_OnCameraZoomedIn);
}

void BuilderService::ForgetFreeLookTutorial() {
    events.ItemUnlocked.Remove(this, &BuilderService::BuilderEvents_OnItemUnlocked);
    events.CameraZoomedIn.Remove(this, &BuilderService::BuilderEvents_OnCameraZoomedIn);
}

void BuilderService::BuilderEvents_OnItemUnlocked(const BuilderEvents::ItemUnlockInfo&) {
    events.ItemUnlocked.Remove(this, &BuilderService::BuilderEvents_OnItemUnlocked);
    ShowFreeLookTutorialIfNeeded();
}

void BuilderService::BuilderEvents_OnCameraZoomedIn() {
    events.CameraZoomedIn.Remove(this, &BuilderService::BuilderEvents_OnCameraZoomedIn);
    CustomPrefStore::SetBool(TutorialShowedPrefsKey, true);
}

void BuilderService::ShowFreeLookTutorialIfNeeded() {
    if (CustomPrefStore::GetBool(TutorialShowedPrefsKey)) return;
    const LocationController& location = FirstLocation();
    for (const std::string& id : location.GetItemGroupIds())
        if (unlockService->GetUnlockedVariantId(id)) return events.RequestFreeLookTutorial(&location.FindItemGroup(id)->GetTransform());
}

}  // namespace Modules::UiKit::Builder
