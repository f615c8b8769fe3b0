#include "game/fair/FunFairController.h"

#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/base/AssetServices.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/fair/FunFairData.h"
#include "game/fair/FunFairDecorService.h"
#include "game/fair/FunFairUnlockService.h"

namespace Mirovane::FunFair {

using namespace Modules::Meta;
using Data::DataHub;

static ServicesHub& Hub() { return ServicesHub::Instance(); }

void FunFairController::OnWake() {
    for (LocationController* location : GetComponentsInChildren<LocationController>(true)) locationItemsControllers.emplace_back(location);
}

std::optional<ItemQueryData> FunFairController::QueryItem(const std::string& itemId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (ItemGroup* group = location->FindItemGroup(itemId)) return ItemQueryData{itemId, location, group};
    return {};
}

LocationController* FunFairController::FindLocationController(const std::string& locationId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (location->LocationId() == locationId) return location;
    return nullptr;
}

void FunFairController::ShowStoredState() {
    IFunFairUnlockService& unlocked = Hub().FunFairUnlockService();
    for (const Ref<LocationController>& location : locationItemsControllers) {
        location->InitializeLockedState(!unlocked.IsLocationUnlocked(location->LocationId()));
        location->ShowUnlockedItemsImmediately([&](const std::string& itemId) { return unlocked.GetUnlockedVariantId(itemId); });
    }
}

ParkEvents& FunFairController::Events() { return Hub().GameEventService().FunFairEvents(); }
ParkDecorEvents& FunFairController::DecorEvents() { return Hub().GameEventService().FunFairDecorEvents(); }
Camera& FunFairController::ParkCamera() { return *GameManager::Instance()->GameCamera(); }
Transform& FunFairController::CameraRoot() { return *CameraExtension::GetOrAddShakesContainer(ParkCamera())->ShakesRoot(); }
const ScrollData& FunFairController::Scrolling() { return DataHub::Instance().FunFair()->ScrollData(); }
Transform& FunFairController::StartAnchor() {
    return *FindLocationController(DataHub::Instance().FunFair()->LocationIdsUnlockedByDefault().at(0))->CameraAnchor();
}

bool FunFairController::IsLocationUnlocked(const std::string& locationId) {
    return Hub().FunFairUnlockService().IsLocationUnlocked(locationId);
}
void FunFairController::RegisterDecorObjects(const std::vector<DecorObject*>& objects) { Hub().FunFairDecor().SetObjects(objects); }
bool FunFairController::IsDecorItemCompleted(const std::string& locationId, const DecorItem& item) {
    return Hub().FunFairDecor().IsItemCompleted(locationId, item);
}
void FunFairController::CompleteDecorItem(const std::string& locationId, const DecorItem& item) {
    Hub().FunFairDecor().UnlockItem(locationId, item);
}

SceneObject* FunFairController::InstantiateItemVfx(ItemGroupVfxType type, const std::string& shape, Transform* parent) {
    return Instantiate(Hub().AssetServices().FunFair().LoadPrefab(Paths::Vfx::FunFair::GetWithSubFolder(EnumName(type), shape)), parent);
}
SceneObject* FunFairController::InstantiateLocationUnlockVfx(Transform* parent) {
    return Hub().AssetServices().FunFair().InstantiateLocationUnlockVfx(parent);
}
Transform* FunFairController::InstantiateTutorialFinger(Transform* parent) {
    return Hub().AssetServices().FunFair().InstantiateFreeLookTutorialFinger(parent);
}

}  // namespace Mirovane::FunFair
