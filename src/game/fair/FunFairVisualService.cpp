#include "game/fair/FunFairVisualService.h"

#include "engine/scene/Scene.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/fair/FunFairCameraController.h"
#include "game/fair/FunFairController.h"
#include "game/fair/FunFairData.h"
#include "game/fair/FunFairUnlockService.h"
#include "game/fair/TrophySequenceSteps.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/sound/SoundCues.h"
#include "meta/FreeLookCameraController.h"
#include "meta/FreeLookTutorial.h"
#include "meta/ItemGroup.h"
#include "meta/SequenceSteps.h"

namespace Hc::Services {

using namespace Mirovane;
using namespace Mirovane::FunFair;
using namespace Modules::Meta;

FunFairVisualServiceImpl::FunFairVisualServiceImpl(std::shared_ptr<IFunFairUnlockService> unlock, std::shared_ptr<IAssetServices> assets,
                                                   std::shared_ptr<IGameEventService> events, std::shared_ptr<ILevelService> levels,
                                                   std::shared_ptr<ITrophiesService> trophies, std::shared_ptr<IScreenService> screens,
                                                   std::shared_ptr<IPrefsService> prefs)
    : funFairUnlockService(std::move(unlock)),
      assetServices(std::move(assets)),
      gameEventService(std::move(events)),
      levelService(std::move(levels)),
      trophiesService(std::move(trophies)),
      screenService(std::move(screens)),
      prefsService(std::move(prefs)),
      funFairData(*Data::DataHub::Instance().FunFair()) {
    gameEventService->FunFairEvents().FunFairShowed.Add(this, &FunFairVisualServiceImpl::WatchFreeLookTutorial);
    gameEventService->FunFairEvents().HidePreparing.Add(this, &FunFairVisualServiceImpl::ForgetFreeLookTutorial);
}

// ---- the scene

FunFairController& FunFairVisualServiceImpl::Scene() {
    if (activeFunFair) return *activeFunFair;
    SceneObject& root = *assetServices->FunFair().InstantiateFunFair(GameManager::Instance()->GameRoot());
    activeFunFair = root.GetComponent<FunFairController>();
    activeFunFair->ShowStoredState();
    root.AddComponent<FunFairCameraController>();
    root.AddComponent<FreeLookCameraController>();
    root.AddComponent<FunFairSoundsController>();
    root.AddComponent<FreeLookTutorial>();
    root.SetActive(false);
    return *activeFunFair;
}

bool FunFairVisualServiceImpl::IsActive() const { return activeFunFair && activeFunFair->Owner().IsActive(); }

LocationController& FunFairVisualServiceImpl::FirstLocation() {
    return *Scene().FindLocationController(funFairData.LocationIdsUnlockedByDefault().at(0));
}

// ---- shows

bool FunFairVisualServiceImpl::TryShowUnlock() {
    if (startMode != FunFairMode::None) throw InvalidOperationError("The fun fair is busy");
    if (const auto sequence = std::exchange(funFairSequence, nullptr)) sequence->Dispose();
    const bool wasActive = IsActive();
    if (!TryShowNewTrophy() && !TryShowNewItem() && !TryShowNewLocation()) return false;
    if (!wasActive) gameEventService->FunFairEvents().ShowFunFair();
    startMode = FunFairMode::NewUnlock;
    screenService->ShowScreen(ScreenType::FunFair);
    return true;
}

std::shared_ptr<ShowSequence> FunFairVisualServiceImpl::BeginShow(LocationController& startLocation, bool wasActive) {
    Scene().Owner().SetActive(true);
    if (!wasActive) JumpTo(startLocation);
    return std::make_shared<ShowSequence>();
}

void FunFairVisualServiceImpl::Run(std::shared_ptr<ShowSequence> sequence) {
    funFairSequence = std::move(sequence);
    funFairSequence->Run();
}

void FunFairVisualServiceImpl::AddMove(ShowSequence& sequence, const Transform& anchor) {
    sequence.Add<MoveCameraSequenceStep>(anchor, gameEventService->FunFairEvents());
}

/// The end of every show: one may look around, and goes on when one likes.
void FunFairVisualServiceImpl::AddFreeLook(ShowSequence& sequence) {
    sequence.Add<WaitForTimeSequenceStep>(0.3f);
    sequence.AddStep(Action(this, [this] {
        ActivateFreeLookModeAndWaitForExit();
        gameEventService->FunFairEvents().RequestContinueButton();
    }));
}

bool FunFairVisualServiceImpl::TryShowNewTrophy() {
    const std::vector<TrophyType>& types = TrophyTypeExtension::AllTypesExceptNone();
    const auto isNew = [this](TrophyType type) {
        return trophiesService->GetLevelTrophy(type) != trophiesService->GetLevelTrophyInLobby(type);
    };
    const auto type = std::find_if(types.begin(), types.end(), isNew);
    if (type == types.end()) return false;

    const bool wasActive = IsActive();
    LocationController& location = *Scene().FindLocationController(funFairData.TrophiesLocationId());
    const auto sequence = BeginShow(location, wasActive);
    Trophies::TrophyRoots& roots = *Trophies::TrophyRoots::Instance();
    if (wasActive) AddMove(*sequence, *location.CameraAnchor());
    else sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(*sequence, *roots.GetCameraAnchor(*type));
    sequence->Add<PlaceNewTrophySequenceStep>(*trophiesService, gameEventService->FunFairEvents(), roots, *type);
    sequence->Add<TrophyUnlockPanelSequenceStep>(*type);
    AddMove(*sequence, *location.CameraAnchor());
    AddFreeLook(*sequence);
    Run(sequence);
    return true;
}

bool FunFairVisualServiceImpl::TryShowNewItem() {
    const Data::ItemData* item = funFairUnlockService->GetNextUnlockItemData();
    if (!item) return false;

    const bool wasActive = IsActive();
    FunFairEvents& events = gameEventService->FunFairEvents();
    const ItemQueryData place = Scene().QueryItem(item->Id()).value();
    LocationController& location = *place.parentLocationController;
    const Action startPreview(&events, [&events, id = item->Id()] { events.StartItemPreview(id); });
    const bool isOpen = funFairUnlockService->IsLocationUnlocked(location.LocationId());
    const auto sequence = BeginShow(isOpen ? location : FirstLocation(), wasActive);
    if (!isOpen) {
        funFairUnlockService->UnlockLocation(location.LocationId());
        sequence->Add<ShowNewLocationSequenceStep>(location, events);
    }
    sequence->AddStep(startPreview);
    if (isOpen && wasActive) AddMove(*sequence, *location.CameraAnchor());
    else if (isOpen) sequence->Add<WaitForTimeSequenceStep>(0.5f);
    AddMove(*sequence, *place.itemGroup->CameraAnchor());
    sequence->AddStep(Action(&events, [&events, id = item->Id()] { events.RequestItemUnlockPanel(id); }));
    sequence->Add<WaitForItemUnlockSequenceStep>(events);
    sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(*sequence, *location.CameraAnchor());
    AddFreeLook(*sequence);
    Run(sequence);
    return true;
}

bool FunFairVisualServiceImpl::TryShowNewLocation() {
    const EnvironmentType next = levelService->GetNextLevelInfo().LevelData()->CommonLevelData().GetEnvironmentType();
    const std::optional<std::string> id = funFairData.GetLocationIdOpenedWithEnvironment(next);
    if (!id || id->empty() || funFairUnlockService->IsLocationUnlocked(*id)) return false;

    const bool wasActive = IsActive();
    const auto sequence = BeginShow(FirstLocation(), wasActive);
    funFairUnlockService->UnlockLocation(*id);
    sequence->Add<ShowNewLocationSequenceStep>(*Scene().FindLocationController(*id), gameEventService->FunFairEvents());
    AddFreeLook(*sequence);
    Run(sequence);
    return true;
}

// ---- free look

void FunFairVisualServiceImpl::JumpTo(const LocationController& location) {
    gameEventService->FunFairEvents().ImmediateCameraMove(CameraAnchorInfo::CreateWithTransform(*location.CameraAnchor()));
}

void FunFairVisualServiceImpl::StartFreeLook() {
    if (startMode != FunFairMode::None) throw InvalidOperationError("The fun fair is busy");
    startMode = FunFairMode::FreeLook;
    ActivateFreeLookModeAndWaitForExit();
    JumpTo(FirstLocation());
    screenService->ShowScreen(ScreenType::FunFair);
    gameEventService->FunFairEvents().RequestCloseButton();
    gameEventService->FunFairDecorEvents().RequestDecorScroll();
    ShowFreeLookTutorialIfNeeded();
}

void FunFairVisualServiceImpl::ActivateFreeLookModeAndWaitForExit() {
    FunFairEvents& events = gameEventService->FunFairEvents();
    if (!IsActive()) {
        Scene().Owner().SetActive(true);
        events.ShowFunFair();
    }
    events.ContinueClicked.Add(this, &FunFairVisualServiceImpl::Exit);
    events.CloseClicked.Add(this, &FunFairVisualServiceImpl::Exit);
    events.SetCameraFreeLookActive(true);
}

void FunFairVisualServiceImpl::StopWaitingForExit() {
    gameEventService->FunFairEvents().ContinueClicked.Remove(this, &FunFairVisualServiceImpl::Exit);
    gameEventService->FunFairEvents().CloseClicked.Remove(this, &FunFairVisualServiceImpl::Exit);
}

void FunFairVisualServiceImpl::Exit() {
    const FunFairMode mode = std::exchange(startMode, FunFairMode::None);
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

void FunFairVisualServiceImpl::HideFunFair() {
    StopWaitingForExit();
    const bool wasActive = IsActive();
    if (wasActive) {
        gameEventService->FunFairEvents().PrepareHide();
        activeFunFair->Owner().SetActive(false);
    }
    if (const auto sequence = std::exchange(funFairSequence, nullptr)) sequence->Dispose();
    startMode = FunFairMode::None;
    // A show that was given up may have left a place half open, or a look that was only tried.
    if (wasActive) activeFunFair->ShowStoredState();
}

// ---- the finger that shows how to go closer

void FunFairVisualServiceImpl::WatchFreeLookTutorial() {
    if (prefsService->GetBool(PrefsKeys::FunFair::FreeLookTutorialShowed, false)) return;
    ForgetFreeLookTutorial();
    gameEventService->FunFairEvents().ItemUnlocked.Add(this, &FunFairVisualServiceImpl::FunFairEvents_OnItemUnlocked);
    gameEventService->FunFairEvents().CameraZoomedIn.Add(this, &FunFairVisualServiceImpl::FunFairEvents_OnCameraZoomedIn);
}

void FunFairVisualServiceImpl::ForgetFreeLookTutorial() {
    gameEventService->FunFairEvents().ItemUnlocked.Remove(this, &FunFairVisualServiceImpl::FunFairEvents_OnItemUnlocked);
    gameEventService->FunFairEvents().CameraZoomedIn.Remove(this, &FunFairVisualServiceImpl::FunFairEvents_OnCameraZoomedIn);
}

void FunFairVisualServiceImpl::FunFairEvents_OnItemUnlocked(const ParkEvents::ItemUnlockInfo&) {
    gameEventService->FunFairEvents().ItemUnlocked.Remove(this, &FunFairVisualServiceImpl::FunFairEvents_OnItemUnlocked);
    ShowFreeLookTutorialIfNeeded();
}

void FunFairVisualServiceImpl::FunFairEvents_OnCameraZoomedIn() {
    gameEventService->FunFairEvents().CameraZoomedIn.Remove(this, &FunFairVisualServiceImpl::FunFairEvents_OnCameraZoomedIn);
    prefsService->SetBool(PrefsKeys::FunFair::FreeLookTutorialShowed, true);
}

void FunFairVisualServiceImpl::ShowFreeLookTutorialIfNeeded() {
    if (prefsService->GetBool(PrefsKeys::FunFair::FreeLookTutorialShowed, false)) return;
    if (!activeFunFair) throw InvalidOperationError("There is no fun fair yet");
    for (const Ref<ItemGroup>& group : FirstLocation().ItemGroups()) {
        if (!funFairUnlockService->GetUnlockedVariantId(group->ItemId())) continue;
        return gameEventService->FunFairEvents().RequestFreeLookTutorial(&group->GetTransform());
    }
}

}  // namespace Hc::Services
