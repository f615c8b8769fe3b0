/*
 * Checks the rules behind rewards and progress: cash ranges, power meter slots, fair locations and
 * the roulette wheel. Most settings come from short JSON texts through From, so expected values
 * can be read next to their input. The wheel test uses the hub's data instead and changes state as
 * it goes: it first looks at a new player's wheel, then unlocks the shop items and alters the
 * ticket rewards, so its steps depend on their order.
 */
#include <gmock/gmock.h>

#include <nlohmann/json.hpp>

#include "engine/base/Json.h"
#include "game/DataHub.h"
#include "game/GameTest.h"
#include "game/ServicesHub.h"
#include "game/fair/FunFairData.h"
#include "game/powermeter/PowerMeterData.h"
#include "game/roulette/RouletteData.h"
#include "game/shop/CashRangeRewardData.h"
#include "game/shop/MetaShopData.h"
#include "game/shop/ShopService.h"

using namespace Engine;
using namespace Mirovane;
using namespace Mirovane::Data;
using testing::ElementsAre;
using testing::UnorderedElementsAreArray;

class MetaSettingsTest : public GameTest {
protected:
    template <class T>
    static T From(const char* json) {
        // Reading starts from a default object, so a test's JSON needs just the fields it is
        // about.
        T settings;
        ReadJson(ParseJson(json), settings);
        return settings;
    }
};

TEST_F(MetaSettingsTest, CashRangeUsesSteps) {
    const auto largest = [](const CashRangeRewardData& range) {
        int result = 0;
        for (int i = 0; i < 500; ++i) {
            const int amount = range.Generate();
            // A step of 0 counts as 1 here, which also avoids a division by zero.
            EXPECT_EQ((amount - range.CashRange().x) % std::max(range.CashStep(), 1), 0);
            EXPECT_GE(amount, range.CashRange().x);
            result = std::max(result, amount);
        }
        return result;
    };
    // Steps of 10 from 100 reach 300; the next, 310, would exceed 305, so the upper bound itself
    // can't be drawn. The 21 possible amounts make 500 draws ample to meet the largest.
    EXPECT_EQ(largest({100, 305, 10}), 300);
    EXPECT_EQ(largest({50, 50, 10}), 50);
    EXPECT_EQ(largest({1, 7, 0}), 7);
    // With a negative step a single draw has to give the upper bound, so no sampling is needed.
    EXPECT_EQ(CashRangeRewardData(1, 7, -1).Generate(), 7);
}

TEST_F(MetaSettingsTest, SlotsHaveOwnSettings) {
    const auto powerMeter = From<PowerMeterData>(
        R"({"slot1RewardTypesOrder":["Cannon"],"slot2RewardTypesOrder":["Grinder"],"slot3RewardTypesOrder":["Target","Grindable"]})");
    using enum InventoryItemType;
    // Slots are joined from the last to the first, while the order inside a slot is kept: Target
    // and Grindable of slot 3, then Grinder, then Cannon.
    EXPECT_THAT(powerMeter.GetItemRewardOrderData(), ElementsAre(Target, Grindable, Grinder, Cannon));
    // Three slots have the indices 0 to 2, which is why 3 is rejected below.
    EXPECT_EQ(powerMeter.GetMaxGenerationIndex(), 2);
    EXPECT_THROW(powerMeter.GetTicketsRewardData(3), ArgumentOutOfRangeError);
    EXPECT_THROW(MetaShopData().GetTicketsRangeRewardData(-1), ArgumentOutOfRangeError);
}

TEST_F(MetaSettingsTest, FunFairDataFindsLocationsAndItems) {
    const auto fair = From<FunFairData>(R"({"simpleLocationIds":["Entrance"],"itemsUnlockOrder":[{"id":"a"},{"id":"b"},{"id":"b"}]})");
    // The JSON names Entrance alone; the six bonus entries are added by the data class, and
    // repeated ids stay in the list.
    EXPECT_THAT(fair.AllLocationIds(),
                ElementsAre("Entrance", "KitchenBonus", "KitchenBonus", "PiratesBonus", "PiratesBonus", "PiratesBonus", "PiratesBonus"));
    EXPECT_EQ(fair.GetLocationIdOpenedWithEnvironment(EnvironmentType::MinigunKitchen), "KitchenBonus");
    EXPECT_EQ(fair.GetLocationIdOpenedWithEnvironment(EnvironmentType::DefaultBlue), std::nullopt);
    EXPECT_EQ(FunFairDataExtension::GetItemData(fair, "a").Id(), "a");
    // An id must match exactly one item: b is there twice and c not at all, and both throw.
    for (const char* id : {"b", "c"}) EXPECT_THROW(FunFairDataExtension::GetItemData(fair, id), InvalidOperationError) << id;
    EXPECT_TRUE(FunFairData::CheckItemsOrderDuplicates(DataHub::Instance().FunFair()->ItemsUnlockOrder()));
}

TEST_F(MetaSettingsTest, WheelContainsItemsThePlayerLacks) {
    const RouletteData& wheel = *DataHub::Instance().Roulette();
    // Picks the ticket values in wheel order; the cast yields null for rewards of other kinds,
    // which are skipped.
    const auto tickets = [](const RouletteData::Pack& pack) {
        std::vector<int> values;
        for (const auto& reward : pack)
            if (const auto* currency = dynamic_cast<const CurrencyRouletteRewardInfo*>(reward.get())) values.push_back(currency->value);
        return values;
    };
    const RouletteData::Pack pack = wheel.GetRewardPack();
    ASSERT_EQ(pack.size(), 8u);
    EXPECT_EQ(tickets(pack).size(), 4u);
    using enum RouletteRewardType;
    for (const auto& [index, type] :
         std::vector<std::pair<size_t, RouletteRewardType>>{{0, Cannon}, {2, Grindable}, {4, Grinder}, {6, Target}})
        EXPECT_EQ(pack[index]->Type(), type) << index;

    // With the shop items unlocked, the wheel has no skins left to offer and fills their places
    // with tickets.
    for (const ShopItemPtr& item : ServicesHub::Instance().ShopService().AllItems())
        ServicesHub::Instance().ShopService().TryUnlockItem(item->InventoryItem, false);
    EXPECT_THAT(tickets(wheel.GetRewardPack()), UnorderedElementsAreArray(abTestData->rouletteTicketRewards));
    // Tickets in place of an item are multiplied.
    abTestData->rouletteTicketRewards.assign(8, 10);
    // Even positions stand in for items: 10 * 1.25 = 12.5, which becomes 12 as a whole number. Odd
    // positions were tickets anyway and stay at 10.
    abTestData->rouletteNoSkinTicketsMultiplier = 1.25f;
    EXPECT_THAT(tickets(wheel.GetRewardPack()), ElementsAre(12, 10, 12, 10, 12, 10, 12, 10));
    // There is nothing to choose from in an empty pack, so it throws instead of returning a
    // reward.
    EXPECT_THROW(wheel.GetRandomSpinReward({}), NotImplementedError);
}
