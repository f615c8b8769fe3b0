#pragma once
#include <optional>

#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

/// Which looks of the builder's items were built.
class ItemsUnlockStorage {
public:
    static std::string GetPrefsKey(const std::string& itemId, const std::string& variantId);
    /// In the order of the item's looks.
    std::vector<std::string> GetUnlockedVariantIds(const std::string& itemId) const;
    void UnlockVariantId(const std::string& itemId, const std::string& variantId);
};

/// Which locations are open, and which wait to be opened before the player's eyes.
class LocationsUnlockStorage {
public:
    static std::string GetPrefsKey(const std::string& locationId);
    static std::string GetQueuedPrefsKey(const std::string& locationId);
    std::vector<std::string> GetUnlockedLocationIds() const;
    void UnlockLocation(const std::string& locationId);
    void QueueLocationUnlock(const std::string& locationId);
    /// It waits no longer.
    void EnqueueLocationUnlock(const std::string& locationId);
    bool IsLocationQueued(const std::string& locationId) const;
};

/// What was built, and what comes next. Items come strictly in their order; the host says what can be paid.
class BuilderUnlockService {
public:
    bool IsLocationUnlocked(const std::string& locationId) const;
    bool IsLocationQueued(const std::string& locationId) const { return locationsUnlockStorage.IsLocationQueued(locationId); }
    /// By the host: the next show opens it.
    void QueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.QueueLocationUnlock(locationId); }
    void UnlockLocation(const std::string& locationId);
    void EnqueueLocationUnlock(const std::string& locationId) { locationsUnlockStorage.EnqueueLocationUnlock(locationId); }
    std::optional<std::string> GetUnlockedVariantId(const std::string& itemId) const;
    /// None when it cannot be paid.
    const ItemData* GetNextUnlockItemData() const;
    /// Whether it can be paid or not; -1 when all is built.
    int GetNextUnlockPrice() const;
    void UnlockItem(const std::string& itemId, const std::string& variantId);

private:
    const ItemData* FindNextItem() const;

    ItemsUnlockStorage itemsUnlockStorage;
    LocationsUnlockStorage locationsUnlockStorage;
};

}  // namespace Modules::UiKit::Builder
