/*
 * Wraps the two kinds of reward, an item or tickets, behind one interface. TryAward passes the
 * reward on to the shop or currency service, and GetRewardName supplies the name for it. The
 * objects hold no state about whether they were already awarded.
 */
#pragma once
#include "game/base/CurrencyService.h"
#include "game/shop/ShopService.h"
#include "game/shop/TicketsRewardItem.h"

namespace Mirovane::MetaShop {

/// A reward with a fixed slot in the shop. Currently unused.
class IMetaShopReward {
public:
    virtual ~IMetaShopReward() = default;
    // False if nothing was given.
    virtual bool TryAward() = 0;
    virtual std::string GetRewardName() const = 0;
};

class MetaShopInventoryItemReward final : public Object, public IMetaShopReward {
public:
    MetaShopInventoryItemReward(std::shared_ptr<IShopService> shopService, const Mirovane::InventoryItem& item)
        : shopService(std::move(shopService)), item(item) {}
    const Mirovane::InventoryItem& InventoryItem() const { return item; }
    // A null result from the shop means that the item wasn't unlocked, and becomes false.
    bool TryAward() override { return shopService->TryUnlockItem(item, true) != nullptr; }
    std::string GetRewardName() const override { return RewardedVideoRewards::GetWithInventoryItem(item); }

private:
    std::shared_ptr<IShopService> shopService;
    Mirovane::InventoryItem item;
};

class MetaShopTicketsReward final : public Object, public IMetaShopReward {
public:
    MetaShopTicketsReward(std::shared_ptr<ICurrencyService> currencyService, int amount)
        : currencyService(std::move(currencyService)), amount(amount) {}
    int Amount() const { return amount; }
    // Tickets can be given any number of times: each call pays out the amount again.
    bool TryAward() override {
        currencyService->EarnMoney(amount);
        return true;
    }
    // A temporary reward item builds the name, so both classes use the same one for the same
    // amount.
    std::string GetRewardName() const override { return Data::TicketsRewardItem(amount).GetRewardName(); }

private:
    std::shared_ptr<ICurrencyService> currencyService;
    int amount;
};

}  // namespace Mirovane::MetaShop
