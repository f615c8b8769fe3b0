#pragma once
#include "game/base/PrefsService.h"
#include "game/fair/FunFairData.h"

namespace Hc::Services {

/// Which variants of the fun fair's items were built.
class ItemsUnlockStorage {
public:
    ItemsUnlockStorage(std::shared_ptr<IPrefsService> prefsService, const Mirovane::Data::FunFairData& funFairData)
        : prefsService(std::move(prefsService)), funFairData(funFairData) {}
    /// In the order of the item's variants.
    std::vector<std::string> GetUnlockedVariantIds(const std::string& itemId) const;
    void UnlockVariant(const std::string& itemId, const std::string& variantId);

private:
    std::shared_ptr<IPrefsService> prefsService;
    const Mirovane::Data::FunFairData& funFairData;
};

/// Which of its locations were opened.
class LocationsUnlockStorage {
public:
    explicit LocationsUnlockStorage(std::shared_ptr<IPrefsService> prefsService) : prefsService(std::move(prefsService)) {}
    std::vector<std::string> GetUnlockedLocationIds() const;
    void UnlockLocation(const std::string& locationId);

private:
    std::shared_ptr<IPrefsService> prefsService;
};

}  // namespace Hc::Services
