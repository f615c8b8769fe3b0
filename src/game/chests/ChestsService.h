#pragma once
#include "game/chests/ChestsData.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

/// Chooses the prizes for the nine chests; the screen gives them to the player.
class NineChests {
public:
    static constexpr int KeysRequiredToShowScreen = 3;

    NineChests(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<IShopService> shopService);

    /// Cycles through the item types; null if the player owns everything.
    Data::RewardItemPtr GetBestPrize();
    /// Which of the nine openings contains the best prize, 0 to 8.
    int BestPrizeOpenIndex();
    Data::RewardItemPtr GetTopCommonItem();
    /// Up to `count` different ones, in random order.
    std::vector<Data::RewardItemPtr> GetCommonItems(int count);

private:
    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<IShopService> shopService;
    Data::NineChestsSettings* nineChestsSettings;
};

/// Chooses the prize for the single chest after a level.
class SingleChest {
public:
    SingleChest(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<IShopService> shopService);
    Data::RewardItemPtr GetRewardItem();

private:
    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<IShopService> shopService;
    Data::SingleChestSettings* singleChestSettings;
};

}  // namespace Mirovane

namespace Hc::Services {

class IChestsService {
public:
    virtual ~IChestsService() = default;
    virtual Mirovane::NineChests& NineChests() = 0;
    virtual Mirovane::SingleChest& SingleChest() = 0;
};

class ChestsServiceImpl final : public Object, public IChestsService {
public:
    ChestsServiceImpl(const std::shared_ptr<IPrefsService>& prefsService, const std::shared_ptr<IShopService>& shopService)
        : nineChests(prefsService, shopService), singleChest(prefsService, shopService) {}
    Mirovane::NineChests& NineChests() override { return nineChests; }
    Mirovane::SingleChest& SingleChest() override { return singleChest; }

private:
    Mirovane::NineChests nineChests;
    Mirovane::SingleChest singleChest;
};

}  // namespace Hc::Services
