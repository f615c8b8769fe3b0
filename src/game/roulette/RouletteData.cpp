/*
 * Builds the wheel's prizes and draws one of them. GetRewardPack starts with tickets alone,
 * shuffles them and then puts skins in fixed places, so chance decides which ticket values give
 * way. GetRandomSpinReward works on whatever pack it is given, so the caller has to remove prizes
 * that can't be won.
 */
#include "game/roulette/RouletteData.h"

#include <numeric>

#include "engine/base/Random.h"
#include "game/ServicesHub.h"
#include "game/base/AbTestData.h"
#include "game/shop/ShopService.h"

namespace Mirovane::Data {

// Creates a reward of the class that owns the given field, and sets that field.
template <class T, class Skin>
static std::shared_ptr<RouletteRewardInfo> Prize(Skin T::*field, Skin skin) {
    auto prize = std::make_shared<T>();
    (*prize).*field = skin;
    return prize;
}

static std::shared_ptr<RouletteRewardInfo> Prize(const InventoryItem& item) {
    // An item of a type not named here is treated as a target.
    switch (item.ItemType()) {
        case InventoryItemType::Cannon:
            return Prize(&CannonRouletteRewardInfo::skinType, item.AsCannonSkin());
        case InventoryItemType::Grindable:
            return Prize(&GrindableRouletteRewardInfo::SkinType, item.AsGrindable());
        case InventoryItemType::Grinder:
            return Prize(&GrinderRouletteRewardInfo::SkinType, item.AsGrinderSkin());
        default:
            return Prize(&TargetRouletteRewardInfo::SkinType, item.AsTarget());
    }
}

RouletteData::Pack RouletteData::GetRewardPack() const {
    const AbTestData& remote = GetAbTestData();
    Pack pack;
    for (const int tickets : remote.rouletteTicketRewards) pack.push_back(Prize(&CurrencyRouletteRewardInfo::value, tickets));
    Random::Shuffle(pack);

    RewardItemsController& prizes = ServicesHub::Instance().ShopService().RewardItemsController();
    size_t position = 0;
    for (const auto type :
         {InventoryItemType::Cannon, InventoryItemType::Grindable, InventoryItemType::Grinder, InventoryItemType::Target}) {
        // Positions 0, 2, 4 and 6 are visited, so at() throws if the configuration has fewer than
        // seven ticket values.
        if (const RewardItemPtr item = prizes.GetNextRewardItem(type)) {
            pack.at(position) = Prize(*item->CreateInventoryItem());
        } else {
            int& value = static_cast<CurrencyRouletteRewardInfo&>(*pack.at(position)).value;
            // Fractions are cut off: 5 tickets times 1.5 become 7.
            value = static_cast<int>(static_cast<float>(value) * remote.rouletteNoSkinTicketsMultiplier);
        }
        // Advances whether or not a skin was found, so each item type keeps its own place.
        position += 2;
    }
    return pack;
}

std::shared_ptr<RouletteRewardInfo> RouletteData::GetRandomSpinReward(const Pack& data) const {
    const int total =
        std::accumulate(data.begin(), data.end(), 0, [](int sum, const auto& reward) { return sum + reward->WeightFromPack; });
    RandomSource random;
    int sum = 0;
    for (const auto& reward : data) {
        sum += reward->WeightFromPack;
        // A new number is drawn for each segment, instead of one for the whole loop; this is what
        // favours the earlier segments.
        if (sum >= random.Range(0, total + 1)) return reward;
    }
    // Reached with an empty pack, for example.
    throw NotImplementedError("Randomized reward is NULL in " + Name());
}

}  // namespace Mirovane::Data
