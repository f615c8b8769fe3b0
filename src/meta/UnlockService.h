#pragma once
#include <fmt/format.h>

#include <memory>

#include "meta/IUnlockService.h"
#include "meta/ParkItem.h"

namespace Modules::Meta {

// `Rules` contains what differs between parks: items, locations, and how unlocked ones are saved. See BuilderRules.h
// and FunFairRules.h.

/// Which variants of a park's items have been built.
template <class Rules>
class ItemsUnlockStorage {
public:
    explicit ItemsUnlockStorage(std::shared_ptr<typename Rules::Prefs> prefs) : prefsService(std::move(prefs)) {}
    static std::string GetPrefsKey(const std::string& itemId, const std::string& variantId) {
        return fmt::format("{}_{}_{}", Rules::ItemUnlockedPrefix, itemId, variantId);
    }
    /// In the order of the item's variants.
    std::vector<std::string> GetUnlockedVariantIds(const std::string& itemId) const {
        std::vector<std::string> ids = IdsOf(GetItem(Rules::ItemsUnlockOrder(), itemId).Variants(), &Rules::ItemVariant::VariantId);
        std::erase_if(ids, [&](const std::string& id) { return !prefsService->GetBool(GetPrefsKey(itemId, id), false); });
        return ids;
    }
    void UnlockVariantId(const std::string& itemId, const std::string& variantId) {
        prefsService->SetBool(GetPrefsKey(itemId, variantId), true);
    }

private:
    std::shared_ptr<typename Rules::Prefs> prefsService;
};

/// Which locations have been unlocked.
template <class Rules>
class LocationsUnlockStorage {
public:
    explicit LocationsUnlockStorage(std::shared_ptr<typename Rules::Prefs> prefs) : prefsService(std::move(prefs)) {}
    static std::string GetPrefsKey(const std::string& locationId) {
        return fmt::format("{}_{}", Rules::LocationUnlockedPrefix, locationId);
    }
    std::vector<std::string> GetUnlockedLocationIds() const {
        std::vector<std::string> ids = Rules::AllLocationIds();
        std::erase_if(ids, [&](const std::string& id) { return !prefsService->GetBool(GetPrefsKey(id), false); });
        return ids;
    }
    void UnlockLocation(const std::string& locationId) { prefsService->SetBool(GetPrefsKey(locationId), true); }

protected:
    std::shared_ptr<typename Rules::Prefs> prefsService;
};

/// What has been built in a park, and what is built next: items are built strictly in order, so one that is too
/// expensive blocks the rest. `Interface` is the service's public interface.
template <class Rules, class Items, class Locations, class Interface = IUnlockService>
class UnlockService : public Interface {
public:
    bool IsLocationUnlocked(const std::string& locationId) override {
        const auto has = [&](const std::vector<std::string>& ids) { return std::find(ids.begin(), ids.end(), locationId) != ids.end(); };
        return has(Rules::LocationIdsUnlockedByDefault()) || has(locationsUnlockStorage.GetUnlockedLocationIds());
    }
    void UnlockLocation(const std::string& locationId) override { locationsUnlockStorage.UnlockLocation(locationId); }
    std::optional<std::string> GetUnlockedVariantId(const std::string& itemId) override {
        const std::vector<std::string> ids = itemsUnlockStorage.GetUnlockedVariantIds(itemId);
        return ids.empty() ? std::nullopt : std::optional(ids.front());
    }

protected:
    explicit UnlockService(const std::shared_ptr<typename Rules::Prefs>& prefs)
        : itemsUnlockStorage(prefs), locationsUnlockStorage(prefs) {}
    const typename Rules::ItemData* FindNextItem() {
        for (const auto& item : Rules::ItemsUnlockOrder())
            if (!item.Variants().empty() && !GetUnlockedVariantId(item.Id())) return &item;
        return nullptr;
    }

    Items itemsUnlockStorage;
    Locations locationsUnlockStorage;
};

}  // namespace Modules::Meta
