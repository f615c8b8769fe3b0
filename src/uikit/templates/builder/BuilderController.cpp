/*
 * Connects the general park logic of the base class to the builder. Services, events and the game
 * root are fetched from IBuilderService on each call, and scroll settings and the first location
 * from BuilderData, so no copies are kept here. The latest controller to wake is remembered in a
 * static reference, which Instance returns.
 */
#include "uikit/templates/builder/BuilderController.h"

#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/BuilderVfxData.h"
#include "uikit/templates/builder/CameraShakesContainer.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

using General::CustomPrefStore;

// The static lives inside a function so that it is created on first use, whatever the order in
// which other statics are set up.
static Ref<BuilderController>& LastController() {
    static Ref<BuilderController> controller;
    return controller;
}

BuilderController* BuilderController::Instance() { return LastController(); }

void BuilderController::OnWake() {
    // Set before the base class wakes, so that code called from there already gets this controller
    // from Instance. A later controller replaces an earlier one.
    LastController() = this;
    ParkController::OnWake();
}

Transform* BuilderController::GameRoot() const { return IBuilderService::Get().Settings().Root(); }

Meta::IUnlockService& BuilderController::Unlocks() const { return IBuilderService::Get().UnlockService(); }
Meta::IDecorService& BuilderController::Decorations() const { return IBuilderService::Get().DecorService(); }
Meta::ParkEvents& BuilderController::Events() { return IBuilderService::Get().Events(); }
Meta::ParkDecorEvents& BuilderController::DecorEvents() { return IBuilderService::Get().DecorEvents(); }
// Gives the shakes root instead of the camera's own transform, so that moving the camera and
// shaking it do not overwrite each other. The container is added to the camera if it has none.
Transform& BuilderController::CameraRoot() { return *CameraExtension::GetOrAddShakesContainer(*fairCamera)->ShakesRoot(); }
const Meta::ScrollData& BuilderController::Scrolling() { return BuilderData::Instance().ScrollData(); }
const std::string& BuilderController::FirstLocationId() const {
    // The order in the settings matters: with the ids "a" and "b", the park starts from "a".
    const std::vector<std::string>& ids = BuilderData::Instance().LocationIdsUnlockedByDefault();
    if (ids.empty()) throw InvalidOperationError("BuilderData has no location that is unlocked by default");
    return ids.front();
}

bool BuilderController::WasFreeLookTutorialShowed() const { return CustomPrefStore::GetBool(PrefsKeys::Builder::FreeLookTutorialShowed); }
void BuilderController::StoreFreeLookTutorialShowed() { CustomPrefStore::SetBool(PrefsKeys::Builder::FreeLookTutorialShowed, true); }

void BuilderController::CompleteDecorItem(const std::string& locationId, const Meta::DecorItem& item) {
    // Only the sound is added here, and it is requested before the base class completes the item.
    TemplateServices::PlayKey(IBuilderService::Get().Settings().DecorUnlockSoundKey());
    ParkController::CompleteDecorItem(locationId, item);
}

SceneObject* BuilderController::InstantiateItemVfx(Meta::ItemGroupVfxType type, const std::string& shape, Transform* parent) {
    return BuilderVfxData::Instance().GetInstantiated({parent, shape}, type);
}
Transform* BuilderController::InstantiateTutorialFinger(Transform* parent) {
    return &Instantiate(tutorialFinger.Get(), parent)->GetTransform();
}

}  // namespace Modules::UiKit::Builder
