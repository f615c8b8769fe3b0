/*
 * Plays the visits to the fun fair: how its camera scrolls and moves, and how items get built
 * after a level. The camera tests open the fair with OpenFair() and compare positions from
 * CameraPosition(). The building tests set hammers or data, finish a level and then read the
 * unlock preferences. Preferences are set once Play exists and before the step that depends on
 * them.
 */
#include "engine/render/Screen.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/GameManager.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/camera/CameraShakesContainer.h"
#include "play/Play.h"

using namespace Mirovane;
using Modules::General::CustomPrefStore;

class FunFairPlayTest : public EngineTest {
protected:
    static Vector3 CameraPosition() {
        return CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot()->Position();
    }
    // ASSERT_TRUE needs a function that returns void. If it fails, it leaves only this function,
    // not the test that called it.
    static void OpenFair(Play& game) {
        ASSERT_TRUE(game.WaitForGrinding());
        game.Run(1);
        ASSERT_TRUE(game.TapObject("Gui_Screens_Grinding/MenuRight/FunFair"));
        game.Run(0.5);
    }
};

TEST_F(FunFairPlayTest, ScrollsTheSameAtAnyFrameRate) {
    std::vector<Vector3> first;
    // The first rate is the reference for the others, and is compared with itself.
    for (const int rate : {60, 30, 144}) {
        SCOPED_TRACE(rate);
        Play game({.level = 2, .frame = 1.0 / rate});
        OpenFair(game);
        // The four samples are taken before the drag, at its end, 0.25 s after the release and 2 s
        // later.
        std::vector<Vector3> positions{CameraPosition()};
        game.Press({0.5f, 0.4f});
        const int steps = rate / 2;  // always the same distance in half a second
        // The finger always ends at 0.4 - 0.2 = 0.2, after 30 steps at 60 frames per second, 15 at
        // 30 and 72 at 144.
        for (int step = 1; step <= steps; ++step) game.DragTo({0.5f, 0.4f - 0.2f * static_cast<float>(step) / static_cast<float>(steps)});
        positions.push_back(CameraPosition());
        game.Release();
        game.Run(0.25);
        positions.push_back(CameraPosition());
        game.Run(2);
        positions.push_back(CameraPosition());
        EXPECT_GT(positions[1].z, positions[0].z + 3) << "dragging has no effect";
        EXPECT_GT(positions[3].z, positions[1].z + 1) << "it stops without momentum";
        if (first.empty()) first = positions;
        for (size_t i = 0; i < positions.size(); ++i) EXPECT_LT(glm::distance(positions[i], first[i]), 0.25f) << i;
    }
}

TEST_F(FunFairPlayTest, ScrollsTheSameInWideWindows) {
    std::vector<Vector3> ends;
    for (const int width : {540, 1707}) {
        Play game({.level = 2, .frame = 1.0 / 30, .width = width});
        OpenFair(game);
        game.Press({0.5f, 0.5f});
        // Positions are fractions of the window, so 100 / width is the same 100 pixels in both:
        // about 0.19 of 540 and 0.06 of 1707. The vertical part is the same fraction in both.
        game.DragTo({0.5f + 100.0f / static_cast<float>(width), 0.3f});
        ends.push_back(CameraPosition());
    }
    EXPECT_LT(glm::distance(ends[0], ends[1]), 0.05f);
}

TEST_F(FunFairPlayTest, CameraReturnsFromCloseUpWithoutJump) {
    Play game({.level = 2});
    // The items have to be unlocked before the fair opens, as the test taps one of them.
    for (const char* item : {"Balloons", "Carousel", "CottonCandy", "Lights"})
        CustomPrefStore::SetBool(fmt::format("fun_fair_item_unlocked_{}_01", item), true);
    OpenFair(game);
    const SceneObject* lights = Play::Find("FunFair_Main/Entrance/Items/Lights/Tap");
    ASSERT_TRUE(lights);
    const Vector3 middle = lights->GetTransform().Position() + Vector3(0, 2.8f, 0);
    // WorldToScreen() gives pixels, while Tap() takes fractions of the screen. The position is
    // worked out before the camera moves and then used for all the taps.
    const Vector2 position =
        Vector2(GameManager::Instance()->GameCamera()->WorldToScreen(middle)) / Vector2(Screen::Width(), Screen::Height());
    const Vector3 start = CameraPosition();
    game.Tap(position);
    game.Run(0.15);
    game.Tap(position);  // a double click counts as one
    game.Run(1);
    Vector3 last = CameraPosition();
    ASSERT_GT(glm::distance(start, last), 3) << "the camera doesn't move closer";
    game.Tap(position);
    float longest = 0;
    // The way in was longer than 3 units, so a return within one frame would exceed the limit
    // below. A smooth one spreads over many of the 60 frames.
    for (int i = 0; i < 60; ++i) {
        game.Step();
        longest = std::max(longest, glm::distance(last, CameraPosition()));
        last = CameraPosition();
    }
    EXPECT_LT(longest, 3) << "the camera jumps";
}

