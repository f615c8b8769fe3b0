#pragma once
#include "game/base/GameEventService.h"
#include "game/fair/FunFairStorages.h"

namespace Hc::Services {

class ICurrencyService;

using Mirovane::Services::Events::IGameEventService;

/// What was built at the fun fair, and what comes next. It neither takes hammers nor gives any.
class IFunFairUnlockService {
public:
    virtual ~IFunFairUnlockService() = default;
    /// The next item, when there are hammers enough for it.
    virtual const Mirovane::Data::ItemData* GetNextUnlockItemData() = 0;
    /// Its price whatever the player has; -1 when all is built.
    virtual int GetNextUnlockHammersPrice() = 0;
    /// The look in which an item was built.
    virtual std::optional<std::string> GetUnlockedVariantId(const std::string& itemId) = 0;
    virtual void UnlockItem(const std::string& itemId, const std::string& variantId) = 0;
    virtual bool IsLocationUnlocked(const std::string& locationId) = 0;
    virtual void UnlockLocation(const std::string& locationId) = 0;
};

class FunFairUnlockServiceImpl final : public Object, public IFunFairUnlockService {
public:
    FunFairUnlockServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<ICurrencyService> currencyService,
                             std::shared_ptr<IGameEventService> gameEventService);
    const Mirovane::Data::ItemData* GetNextUnlockItemData() override;
    int GetNextUnlockHammersPrice() override;
    std::optional<std::string> GetUnlockedVariantId(const std::string& itemId) override;
    void UnlockItem(const std::string& itemId, const std::string& variantId) override;
    bool IsLocationUnlocked(const std::string& locationId) override;
    void UnlockLocation(const std::string& locationId) override;

private:
    const Mirovane::Data::ItemData* FindNextItemDataToUnlock() const;

    const Mirovane::Data::FunFairData& funFairData;
    ItemsUnlockStorage itemsUnlockStorage;
    LocationsUnlockStorage locationsUnlockStorage;
    std::shared_ptr<ICurrencyService> currencyService;
    std::shared_ptr<IGameEventService> gameEventService;
};

}  // namespace Hc::Services
