#pragma once
#include "game/base/GameEventService.h"
#include "game/fair/FunFairRules.h"
#include "meta/UnlockService.h"

namespace Hc::Services {

class ICurrencyService;

using Mirovane::FunFair::FunFairRules;
using Mirovane::Services::Events::IGameEventService;

/// Which looks of the fun fair's items were built.
class ItemsUnlockStorage final : public Modules::Meta::ItemsUnlockStorage<FunFairRules> {
    using Modules::Meta::ItemsUnlockStorage<FunFairRules>::ItemsUnlockStorage;
};

/// Which of its locations were opened.
class LocationsUnlockStorage final : public Modules::Meta::LocationsUnlockStorage<FunFairRules> {
    using Modules::Meta::LocationsUnlockStorage<FunFairRules>::LocationsUnlockStorage;
};

/// What was built at the fun fair, and what comes next. It neither takes hammers nor gives any.
class IFunFairUnlockService : public Modules::Meta::IUnlockService {
public:
    /// The next item, when there are hammers enough for it.
    virtual const Mirovane::Data::ItemData* GetNextUnlockItemData() = 0;
    /// Its price whatever the player has; -1 when all is built.
    virtual int GetNextUnlockHammersPrice() = 0;
    virtual void UnlockItem(const std::string& itemId, const std::string& variantId) = 0;
};

class FunFairUnlockServiceImpl final
    : public Object,
      public Modules::Meta::UnlockService<FunFairRules, ItemsUnlockStorage, LocationsUnlockStorage, IFunFairUnlockService> {
public:
    FunFairUnlockServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<ICurrencyService> currencyService,
                             std::shared_ptr<IGameEventService> gameEventService);
    const Mirovane::Data::ItemData* GetNextUnlockItemData() override;
    int GetNextUnlockHammersPrice() override;
    void UnlockItem(const std::string& itemId, const std::string& variantId) override;

private:
    std::shared_ptr<ICurrencyService> currencyService;
    std::shared_ptr<IGameEventService> gameEventService;
};

}  // namespace Hc::Services
