/*
 * Checks what the shop service offers, unlocks and remembers. Tests that need special data write
 * the shop file or the saved inventory first and then ask the hub for the service, which reads
 * them. Unlocking goes either directly through TryUnlockItem or through prizes handed out by the
 * rewards controller, and both must refuse an item that is already owned.
 */
#include "game/shop/ShopService.h"

#include "engine/EngineTest.h"
#include "game/ServicesHub.h"
#include "game/base/PlayerDataService.h"
#include "game/shop/TicketsRewardItem.h"

using namespace Mirovane;

class ShopServiceTest : public EngineTest {
protected:
    ServicesHub& hub = ServicesHub::Instance();
};

TEST_F(ShopServiceTest, NewPlayerOwnsThreeItemsAndUnlocksOthersOnce) {
    IShopService& shop = hub.ShopService();
    int owned = 0;
    // Targets are left out of the count, so the three are one set of starting skins and not the
    // targets owned from the beginning.
    for (const ShopItemPtr& item : shop.AllItems())
        owned += item->IsUnlocked && item->InventoryItem.ItemType() != InventoryItemType::Target;
    EXPECT_EQ(owned, 3);

    const ShopItemPtr won = shop.TryUnlockItem(CannonSkinType::Golden, true);
    ASSERT_TRUE(won);
    EXPECT_TRUE(won->IsNew);
    // Winning the cannon also puts it to use, without a separate selection.
    EXPECT_EQ(hub.PlayerDataService().Skins().CannonSkin(), CannonSkinType::Golden);
    // A second attempt returns null because the item is already owned.
    EXPECT_FALSE(shop.TryUnlockItem(CannonSkinType::Golden, true));
}

TEST_F(ShopServiceTest, OwnedItemsStayIfNoLongerOnOffer) {
    // Nothing is on offer here, so each item in the result must come from the saved inventory. The
    // unknown 1_99 is left out of the list and doesn't stop the others from loading.
    WriteContent("Data/Shop/Data_Shop.json", R"({ "class": "Mirovane.Data.ShopData",
        "rewardItems": { "Cannon": [], "Grindable": [], "Grinder": [], "Target": [] } })");
    hub.PrefsService().SetString("inventory_items", R"(["1_1","2_8","3_1","1_3","4_28","1_99"])");  // 99: of a newer version
    std::vector<std::string> owned;
    for (const ShopItemPtr& item : hub.ShopService().AllItems())
        if (item->IsUnlocked) owned.push_back(item->InventoryItem.ToString());
    EXPECT_THAT(owned, testing::UnorderedElementsAre("Cannon_Star", "Grindable_DarkBark", "Grinder_Purple", "Cannon_Golden",
                                                     "Target_Common_Llama"));
}

TEST_F(ShopServiceTest, NamesFilesWithoutNewItem) {
    // A second file for the Golden cannon, listed after the regular one, so it is the copy that
    // gets reported.
    WriteContent("Data/Copy.json", R"({ "class": "Mirovane.Data.CannonSkinRewardItemAsset", "skinType": "Golden" })");
    WriteContent("Data/Shop/Data_Shop.json", R"({ "class": "Mirovane.Data.ShopData", "rewardItems": { "Cannon": [
        "Data/Shop/RewardItems/Data_Shop_RewardItems_Cannon_Golden", "Data/Copy", "Data/Misspelled"],
        "Grindable": [], "Grinder": [], "Target": [] } })");
    ExpectLog("Data/Copy offers Cannon_Golden again");
    ExpectLog("Data/Misspelled is missing");
    // Asking for the service loads the shop data and causes both messages, so they have to be
    // expected beforehand.
    hub.ShopService();
}

TEST_F(ShopServiceTest, RewardCreatedInCodeIsReferenceCounted) {
    // Watches the reward without keeping it alive.
    std::weak_ptr<Data::TicketsRewardItem> reference;
    {
        const auto tickets = std::make_shared<Data::TicketsRewardItem>(30);
        reference = tickets;
        // The list mixes a reward owned by shared pointers with one that the controller hands out
        // as a plain pointer; both must work through the same pointer type.
        const std::vector<Data::RewardItemPtr> rewards{
            tickets, hub.ShopService().RewardItemsController().GetNextRewardItem(InventoryItemType::Cannon)};
        EXPECT_EQ(rewards[0]->RewardAmount(), 30);
        EXPECT_TRUE(rewards[1]->CreateInventoryItem());
    }
    // The local pointer and the list are gone by now, so nothing may still hold the reward.
    EXPECT_TRUE(reference.expired());
}

TEST_F(ShopServiceTest, GivesPrizesUntilNoneIsLeft) {
    IShopService& shop = hub.ShopService();
    RewardItemsController& prizes = shop.RewardItemsController();
    // Taken before the loop, because the count falls with each prize given.
    const int locked = prizes.GetLockedCount(InventoryItemType::Cannon);
    EXPECT_GT(locked, 0);
    for (int i = 0; i < locked; ++i) {
        Data::IRewardItem* prize = prizes.GetNextRewardItem(InventoryItemType::Cannon);
        ASSERT_TRUE(prize) << i;
        EXPECT_TRUE(prize->TryGive());
        // Giving the same prize again must fail, or the player would be rewarded twice for one
        // item.
        EXPECT_FALSE(prize->TryGive());
    }
    // Null tells callers that this category has run out.
    EXPECT_FALSE(prizes.GetNextRewardItem(InventoryItemType::Cannon));
    EXPECT_EQ(prizes.GetLockedCount(InventoryItemType::Cannon), 0);
}
