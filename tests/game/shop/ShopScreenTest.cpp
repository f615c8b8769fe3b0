/*
 * Drives the shop screen as a player would, pressing tabs and buttons and dragging pages, and
 * checks what is shown. ShopScreenTest clears the scene around the shop; ShopPagesTest builds on
 * it, opens the targets tab and adds simulated drags. The page tests combine Drag, Release and
 * ExpectToRestAt, in that order, because Drag leaves the finger down. Several run at different
 * frame rates, since scrolling must not depend on frame length.
 */
#include "game/shop/ShopScreen.h"

#include "engine/scene/Scene.h"
#include "game/base/CurrencyService.h"
#include "game/gui/ScreensTest.h"

class ShopScreenTest : public ScreensTest {
protected:
    // The loader and the active level would otherwise share the scene with the screen, and items
    // unlocked at the start would still be marked as new.
    ShopScreenTest() {
        Scene::Find("Loader")->SetActive(false);
        hub.LevelService().DisposeActiveLevel();
        hub.ShopService().ResetNewItems();
    }
};

TEST_F(ShopScreenTest, RendersShop) {
    for (const CannonSkinType skin : {CannonSkinType::Classic, CannonSkinType::Golden, CannonSkinType::Ice})
        hub.ShopService().TryUnlockItem(skin, false);
    // Clearing the marks here leaves Red, unlocked further down, as the one item marked new.
    hub.ShopService().ResetNewItems();
    hub.CurrencyService().EarnMoney(600);
    hub.ShopService().TryUnlockItem(GrinderSkinType::Red, false);
    auto* shop = Show<ShopScreen>(ScreenType::Shop);
    RunFrames(1);
    TakePicture();
    Run(2);
    TakePicture();
    shop->GetTransform().Find("Tabs/TabCannon")->GetComponent<Button>()->Press();
    Run(1);
    TakePicture();
    shop->GetTransform().Find("Tabs/TabTarget")->GetComponent<Button>()->Press();
    Run(1);
    TakePicture();
    shop->GetTransform().Find("OpenNew/Available")->GetComponent<Button>()->Press();
    // A short run catches the purchase midway; the longer one after it shows the outcome.
    Run(0.2);
    TakePicture();
    Run(1.5);
    TakePicture();
    SavePictures("prizes_shop");
}

/// A disabled button shows the price, or that there is nothing left to buy.
TEST_F(ShopScreenTest, DisabledBuyButtonShowsReason) {
    const auto buyButtonState = [](const ShopScreen* shop) -> std::string {
        const Transform* button = shop->GetTransform().Find("OpenNew");
        if (button->Find("Available")->Owner().IsActive()) return "enabled";
        const bool isTooExpensive = button->Find("NonAvailable/Face/Row")->Owner().IsActive();
        // Exactly one of the two reasons may be visible.
        EXPECT_NE(isTooExpensive, button->Find("NonAvailable/Face/AllOwned")->Owner().IsActive());
        return isTooExpensive ? "too expensive" : "all owned";
    };
    auto* shop = Show<ShopScreen>(ScreenType::Shop);
    Run(1);
    EXPECT_EQ(buyButtonState(shop), "too expensive");
    TakePicture();
    // The first pass runs without enough money, the second after earning 1000. All cannons are
    // unlocked in the first, so the loop below ends at once in the second. The cannon tab must say
    // "all owned" in both, as money makes no difference there.
    for (const bool isRich : {false, true}) {
        if (isRich) hub.CurrencyService().EarnMoney(1000);
        while (hub.ShopService().TryUnlockRandomItem(InventoryItemType::Cannon, true)) continue;
        shop = Show<ShopScreen>(ScreenType::Shop);
        RunFrames(1);
        shop->GetTransform().Find("Tabs/TabGrinder")->GetComponent<Button>()->Press();
        EXPECT_EQ(buyButtonState(shop), isRich ? "enabled" : "too expensive");
        shop->GetTransform().Find("Tabs/TabCannon")->GetComponent<Button>()->Press();
        EXPECT_EQ(buyButtonState(shop), "all owned");
    }
    Run(1);
    TakePicture();
    SavePictures("prizes_shop_off");
}

/// Drags the five pages of the targets tab. Distances are in canvas units.
class ShopPagesTest : public ShopScreenTest {
protected:
    // One page is 928 units wide, or 464 pixels of finger movement.
    static constexpr float PageStep = 928, PixelsPerUnit = 0.5f;

