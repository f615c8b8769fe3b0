#pragma once
#include "meta/UnlockService.h"
#include "uikit/templates/builder/BuilderRules.h"

namespace Modules::UiKit::Builder {

/// Which variants of the builder's items have been built.
class ItemsUnlockStorage final : public Meta::ItemsUnlockStorage<BuilderRules> {
    using Meta::ItemsUnlockStorage<BuilderRules>::ItemsUnlockStorage;
};

/// Which locations are unlocked, and which are waiting for their unlock animation.
class LocationsUnlockStorage final : public Meta::LocationsUnlockStorage<BuilderRules> {
public:
    using Meta::LocationsUnlockStorage<BuilderRules>::LocationsUnlockStorage;
    static std::string GetQueuedPrefsKey(const std::string& locationId);
    void QueueLocationUnlock(const std::string& locationId) { prefsService->SetBool(GetQueuedPrefsKey(locationId), true); }
    /// Despite its name, removes the location from the queue.
    void EnqueueLocationUnlock(const std::string& locationId) { prefsService->DeleteKey(GetQueuedPrefsKey(locationId)); }
    bool IsLocationQueued(const std::string& locationId) const { return prefsService->HasKey(GetQueuedPrefsKey(locationId)); }
};

/// What has been built, and what is built next. The program decides what the player can afford.
class BuilderUnlockService final : public Meta::UnlockService<BuilderRules, ItemsUnlockStorage, LocationsUnlockStorage> {
public:
    BuilderUnlockService();
    bool IsLocationQueued(const std::string& locationId) const { return locationsUnlockStorage.IsLocationQueued(locationId); }
    /// Called by the program; the next show unlocks it.
    void QueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.QueueLocationUnlock(locationId); }
    /// Despite its name, removes the location from the queue.
    void EnqueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.EnqueueLocationUnlock(locationId); }
    void UnlockLocation(const std::string& locationId) override;
    /// Null if the player can't afford it.
    const ItemData* GetNextUnlockItemData();
    /// Regardless of whether the player can afford it; -1 if everything is built.
    int GetNextUnlockPrice();
    void UnlockItem(const std::string& itemId, const std::string& variantId);
};

}  // namespace Modules::UiKit::Builder