TEST_F(FunFairPlayTest, VideoBuildsThirdLook) {
    Play game({.level = 2, .frame = 1.0 / 30});
    CustomPrefStore::SetInt("hammers_amount", 6);
    game.PlayLevel();
    const std::string cell = "Gui_Screens_FunFair/UnlockPanel/Cells/Gui_Screens_FunFair_VariantCell_RewardedVideo";
    // The comma operator taps the exit in each round and then looks for the cell, so screens on
    // the way are left until the panel appears.
    ASSERT_TRUE(game.RunUntil([&] { return game.TapExit(), Play::Find(cell); }));
    game.Run(1);
    EXPECT_TRUE(game.TapObject(cell + "/Card"));
    game.Run(1);
    EXPECT_TRUE(game.TapObject(cell + "/Action/Button"));
    EXPECT_TRUE(game.RunUntil([] { return CustomPrefStore::GetBool("fun_fair_item_unlocked_Balloons_03"); }));
}

TEST_F(FunFairPlayTest, BuildsItemsEarnedInOlderVersions) {
    Play game({.level = 7, .frame = 1.0 / 30});
    // These hammers have to pay for two items in one visit: a single NextLevel() must unlock both
    // the balloons and the carousel.
    CustomPrefStore::SetInt("hammers_amount", 18);
    CustomPrefStore::SetInt("boss_phone", 4);
    game.PlayLevel();
    game.NextLevel();
    EXPECT_EQ(CustomPrefStore::GetInt("boss_phone_in_lobby", 0), 3);
    EXPECT_TRUE(CustomPrefStore::GetBool("fun_fair_item_unlocked_Balloons_01", false));
    EXPECT_TRUE(CustomPrefStore::GetBool("fun_fair_item_unlocked_Carousel_01", false));
}

/// The first item has no variants yet, and all but the second aren't on offer.
TEST_F(FunFairPlayTest, SkipsItemsThatCannotBeBuilt) {
    // The carousel comes first in the order but has no variants, so the game has to pass over it
    // to the balloons. The price is 1 because this test sets no hammers of its own.
    WriteContent("Data/FunFair/Data_FunFair.json", R"({
        "class": "Mirovane.Data.FunFairData", "trophiesLocationId": "Trophies", "locationIdsUnlockedByDefault": ["Entrance", "Trophies"],
        "simpleLocationIds": ["Entrance", "Trophies", "Horror", "PrincessCastle"],
        "itemsUnlockOrder": [{ "id": "Carousel", "priceHammers": 1, "variants": [] },
                             { "id": "Balloons", "priceHammers": 1, "variants": [{ "variantId": "01", "unlockType": "Hammers" }] }] })");
    for (int i = 0; i < 8; ++i) ExpectLog("There is not exactly one item with the id");
    Play game({.level = 2, .frame = 1.0 / 30});
    game.PlayLevel();
    game.NextLevel();
    EXPECT_EQ(Play::State(), GameStateType::Grinding);
    EXPECT_TRUE(CustomPrefStore::GetBool("fun_fair_item_unlocked_Balloons_01", false));
}

TEST_F(FunFairPlayTest, ContinuesIfShowFails) {
    Play game({.level = 2, .frame = 1.0 / 30});
    CustomPrefStore::SetInt("hammers_amount", 18);
    ASSERT_TRUE(game.WaitForGrinding());
    FunFairEvents& events = ServicesHub::Instance().GameEventService().FunFairEvents();
    // The handler is added to the services of the running game, before the level ends. Its
    // exception has to end up in the log, and the way to the next level must go on.
    events.ItemPreviewStarted.Add([](const std::string&) { throw InvalidOperationError("The preview fails"); });
    ExpectLog("The preview fails");
    game.PlayLevel();
    game.NextLevel();
    EXPECT_EQ(Play::State(), GameStateType::Grinding);
}

TEST_F(FunFairPlayTest, FreeLookHidesFullHammersBar) {
    for (const int hammers : {1, 18}) {
        Play game({.level = 2, .frame = 1.0 / 30});
        CustomPrefStore::SetInt("hammers_amount", hammers);
        OpenFair(game);
        // One comparison covers both cases: with 1 hammer the bar has to exist, with 18 it must
        // not.
        EXPECT_EQ(Play::Find("Gui_Screens_FunFair/Hammers") != nullptr, hammers == 1) << hammers;
    }
}
