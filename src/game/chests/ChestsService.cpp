/*
 * Picks chest prizes from the settings and the shop. Best prizes and single chest prizes rotate
 * through their item types, each with its own position in the prefs, so the rotation carries on
 * between visits. Ticket prizes are drawn at random and leave nothing behind.
 */
#include "game/chests/ChestsService.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "game/DataHub.h"
#include "game/base/AbTestData.h"

namespace Mirovane {

namespace {

/// The next item of the first type that still has one. The search continues where the last one ended.
Data::RewardItemPtr NextItemOfTypes(const std::vector<InventoryItemType>& types, const char* indexKey, IPrefsService& prefs,
                                    IShopService& shop) {
    if (types.empty()) return nullptr;
    const int count = static_cast<int>(types.size());
    // Brings any stored number into range, even if the list has become shorter or the number is
    // negative: with five types, 7 gives 2 and -1 gives 4.
    const int start = (prefs.GetInt(indexKey, 0) % count + count) % count;
    int index = start;
    Data::RewardItemPtr item = nullptr;
    do {
        item = shop.RewardItemsController().GetNextRewardItem(types[static_cast<size_t>(index)]);
        index = (index + 1) % count;
    } while (!item && index != start);
    // Stores the type after the one that delivered. If a full turn found nothing, this is the
    // start again.
    prefs.SetInt(indexKey, index);
    return item;
}

}  // namespace

NineChests::NineChests(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<IShopService> shop)
    : prefsService(std::move(prefs)),
      shopService(std::move(shop)),
      nineChestsSettings(&Data::DataHub::Instance().Chests()->NineChestsSettings()) {}

Data::RewardItemPtr NineChests::GetBestPrize() {
    return NextItemOfTypes(nineChestsSettings->BestPrizes(), Hc::PrefsKeys::Chests::BestPrizeIndex, *prefsService, *shopService);
}

int NineChests::BestPrizeOpenIndex() {
    const std::vector<int>& indices = GetAbTestData().bestPrizeOpenIndices;
    const int count = static_cast<int>(indices.size());
    // Reads the counter after GetBestPrize has moved it. With positions {4, 7, 2} a counter of 1
    // gives 7.
    const int index = (prefsService->GetInt(Hc::PrefsKeys::Chests::BestPrizeIndex, 0) % count + count) % count;
    return std::clamp(indices[static_cast<size_t>(index)], 0, 8);
}

Data::RewardItemPtr NineChests::GetTopCommonItem() {
    const std::vector<Data::RewardItemPtr> prizes = nineChestsSettings->TopCommonPrizes();
    return prizes.empty() ? nullptr : prizes[static_cast<size_t>(Random::Range(0, static_cast<int>(prizes.size())))];
}

std::vector<Data::RewardItemPtr> NineChests::GetCommonItems(int count) {
    std::vector<Data::RewardItemPtr> prizes = nineChestsSettings->CommonPrizes();
    Random::Shuffle(prizes);
    // Asks for at least one, but never more than exist, since growing the vector would add null
    // entries.
    prizes.resize(std::min(prizes.size(), static_cast<size_t>(std::max(count, 1))));
    return prizes;
}

SingleChest::SingleChest(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<IShopService> shop)
    : prefsService(std::move(prefs)),
      shopService(std::move(shop)),
      singleChestSettings(&Data::DataHub::Instance().Chests()->SingleChestSettings()) {}

Data::RewardItemPtr SingleChest::GetRewardItem() {
    return NextItemOfTypes(singleChestSettings->Rewards(), Hc::PrefsKeys::Chests::SingleChestRewardIndex, *prefsService, *shopService);
}

}  // namespace Mirovane
