/*
 * Finds the park's locations and items, restores their look from the unlock service, and asks for
 * the free look tutorial when an item is unlocked. The locations are gathered once on waking, and
 * the lookups walk through that list in order, so the first match wins. Zooming in stores the
 * tutorial as shown, after which enabling the park no longer registers its listeners.
 */
#include "meta/ParkController.h"

#include "engine/base/Log.h"
#include "meta/ItemGroup.h"
#include "meta/LocationController.h"

namespace Modules::Meta {

void ParkController::OnWake() {
    // Inactive children are included, so a location that is switched off now can still be found
    // later.
    for (LocationController* location : GetComponentsInChildren<LocationController>(true)) locationItemsControllers.emplace_back(location);
}

void ParkController::OnEnable() {
    if (WasFreeLookTutorialShowed()) return;
    Listen(Events().ItemUnlocked, &ParkController::Events_OnItemUnlocked);
    Listen(Events().CameraZoomedIn, &ParkController::StoreFreeLookTutorialShowed);
}

LocationController* ParkController::FindLocationController(const std::string& locationId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (location->LocationId() == locationId) return location;
    return nullptr;
}

LocationController& ParkController::GetLocationController(const std::string& locationId) const {
    if (LocationController* location = FindLocationController(locationId)) return *location;
    throw KeyNotFoundError("The park has no location " + locationId);
}

std::optional<ItemQueryData> ParkController::QueryItem(const std::string& itemId) const {
    for (const Ref<LocationController>& location : locationItemsControllers)
        if (ItemGroup* group = location->FindItemGroup(itemId)) return ItemQueryData{itemId, location, group};
    return {};
}

void ParkController::ShowStoredState() {
    for (const Ref<LocationController>& location : locationItemsControllers) {
        location->InitializeLockedState(!IsLocationUnlocked(location->LocationId()));
        // The location asks back for each variant through this function, so it needs no access to
        // the unlock service itself.
        location->ShowUnlockedItemsImmediately([this](const std::string& itemId) { return FindBuiltVariant(itemId); });
    }
}

std::optional<std::string> ParkController::FindBuiltVariant(const std::string& itemId) const {
    std::optional<std::string> variant;
    // If the service throws, the assignment doesn't happen and the result stays empty, so callers
    // treat an unknown item like one that isn't built.
    Guarded("A park's item", this, [&] { variant = Unlocks().GetUnlockedVariantId(itemId); });
    return variant;
}

void ParkController::Events_OnItemUnlocked(const ParkEvents::ItemUnlockInfo&) {
    Events().ItemUnlocked.Remove(this, &ParkController::Events_OnItemUnlocked);  // once per visit
    ShowFreeLookTutorialIfNeeded();
}

void ParkController::ShowFreeLookTutorialIfNeeded() {
    if (WasFreeLookTutorialShowed()) return;
    // The tutorial looks at the first item in the list that is built. If there is none, nothing is
    // requested.
    for (const Ref<ItemGroup>& group : FirstLocation().ItemGroups())
        if (FindBuiltVariant(group->ItemId())) return Events().RequestFreeLookTutorial(&group->GetTransform());
}

Transform& ParkController::StartAnchor() { return *FirstLocation().CameraAnchor(); }

}  // namespace Modules::Meta