    ShopPagesTest() {
        shop = Show<ShopScreen>(ScreenType::Shop);
        Run(1);
        shop->GetTransform().Find("Tabs/TabTarget")->GetComponent<Button>()->Press();
        Run(1);
        pages = shop->GetTransform().Find("Items/Window/Scroll")->GetComponent<ScrollView>();
    }
    /// Distance scrolled from the first page.
    float Scrolled() const { return start - pages->content->AnchoredPosition().x; }
    int Page() const { return shop->GetComponentInChildren<PagesHandler>()->CurrentPage(); }
    /// Drags sideways without releasing. Positive distances lead to the next pages.
    void Drag(float distance, double seconds, double frame) {
        const Vector2 from(270, 480);
        Input::Press(from);
        RunFrames(1, frame);
        // At least two moves are made, however short the drag: 0.08 s gives 2 at 30 frames a
        // second and 12 at 144.
        const int frames = std::max(static_cast<int>(std::lround(seconds / frame)), 2);
        for (int i = 1; i <= frames; ++i) {
            // Each position is worked out from the starting point, so rounding doesn't add up.
            // Going to the next page means moving left: 300 units take the finger from x = 270 to
            // 120.
            Input::Move(from - Vector2(distance * PixelsPerUnit * static_cast<float>(i) / static_cast<float>(frames), 0));
            RunFrames(1, frame);
        }
    }
    void Release(double frame) {
        Input::Release();
        // The scroll view needs a frame to react to the release.
        RunFrames(1, frame);
    }
    /// Expects it to move straight to this page, and then to stay there.
    void ExpectToRestAt(int page, double frame) {
        const float target = PageStep * static_cast<float>(page);
        float distance = std::abs(Scrolled() - target);
        for (double time = 0; time < 1; time += frame) {
            RunFrames(1, frame);
            const float newDistance = std::abs(Scrolled() - target);
            // The distance to the target may shrink or stay, but not grow, which rules out
            // overshooting and swinging back. The small margin absorbs rounding.
            EXPECT_LE(newDistance, distance + 0.01f) << "it reversed after " << time;
            distance = newDistance;
        }
        EXPECT_NEAR(distance, 0, 0.5f);
        EXPECT_EQ(Page(), page);
        const float end = Scrolled();
        for (int i = 0; i < 60; ++i) {
            RunFrames(1, frame);
            // Exact equality is intended: even a tiny leftover drift would fail.
            ASSERT_EQ(Scrolled(), end) << "it keeps moving";
        }
    }

    ShopScreen* shop;
    ScrollView* pages;
    // Content position of the first page. The content moves left as pages advance, hence the
    // subtraction in Scrolled: page 2 is at 1856.
    float start = 0;
};

TEST_F(ShopPagesTest, FollowsFingerInSameFrame) {
    // The finger stays down at x = 220 after this. The positions below are all left of the
    // starting 270, so the content stays clear of the first page's end, where dragging meets
    // resistance.
    Drag(100, 0.1, 1.0 / 60);
    for (const float x : {200.0f, 150.0f, 260.0f, 90.0f}) {
        const float before = Scrolled();
        const Vector2 finger = Input::PointerPosition();
        Input::Move({x, 480});
        RunFrames(1);
        // Going from 220 to 200, for example, is 20 pixels and must scroll 40 units within that
        // one frame.
        EXPECT_NEAR(Scrolled() - before, (finger.x - x) / PixelsPerUnit, 0.1f);
    }
}

TEST_F(ShopPagesTest, SwitchingTabResetsPage) {
    // Position 1 is the far end, which is the last page.
    pages->SetHorizontalPosition(1);
    RunFrames(1);
    shop->GetTransform().Find("Tabs/TabCannon")->GetComponent<Button>()->Press();
    Run(1);
    EXPECT_EQ(Scrolled(), 0);
}

TEST_F(ShopPagesTest, SnapsToPageAfterRelease) {
    struct Case {
        const char* name;
        float distance;
        double seconds;
        int pages;  // by which it moves
    };
    for (const double frame : {1.0 / 30, 1.0 / 60, 1.0 / 144}) {
        int page = 0;
        // Speed decides short drags: 90 units in 0.08 s turn the page, 300 in 1.2 s don't. Slow
        // drags turn it once past half a page, 464 units, as 640 does. However strong the flick,
        // it moves one page. The moves add up to zero, so each frame rate starts from the first
        // page again.
        for (const Case& each : {Case{"a flick", 90, 0.08, 1}, Case{"another one", 300, 0.12, 1}, Case{"a slow drag", 300, 1.2, 0},
                                 Case{"a long slow drag", 640, 1.5, 1}, Case{"a flick back", -90, 0.08, -1},
                                 Case{"a strong flick back", -800, 0.15, -1}, Case{"a slow drag back", -700, 1.5, -1}}) {
            SCOPED_TRACE(fmt::format("{} at {:.0f} frames a second", each.name, 1 / frame));
            Drag(each.distance, each.seconds, frame);
            Release(frame);
            page += each.pages;
            ExpectToRestAt(page, frame);
        }
    }
}

TEST_F(ShopPagesTest, SpringsBackFromEnds) {
    for (const double frame : {1.0 / 30, 1.0 / 144}) {
        for (const bool isLast : {false, true}) {
            SCOPED_TRACE(fmt::format("{} end at {:.0f} frames a second", isLast ? "last" : "first", 1 / frame));
            const int page = isLast ? 4 : 0;
            pages->SetHorizontalPosition(isLast ? 1 : 0);
            RunFrames(2, frame);
            for (const double seconds : {0.1, 1.0}) {
                // Pulls outwards past the end. Of the 1000 units dragged, between 100 and about
                // 200 may show, so the content gives way but resists.
                Drag(isLast ? 1000 : -1000, seconds, frame);
                const float beyond = std::abs(Scrolled() - PageStep * static_cast<float>(page));
                EXPECT_GT(beyond, 100);
                EXPECT_LE(beyond, 200.5f);
                Release(frame);
                ExpectToRestAt(page, frame);
            }
        }
    }
}
