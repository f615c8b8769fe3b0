#pragma once
#include "meta/UnlockService.h"
#include "uikit/templates/builder/BuilderRules.h"

namespace Modules::UiKit::Builder {

/// Which looks of the builder's items were built.
class ItemsUnlockStorage final : public Meta::ItemsUnlockStorage<BuilderRules> {
    using Meta::ItemsUnlockStorage<BuilderRules>::ItemsUnlockStorage;
};

/// Which locations are open, and which wait to be opened before the player's eyes.
class LocationsUnlockStorage final : public Meta::LocationsUnlockStorage<BuilderRules> {
public:
    using Meta::LocationsUnlockStorage<BuilderRules>::LocationsUnlockStorage;
    static std::string GetQueuedPrefsKey(const std::string& locationId);
    void QueueLocationUnlock(const std::string& locationId) { prefsService->SetBool(GetQueuedPrefsKey(locationId), true); }
    /// It waits no longer.
    void EnqueueLocationUnlock(const std::string& locationId) { prefsService->DeleteKey(GetQueuedPrefsKey(locationId)); }
    bool IsLocationQueued(const std::string& locationId) const { return prefsService->HasKey(GetQueuedPrefsKey(locationId)); }
};

/// What was built, and what comes next. The host says what can be paid.
class BuilderUnlockService final : public Meta::UnlockService<BuilderRules, ItemsUnlockStorage, LocationsUnlockStorage> {
public:
    BuilderUnlockService();
    bool IsLocationQueued(const std::string& locationId) const { return locationsUnlockStorage.IsLocationQueued(locationId); }
    /// By the host: the next show opens it.
    void QueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.QueueLocationUnlock(locationId); }
    void EnqueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.EnqueueLocationUnlock(locationId); }
    void UnlockLocation(const std::string& locationId) override;
    /// None when it cannot be paid.
    const ItemData* GetNextUnlockItemData();
    /// Whether it can be paid or not; -1 when all is built.
    int GetNextUnlockPrice();
    void UnlockItem(const std::string& itemId, const std::string& variantId);
};

}  // namespace Modules::UiKit::Builder
