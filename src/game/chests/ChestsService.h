#pragma once
#include "game/chests/ChestsData.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

/// Prizes of the room with nine chests. It only chooses; the screen gives them.
class NineChests {
public:
    static constexpr int KeysRequiredToShowScreen = 3;

    NineChests(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<IShopService> shopService);

    /// Walks the kinds in turn; none when the player owns everything.
    Data::RewardItemPtr GetBestPrize();
    /// At which of the nine openings the best prize comes, 0 to 8.
    int BestPrizeOpenIndex();
    Data::RewardItemPtr GetTopCommonItem();
    /// Different ones, in random order.
    std::vector<Data::RewardItemPtr> GetCommonItems(int count);

private:
    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<IShopService> shopService;
    Data::NineChestsSettings* nineChestsSettings;
};

/// The one chest after a level.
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
