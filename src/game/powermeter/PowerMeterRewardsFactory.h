#pragma once
#include "game/shop/IRewardItem.h"

namespace Hc::Services {
class IPrefsService;
class IShopService;
}  // namespace Hc::Services

namespace Mirovane::PowerMeter {

/// Decides what the three blows of one visit win. Each visit goes on where the last one ended, so that
/// the kinds of things take turns.
class PowerMeterRewardsFactory {
public:
    PowerMeterRewardsFactory(IPrefsService& prefsService, IShopService& shopService)
        : prefsService(prefsService), shopService(shopService) {}

    /// One for each blow, the first for the first.
    std::vector<Data::RewardItemPtr> GenerateRewards();

private:
    int GenerationIndex() const;
    void SetGenerationIndex(int value);
    /// The kinds for a blow of which something is still to be won.
    std::vector<InventoryItemType> AvailableTypes(int slotIndex) const;

    IPrefsService& prefsService;
    IShopService& shopService;
};

}  // namespace Mirovane::PowerMeter
