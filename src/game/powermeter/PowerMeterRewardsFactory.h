#pragma once
#include "game/shop/IRewardItem.h"

namespace Hc::Services {
class IPrefsService;
class IShopService;
}  // namespace Hc::Services

namespace Mirovane::PowerMeter {

/// Chooses the rewards for the three hits of a visit. Each visit continues where the last one ended, so that
/// the types of items alternate.
class PowerMeterRewardsFactory {
public:
    PowerMeterRewardsFactory(IPrefsService& prefsService, IShopService& shopService)
        : prefsService(prefsService), shopService(shopService) {}

    /// One per hit, in order.
    std::vector<Data::RewardItemPtr> GenerateRewards();

private:
    int GenerationIndex() const;
    void SetGenerationIndex(int value);
    /// The types for a hit that still have something to win.
    std::vector<InventoryItemType> AvailableTypes(int slotIndex) const;

    IPrefsService& prefsService;
    IShopService& shopService;
};

}  // namespace Mirovane::PowerMeter
