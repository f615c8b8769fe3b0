/*
 * Checks that saved player data survives entries the game can't interpret. Strings are written
 * straight to the preferences, the code under test reads them, and the string it writes back is
 * compared in full. Inventory entries and paid prizes both keep what wasn't understood, so that it
 * isn't lost on the next save.
 */
#include "engine/EngineTest.h"
#include "framework/ioc/ServiceContainer.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/shop/PaidPrizes.h"
#include "game/shop/ShopService.h"

using namespace Mirovane;

class InventoryTest : public EngineTest {
protected:
    std::string Stored() { return *hub.PrefsService().GetString("inventory_items", ""); }
    ServicesHub& hub = ServicesHub::Instance();
};

TEST_F(InventoryTest, KeepsUnreadableEntries) {
    // Each stored text holds three readable items and one bad entry. Saving writes the readable
    // ones, then the added 1_3, and puts the bad entry last, wherever it stood before.
    const struct {
        const char *stored, *unreadable, *saved;
    } cases[]{
        {R"(["1_1","2_8","7_5","3_1"])", R"("7_5")", R"(["1_1","2_8","3_1","1_3","7_5"])"},                 // unknown item type
        {R"(["1_1","1_99","2_8","3_1"])", R"("1_99")", R"(["1_1","2_8","3_1","1_3","1_99"])"},              // unknown item
        {R"(["1_1",{"gift":3},"2_8","3_1"])", R"({"gift":3})", R"(["1_1","2_8","3_1","1_3",{"gift":3}])"},  // unknown format
        {R"(["1_1","2_8","3_1","4_)", R"("4_")", R"(["1_1","2_8","3_1","1_3","4_"])"},                      // truncated
    };
    for (const auto& each : cases) {
        hub.PrefsService().SetString("inventory_items", each.stored);
        // A separate service is built for each case, so that it reads the text stored just above.
        InventoryService inventory(hub.Container().GetRequiredService<IPrefsService>());
        EXPECT_EQ(inventory.GetAllItems().size(), 3u) << each.stored;
        EXPECT_THAT(log, testing::Contains(testing::HasSubstr(each.unreadable)));
        EXPECT_TRUE(inventory.TryAddItem(CannonSkinType::Golden, true));
        EXPECT_EQ(Stored(), each.saved);
    }
}

TEST_F(InventoryTest, KeepsUnknownPaidPrizesAndGivesOthers) {
    WriteContent("Data/Shop/Data_Shop.json", R"({ "class": "Mirovane.Data.ShopData", "rewardItems": {
        "Cannon": ["Data/Shop/RewardItems/Data_Shop_RewardItems_Cannon_Golden"], "Grindable": [], "Grinder": [], "Target": [] } })");
    hub.PrefsService().SetString("paid_prizes", "5_1 1_99 0_40 1_3 1_4");  // 1_4 is no longer on offer
    PaidPrizes::GiveAll();
    // The entry 0_40 pays 40 in money, while 1_3 and 1_4 become the Golden and Ice cannons. Ice is
    // given although the shop data above lists Golden alone.
    EXPECT_EQ(hub.CurrencyService().GetMoney(), 40);
    EXPECT_TRUE(hub.InventoryService().HasItem(CannonSkinType::Golden));
    EXPECT_TRUE(hub.InventoryService().HasItem(CannonSkinType::Ice));
    // Delivered prizes leave the list, so they can't be given twice; the two unknown ones wait in
    // their old order.
    EXPECT_EQ(hub.PrefsService().GetString("paid_prizes", ""), "5_1 1_99");
}
