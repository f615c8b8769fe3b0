#include "uikit/templates/builder/BuilderController.h"

#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/BuilderCameras.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/BuilderUnlockService.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

static Ref<BuilderController>& TheWorld() {
    static Ref<BuilderController> world;
    return world;
}

BuilderController* BuilderController::Instance() { return TheWorld(); }

void BuilderController::OnWake() {
    TheWorld() = this;
    for (LocationController* location : GetComponentsInChildren<LocationController>(true)) locationItemsControllers.emplace_back(location);
}

Transform* BuilderController::GameRoot() const { return TheBuilder::Get().Settings().Root(); }

LocationController* BuilderController::FindLocationController(const std::string& locationId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (location->LocationId() == locationId) return location;
    return nullptr;
}

std::optional<ItemQueryData> BuilderController::QueryItem(const std::string& itemId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (ItemGroup* group = location->FindItemGroup(itemId)) return ItemQueryData{itemId, location, group};
    return {};
}

void BuilderController::ShowStoredState() {
    const BuilderUnlockService& unlocked = TheBuilder::Get().UnlockService();
    for (const std::string& id : BuilderData::Instance().LocationIds()) {
        LocationController& location = *FindLocationController(id);
        location.InitializeLockedState(!unlocked.IsLocationUnlocked(id));
        location.ShowUnlockedItemsImmediately([&](const std::string& itemId) { return unlocked.GetUnlockedVariantId(itemId); });
    }
}

Meta::ParkEvents& BuilderController::Events() { return TheBuilder::Get().Events(); }
Meta::ParkDecorEvents& BuilderController::DecorEvents() { return TheBuilder::Get().DecorEvents(); }
Transform& BuilderController::CameraRoot() { return *CameraExtension::GetOrAddShakesContainer(*fairCamera)->ShakesRoot(); }
const Meta::ScrollData& BuilderController::Scrolling() { return BuilderData::Instance().ScrollData(); }
Transform& BuilderController::StartAnchor() {
    return *FindLocationController(BuilderData::Instance().LocationIdsUnlockedByDefault().at(0))->CameraAnchor();
}

bool BuilderController::IsLocationUnlocked(const std::string& locationId) {
    return TheBuilder::Get().UnlockService().IsLocationUnlocked(locationId);
}
void BuilderController::RegisterDecorObjects(const std::vector<Meta::DecorObject*>& objects) {
    TheBuilder::Get().DecorService().SetObjects(objects);
}
bool BuilderController::IsDecorItemCompleted(const std::string& locationId, const Meta::DecorItem& item) {
    return TheBuilder::Get().DecorService().IsItemCompleted(locationId, item);
}
void BuilderController::CompleteDecorItem(const std::string& locationId, const Meta::DecorItem& item) {
    TemplateServices::PlayKey(TheBuilder::Get().Settings().DecorUnlockSoundKey());
    TheBuilder::Get().DecorService().UnlockItem(locationId, item);
}

SceneObject* BuilderController::InstantiateItemVfx(Meta::ItemGroupVfxType type, const std::string& shape, Transform* parent) {
    SceneObject* prefab = BuilderVfxData::Instance().Get(shape, type);
    return prefab ? Instantiate(prefab, parent) : nullptr;
}
Transform* BuilderController::InstantiateTutorialFinger(Transform* parent) {
    return &Instantiate(tutorialFinger.Get(), parent)->GetTransform();
}

}  // namespace Modules::UiKit::Builder
