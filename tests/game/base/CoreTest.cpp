/*
 * Tests level codes, balances, the shop and its prizes directly on the services, without starting
 * the game. The services come from the shared ServicesHub, and each test begins with the state of
 * a new player. Within a test the calls build on each other, since balances and unlocked items are
 * kept.
 */
#include "engine/EngineTest.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/levels/LevelInfo.h"
#include "game/shop/ShopService.h"
#include "game/shop/TicketsRewardItem.h"

using namespace Engine;
using namespace Mirovane;

class CoreTest : public EngineTest {
protected:
    ServicesHub& hub = ServicesHub::Instance();
};

// The first letter of a code selects the type, the number minus one is the index, and the trailing
// letters number the camera like spreadsheet columns. So "s" is 19, "aa" is 26 + 1 = 27 and "af"
// is 26 + 6 = 32. Without letters, as in "d2", the camera is 0.
TEST_F(CoreTest, ParsesLevelCodes) {
    struct {
        const char* code;
        LevelType type;
        int index;
        int camera;
    } const cases[]{{"a1s", LevelType::Default, 0, 19}, {"a2aa", LevelType::Default, 1, 27}, {"e3af", LevelType::Mortar, 2, 32},
                    {"d2", LevelType::Minigun, 1, 0},   {"c1j", LevelType::Boss, 0, 10},     {"b5ab", LevelType::Bonus, 4, 28}};
    for (const auto& each : cases) {
        const LevelInfo info = LevelGroups::ParseLevelStringItem(each.code);
        EXPECT_EQ(info.LevelType(), each.type) << each.code;
        EXPECT_EQ(info.LevelIndex(), each.index) << each.code;
        EXPECT_EQ(static_cast<int>(info.ShootingGalleryCameraMode()), each.camera) << each.code;
    }
    // An empty entry between two commas is an error and is not skipped.
    EXPECT_THROW(LevelGroups("a1,,a2"), FormatError);

    // Level numbers start at 1, so with three entries number 4 is the first entry again.
    LevelGroups groups("a1s,a2aa,e1af");
    EXPECT_EQ(groups.GetLevelInfo(4).LevelIndex(), 0);  // starts again after the last one
}

TEST_F(CoreTest, SavesBalancesAndReportsMoneyChanges) {
    ICurrencyService& currency = hub.CurrencyService();
    int changes = 0;
    hub.GameEventService().CurrencyEvents().MoneyChanged.Add([&](const auto&...) { ++changes; });
    currency.EarnMoney(70);
    currency.SpendMoney(30);
    currency.EarnKeys(2);
    EXPECT_EQ(currency.GetMoney(), 40);
    EXPECT_EQ(hub.PrefsService().GetInt("money_amount", 0), 40);
    EXPECT_EQ(hub.PrefsService().GetInt("keys_amount", 0), 2);
    // Spending more than the balance of 40 throws and changes nothing. Neither this attempt nor
    // the keys count as a change of money, which leaves two.
    EXPECT_THROW(currency.SpendMoney(41), ArgumentOutOfRangeError);
    EXPECT_EQ(currency.GetMoney(), 40);
    EXPECT_EQ(changes, 2);
}

TEST_F(CoreTest, NewPlayerOwnsThreeItemsAndUnlocksOthersOnce) {
    IShopService& shop = hub.ShopService();
    int owned = 0;
    // Unlocked targets are left out of the count of three.
    for (const ShopItemPtr& item : shop.AllItems())
        owned += item->IsUnlocked && item->InventoryItem.ItemType() != InventoryItemType::Target;
    EXPECT_EQ(owned, 3);

    // Unlocking also puts the new skin on the cannon. A second attempt for the same item returns
    // nothing.
    const ShopItemPtr won = shop.TryUnlockItem(CannonSkinType::Golden, true);
    ASSERT_TRUE(won);
    EXPECT_TRUE(won->IsNew);
    EXPECT_EQ(hub.PlayerDataService().Skins().CannonSkin(), CannonSkinType::Golden);
    EXPECT_FALSE(shop.TryUnlockItem(CannonSkinType::Golden, true));
}

// One list holds a reward made here and one that comes from the controller. The weak pointer shows
// that the first is freed as soon as the list and the local pointer are gone.
TEST_F(CoreTest, RewardCreatedInCodeIsReferenceCounted) {
    std::weak_ptr<Data::TicketsRewardItem> made;
    {
        const auto tickets = std::make_shared<Data::TicketsRewardItem>(30);
        made = tickets;
        const std::vector<Data::RewardItemPtr> rewards{
            tickets, hub.ShopService().RewardItemsController().GetNextRewardItem(InventoryItemType::Cannon)};
        EXPECT_EQ(rewards[0]->RewardAmount(), 30);
        EXPECT_TRUE(rewards[1]->CreateInventoryItem());
    }
    EXPECT_TRUE(made.expired());
}

TEST_F(CoreTest, GivesPrizesUntilNoneIsLeft) {
    IShopService& shop = hub.ShopService();
    RewardItemsController& prizes = shop.RewardItemsController();
    const int locked = prizes.GetLockedCount(InventoryItemType::Cannon);
    EXPECT_GT(locked, 0);
    // Each prize given unlocks one cannon, so as many rounds as there were locked ones use them
    // all up. Giving the same prize twice fails, and after the last round the controller returns
    // null.
    for (int i = 0; i < locked; ++i) {
        Data::IRewardItem* prize = prizes.GetNextRewardItem(InventoryItemType::Cannon);
        ASSERT_TRUE(prize) << i;
        EXPECT_TRUE(prize->TryGive());
        EXPECT_FALSE(prize->TryGive());
    }
    EXPECT_FALSE(prizes.GetNextRewardItem(InventoryItemType::Cannon));
    EXPECT_EQ(prizes.GetLockedCount(InventoryItemType::Cannon), 0);
}
