/*
 * Buys items by tapping in the shop and compares the result with the player's wealth. Each test
 * enters the shop with an exact balance, then checks the popup, the money label, or snapshots of
 * the wealth from before and after the purchase.
 */
#include "engine/EngineTest.h"
#include "engine/ui/Label.h"
#include "game/GameManager.h"
#include "game/shop/ShopService.h"
#include "play/KilledGame.h"

using namespace Mirovane;

/// Buys items in the shop.
class ShopPlayTest : public EngineTest {
protected:
    void EnterShop(int money) {
        game.emplace(Play::Options{.level = 3, .frame = 1.0 / 30});
        ASSERT_TRUE(game->WaitForGrinding());
        ServicesHub& hub = ServicesHub::Instance();
        // Earns just the difference, so the balance becomes exactly `money` whatever the start at
        // this level has brought.
        hub.CurrencyService().EarnMoney(money - hub.CurrencyService().GetMoney());
        hub.ShopService().ResetNewItems();
        GameManager::Instance()->RequestGameState(GameStateType::Shop);
        game->Run(1);
    }
    // A failed ASSERT returns from this helper only; the test itself goes on.
    void Tap(const char* path) { ASSERT_TRUE(game->TapObject(path)) << path; }

    std::optional<Play> game;
};

/// Open build/pictures/prizes_purchase.png.
TEST_F(ShopPlayTest, PresentsPurchase) {
    EnterShop(320);
    game->StartFilmstrip(0.15);
    game->Run(0.3);
    Tap("Gui_Screens_Shop/OpenNew/Available");
    game->Run(2.4);
    Tap("Gui_Common_NewItemUnlockPanel/Close/CloseButton");
    EXPECT_TRUE(game->RunUntil([] { return !Play::Find("Gui_Common_NewItemUnlockPanel"); }));
    game->Run(0.3);
    game->SaveFilmstrip("prizes_purchase");
    Tap("Gui_Screens_Shop/Close");  // nothing covers it any more
}

TEST_F(ShopPlayTest, MoneyCounterIsRightAfterPurchaseDuringCoinFlight) {
    EnterShop(300);
    Tap("Gui_Screens_Shop/AdsButton/Button");
    // Goes on as soon as the balance exceeds 300, so the purchase comes shortly after the reward.
    EXPECT_TRUE(game->RunUntil([] { return Wealth::Now().money > 300; }));
    game->Run(0.2);
    Tap("Gui_Screens_Shop/OpenNew/Available");
    game->Run(4);
    EXPECT_EQ(Play::Find("Gui_Screens_Shop/Tickets")->GetComponentInChildren<Label>()->text, std::to_string(Wealth::Now().money));
}

TEST_F(ShopPlayTest, PurchaseIsAtomic) {
    EnterShop(620);
    KilledGame killed;
    const Wealth before = Wealth::Now();
    killed.Watch(*game, 0.1);
    constexpr Vector2 buyButton(0.72f, 0.125f);
    game->Tap(buyButton);
    game->Tap(buyButton);  // a second click buys nothing
    killed.Watch(*game, 2);
    const Wealth after = Wealth::Now();
    // One purchase costs 250, so 620 becomes 370 and there is one more item. The keys must stay as
    // they were.
    EXPECT_EQ(after, (Wealth{before.keys, 370, before.items + 1}));
    game.reset();
    killed.ExpectOneOf(before, after);
}
