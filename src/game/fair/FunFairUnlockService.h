#pragma once
#include "game/base/GameEventService.h"
#include "game/fair/FunFairRules.h"
#include "meta/UnlockService.h"

namespace Hc::Services {

class ICurrencyService;

using Mirovane::FunFair::FunFairRules;
using Mirovane::Services::Events::IGameEventService;

/// Which variants of the fun fair's items have been built.
class ItemsUnlockStorage final : public Modules::Meta::ItemsUnlockStorage<FunFairRules> {
    using Modules::Meta::ItemsUnlockStorage<FunFairRules>::ItemsUnlockStorage;
};

/// Which of its locations have been unlocked.
class LocationsUnlockStorage final : public Modules::Meta::LocationsUnlockStorage<FunFairRules> {
    using Modules::Meta::LocationsUnlockStorage<FunFairRules>::LocationsUnlockStorage;
};

/// What has been built at the fun fair, and what comes next. Doesn't change the number of hammers.
class IFunFairUnlockService : public Modules::Meta::IUnlockService {
public:
    /// The next item, if the player has enough hammers for it; otherwise null.
    virtual const Mirovane::Data::ItemData* GetNextUnlockItemData() = 0;
    /// Regardless of how many hammers the player has; -1 if everything is built.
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
