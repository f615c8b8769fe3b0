/*
 * Plays through the rooms between levels and checks that prizes are neither lost nor given twice
 * when videos fail, panels can't be loaded, the player leaves early, the game is killed or the
 * save holds invalid values. Long runs use a Collector, which takes offers, leaves rooms and notes
 * from events what was visited and won. Shorter tests open one room directly through the services
 * or the GameManager and compare Wealth before and after a tap, with KilledGame watching in
 * between. The last tests mainly record pictures of the same rooms.
 */
#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Text.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "game/GameManager.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/base/TrophyTypeExtension.h"
#include "game/chests/ChestsService.h"
#include "game/chests/SingleChestScreen.h"
#include "game/fair/TrophiesService.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/roulette/RouletteService.h"
#include "game/shop/MetaShopScreen.h"
#include "game/shop/PaidPrizes.h"
#include "game/shop/ShopService.h"
#include "platform/desktop/TestAds.h"
#include "play/KilledGame.h"

using namespace Mirovane;

namespace {

/// A player who takes every prize on offer. Records the rooms visited.
class Collector final : public Object {
public:
    explicit Collector(Play& game, int clicks = 1) : game(game), clicks(clicks) {
        // Both handlers are bound to this object: one feeds the list of rooms and the time of
        // entry, the other the map of prizes. NextLevel and ExpectPrizesSelected only read what
        // arrives here while the game runs.
        ScreenBase::OnShowScreen().Add(this, &Collector::OnShowScreen);
        ServicesHub::Instance().GameEventService().ShopEvents().ItemUnlocked.Add(this, &Collector::OnItemUnlocked);
    }

    /// Continues to the next level and returns the rooms visited. Leaves each room after `patience` seconds.
    std::string NextLevel(double patience = 20) {
        // Tapped from top to bottom in every round, whichever room is open. Paths that aren't on
        // the screen simply fail, so a new room needs nothing but its buttons in this list.
        static const char* const offers[] = {"Gui_Screens_SingleChest/GuiSingleChest/Buttons/Claim",
                                             "Gui_Screens_SingleChest/GuiSingleChest/Buttons/Reward/Button",
                                             "Gui_Screens_Chests/AskPanel/RewardVideoButton/Button",
                                             "Gui_Screens_MetaShop/Slots/Slot1/PriceButtonRoot/PriceButton",
                                             "Gui_Screens_MetaShop/Slots/Slot2/PriceButtonRoot/PriceButton",
                                             "Gui_Screens_MetaShop/Slots/Slot3/AdsButtonRoot/RewardVideoButton/Button",
                                             "Gui_Screens_MetaShop/Continue/ContinueButton",
                                             "Gui_Screens_PowerMeter/FreeHit",
                                             "Gui_Screens_PowerMeter/SuperHit/Button",
                                             "Gui_Screens_PowerMeter/MegaHit/Button",
                                             "Gui_Screens_Roulette/FreeSpinButton",
                                             "Gui_Screens_Roulette/RewardedVideoButton/Button",
                                             "Gui_Screens_Shop/OpenNew/Available",
                                             "Gui_Common_NewItemUnlockPanel/Close/CloseButton",
                                             "Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet"};
        visited.clear();
        // Steps of 0.25 up to 400 make at most 1600 rounds, so a room that can't be left ends the
        // loop instead of hanging the test.
        for (double time = 0; time < 400 && Play::State() != GameStateType::Grinding; time += 0.25) {
            for (const char* offer : offers) game.TapObject(offer, clicks);
            game.OpenChests();
            // Until patience runs out, only the result is left, which gives offers time to appear.
            // With a patience of 20, a room entered at second 50 is left in the first round after
            // second 70.
            if (static_cast<double>(Time::UnscaledNow()) - enteredRoom > patience) game.TapExit(clicks);
            else game.TapExit(clicks, "Gui_Screens_Result");
            game.Run(0.25);
        }
        // The state can change to grinding before the object is ready, so the caller gets control
        // only when the next level can be played.
        game.WaitForGrinding();
        return visited;
    }

    /// Expects the latest prize of each type to be selected.
    void ExpectPrizesSelected() const {
        // Holds one item per type. If two cannons were won, the second replaced the first in the
        // map, and only that one has to be selected.
        for (const auto& [type, item] : won)
            EXPECT_TRUE(ServicesHub::Instance().ShopService().IsItemSelected(*item)) << item->InventoryItem.ToString();
    }

private:
    void OnShowScreen(ScreenType type) {
        // Set for every screen, even those that aren't listed as rooms, so each new screen starts
        // the patience afresh.
        enteredRoom = static_cast<double>(Time::UnscaledNow());
        static const std::set<ScreenType> rooms{ScreenType::SingleChest, ScreenType::Chests, ScreenType::MetaShop,
                                                ScreenType::PowerMeter,  ScreenType::Shop,   ScreenType::Roulette};
        // Builds a list separated by spaces: SingleChest followed by Shop gives "SingleChest
        // Shop". A room shown twice is listed twice, and screens such as the result are left out.
        if (rooms.contains(type)) visited += (visited.empty() ? "" : " ") + EnumName(type);
    }
    void OnItemUnlocked(const ShopItemPtr& item) {
        // Targets aren't recorded, so ExpectPrizesSelected doesn't demand that they are selected.
        if (item->InventoryItem.ItemType() != InventoryItemType::Target) won[item->InventoryItem.ItemType()] = item;
    }

    Play& game;
    int clicks;
    // In unscaled seconds, the same clock that NextLevel compares it with.
    double enteredRoom = 0;
    std::string visited;
    std::map<InventoryItemType, ShopItemPtr> won;
};

}  // namespace

class PrizesPlayTest : public EngineTest {
protected:
    static int Level() { return ServicesHub::Instance().PlayerDataService().CurrentLevel(); }

    std::vector<std::string> PlayTwelve(Play& game, int clicks = 1) {
        std::vector<std::string> rooms;
        // One collector serves all twelve levels. NextLevel clears the rooms but keeps the prizes,
        // so an item won in level 2 must still be selected after level 12 unless a later one of
        // its type replaced it.
        Collector collector(game, clicks);
        // Stops at the first failure, since the following levels would only repeat it.
        for (int level = 1; level <= 12 && !HasFailure(); ++level) {
            SCOPED_TRACE(level);
            EXPECT_EQ(Level(), level);
            game.PlayLevel();
            rooms.push_back(collector.NextLevel());
            collector.ExpectPrizesSelected();
        }
        EXPECT_EQ(Level(), 13);
        return rooms;
    }
};

TEST_F(PrizesPlayTest, VisitsRoomsInOrder) {
    // New items lead to the shop, except for targets, which appear in the next level.
    const std::vector<std::string> rooms{"SingleChest Shop", "SingleChest Shop", "SingleChest PowerMeter Shop",
                                         "Chests Shop",  // after the third key
                                         "SingleChest Shop", "MetaShop Shop",    "SingleChest PowerMeter Shop Roulette"};
    std::vector<std::string> first;
    for (const int clicks : {1, 2}) {  // double clicks make no difference
        SCOPED_TRACE(clicks);
        Play game({.frame = 1.0 / 30});
        std::vector<std::string> visited = PlayTwelve(game, clicks);
        // The run with single clicks becomes the reference for the one with double clicks. That
        // compares all twelve levels, although the fixed list covers only the first seven.
        if (first.empty()) first = visited;
        EXPECT_EQ(visited, first);
        // Cuts twelve entries to seven. After a run that stopped early it pads with empty strings
        // instead, which then differ from the list.
        visited.resize(rooms.size());  // later ones depend on the keys that were hit
        EXPECT_EQ(visited, rooms);
    }
}

TEST_F(PrizesPlayTest, ContinuesIfPanelsCannotBeLoaded) {
    // Swallows the log entries about the broken files. The capture outlasts this scope, so the
    // last line of the test has to remove it.
    Log::SetCapture([](const LogEntry&) {});
    for (const char* file :
         {"Prefabs/Gui/Common/Gui_Common_NewItemUnlockPanel.json", "Prefabs/Gui/Common/Gui_Common_RewardTicketsPanel.json"})
        WriteContent(file, "{");
    // Drops resources that are already loaded, so that the game reads the broken files and not
    // earlier copies.
    Engine::Resources::UnloadAll();
    Play game({.frame = 1.0 / 30});
    // The checks are inside: every level must still lead to the next, and prizes must be selected
    // even though no panel can announce them.
    PlayTwelve(game);
    Log::SetCapture({});
}

TEST_F(PrizesPlayTest, ContinuesIfVideosFailOrLoadLate) {
    using Behaviour = Ostrakit::TestAds::Behaviour;
    struct Case {
        const char* name;
        Behaviour behaviour;
    };
    for (const Case& each :
         {Case{"no video available", {.hasFill = false}}, Case{"video can't be shown", {.canShow = false}},
          Case{"video closed early", {.end = AdActionResultType::Skip}}, Case{"video loads too late", {.loadTime = 12}}}) {
        SCOPED_TRACE(each.name);
        Play game({.level = 4, .frame = 1.0 / 30});
        Ostrakit::TestAds::Current() = each.behaviour;
        Collector collector(game);
        for (int level = 4; level <= 8 && !HasFailure(); ++level) {
            EXPECT_EQ(Level(), level);
            game.PlayLevel();
            // A patience of 4 seconds is far below the load time of 12, so in the last case the
            // collector has left the room before its video is ready.
            collector.NextLevel(4);
            const Wealth wealth = Wealth::Now();
            // Outlasts the load time by a second. A video that arrives after the player has left
            // must not change the wealth any more.
            game.Run(13);
            EXPECT_EQ(Wealth::Now(), wealth);
        }
        EXPECT_EQ(Level(), 9);
    }
}

TEST_F(PrizesPlayTest, NineChestsOpenWithFewerPrizes) {
    // Supplies one best and two common prizes for nine chests, so the common ones have to be
    // repeated.
    WriteContent("Data/Chests/Data_Chests.json", R"({ "class": "Mirovane.Data.ChestsData", "nineChestsSettings": {
        "bestPrizes": ["Cannon"], "commonPrizes": [{ "rewardAmount": 10 }, { "rewardAmount": 20 }] } })");
    Engine::Resources::UnloadAll();
    Play game({.frame = 1.0 / 30});
    ASSERT_TRUE(game.WaitForGrinding());
    ServicesHub& hub = ServicesHub::Instance();
    hub.CurrencyService().EarnKeys(9);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    game.Run(2);
    const Wealth before = Wealth::Now();
    game.OpenChests();
    game.Run(2.5);
    // One chest holds the cannon, and the other eight share the two amounts evenly: 4 * 10 + 4 *
    // 20 = 120. The zero stands for the keys, all nine of which are spent.
    EXPECT_EQ(Wealth::Now(), (Wealth{0, before.money + 4 * 10 + 4 * 20, before.items + 1}));
}

TEST_F(PrizesPlayTest, OpeningChestIsAtomic) {
    std::optional<Play> game(std::in_place, Play::Options{.frame = 1.0 / 30});
    ASSERT_TRUE(game->WaitForGrinding());
    ServicesHub& hub = ServicesHub::Instance();
    hub.CurrencyService().EarnKeys(3);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    game->Run(2);
    KilledGame killed;
    const Wealth before = Wealth::Now();
    // The chests are picked by index, counted from zero, so this is the fifth. The object is
    // passed directly because a path of names couldn't tell it from its siblings.
    game->TapObject(&Play::Find("Gui_Screens_Chests/Chests")->GetTransform().Child(4)->Owner());
    EXPECT_EQ(Wealth::Now().keys, 2);
    killed.Watch(*game, 3);
    const Wealth after = Wealth::Now();
    game.reset();
    // Accepts the three keys without the prize or two keys with it. A key that is gone without a
    // prize matches neither.
    killed.ExpectOneOf(before, after);
}

TEST_F(PrizesPlayTest, ChestGivesPrizeOnceIfPlayerLeavesWhenItOpens) {
    Play game({.frame = 1.0 / 30});
    ASSERT_TRUE(game.WaitForGrinding());
    ServicesHub& hub = ServicesHub::Instance();
    hub.CurrencyService().EarnKeys(3);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    game.Run(2);
    int prizes = 0;
    // The second change of money presses the button for leaving from inside the event, while the
    // prize of that chest is still being handed out. That is the worst moment for the room to
    // close.
    hub.GameEventService().CurrencyEvents().MoneyChanged.Add([&](int, int) {
        if (++prizes == 2) Play::Find("Gui_Screens_Chests/AskPanel/RewardVideoButton/NoThanks")->GetComponentInChildren<Button>()->Press();
    });
    // Presses the button component itself instead of tapping the screen, so that two chests can be
    // opened without a frame between them.
    const auto open = [](int chest) {
        Play::Find("Gui_Screens_Chests/Chests")->GetTransform().Child(chest)->GetComponentInChildren<Button>()->Press();
    };
    open(0);
    game.Run(1);
    open(1);
    open(2);  // in the same frame
    game.Run(3);
    // A lost prize would make this 2, and one given again on leaving would make it 4.
    EXPECT_EQ(prizes, 3);
}

TEST_F(PrizesPlayTest, ShopAndSingleChestAreAtomic) {
    // Takes the optional itself, because it ends the game before the outcomes are checked. The
    // caller has to start another one afterwards.
    const auto expectOneMoreItem = [](std::optional<Play>& game, const char* button, bool isFree) {
        KilledGame killed;
        const Wealth before = Wealth::Now();
        // Watching begins shortly before the tap, so that the state in which the button is still
        // waiting is covered too.
        killed.Watch(*game, 0.1);
        ASSERT_TRUE(game->TapObject(button)) << button;
        killed.Watch(*game, 3);
        const Wealth after = Wealth::Now();
        EXPECT_EQ(after.items, before.items + 1);
        game.reset();
        // For a purchase, both the money and the item it buys are accepted. A free item has to be
        // kept in any case, even if the game is killed before the player taps the button.
        killed.ExpectOneOf(isFree ? after : before, after);
    };
    std::optional<Play> game;
    const auto start = [&]() -> ServicesHub& {
        // Replaces any earlier game with a new player, so the second half doesn't inherit the
        // first one's purchase. The services are fetched again after each start.
        game.emplace(Play::Options{.frame = 1.0 / 30});
        game->WaitForGrinding();
        ServicesHub::Instance().LevelService().DisposeActiveLevel();
        return ServicesHub::Instance();
    };

    ServicesHub* hub = &start();
    hub->CurrencyService().EarnMoney(320);
    dynamic_cast<Gui::MetaShopScreen&>(*hub->ScreenService().ShowScreen(ScreenType::MetaShop)).Initialize();
    game->Run(1);
    expectOneMoreItem(game, "Gui_Screens_MetaShop/Slots/Slot1/CommonButton", false);

    hub = &start();
    auto& chest = dynamic_cast<Gui::SingleChestScreen&>(*hub->ScreenService().ShowScreen(ScreenType::SingleChest));
    // The screen has to be shown first, and then gets the item it is to offer.
    chest.Initialize(hub->Chests().SingleChest().GetRewardItem());
    game->Run(1);
    expectOneMoreItem(game, "Gui_Screens_SingleChest/GuiSingleChest/Buttons/Claim", true);
}

TEST_F(PrizesPlayTest, SpinningWheelIsAtomic) {
    for (const bool isFree : {true, false}) {
        SCOPED_TRACE(isFree);
        KilledGame killed;
        std::optional<Play> game(std::in_place, Play::Options{.level = 8, .frame = 1.0 / 30});
        ASSERT_TRUE(game->WaitForGrinding());
        GameManager::Instance()->RequestGameState(GameStateType::Roulette);
        game->Run(0.5);
        if (!isFree) ServicesHub::Instance().RouletteService().SetFreeSpinUnavailable();
        // The room is already open with its free spin, so it has to be told that this is no longer
        // available. Otherwise the video button tapped below might not be there.
        if (!isFree) ServicesHub::Instance().GameEventService().RouletteEvents().Refresh();
        game->Run(0.5);
        const Wealth before = Wealth::Now();
        ASSERT_TRUE(game->TapObject(isFree ? "Gui_Screens_Roulette/FreeSpinButton" : "Gui_Screens_Roulette/RewardedVideoButton/Button"));
        if (!isFree) game->Run(1.7);  // after the video, the prize belongs to the player
        killed.Watch(*game, 6);
        const Wealth after = Wealth::Now();
        game.reset();
        // A free spin may be undone by a kill, as the player still has it. A spin paid with a
        // video may not, so only the wealth with the prize counts.
        killed.ExpectOneOf(isFree ? before : after, after);
    }
}

TEST_F(PrizesPlayTest, GivesPaidPrizesBeforeShopCouldSellThemAgain) {
    Play game({.frame = 1.0 / 30});
    ASSERT_TRUE(game.WaitForGrinding());
    PaidPrizes::Add(CannonSkinType::Candy, 0);
    GameManager::Instance()->RequestGameState(GameStateType::Shop);
    // Three frames at this rate. The item must be in the inventory by then, before the player can
    // do anything in the shop.
    game.Run(0.1);
    EXPECT_TRUE(ServicesHub::Instance().InventoryService().HasItem(CannonSkinType::Candy));
}

TEST_F(PrizesPlayTest, RoomStaysOpenIfAwaitedVideoStarts) {
    for (const bool isPressedBefore : {true, false}) {
        SCOPED_TRACE(isPressedBefore);
        Play game({.level = 8, .frame = 1.0 / 30});
        ASSERT_TRUE(game.WaitForGrinding());
        ServicesHub::Instance().RouletteService().SetFreeSpinUnavailable();
        GameManager::Instance()->RequestGameState(GameStateType::Roulette);
        Ostrakit::TestAds::Current() = {.loadTime = 2, .hasCard = true};
        // Discards the video that is ready, so the next one needs the load time of 2 seconds set
        // above. After one second of running, the button is therefore tapped while its video is
        // still awaited.
        Ostrakit::TestAds::Expire(Modules::General::AdModule::RewardedVideo);
        game.Run(1);
        ASSERT_TRUE(game.TapObject("Gui_Screens_Roulette/RewardedVideoButton/Button"));
        // Determined now, because the position can't be found once the video covers the button.
        const Vector2 close = *Play::TapPositionOf(*Play::Find("Gui_Screens_Roulette/Close"));
        if (isPressedBefore) game.Press(close);
        ASSERT_TRUE(game.RunUntil(&Ostrakit::TestAds::IsShowing));
        // Goes straight to the input, which takes pixels: on a screen 540 wide, a fraction of 0.5
        // becomes 270. No frame runs before the release below.
        if (!isPressedBefore) Input::Press(close * Vector2(Screen::Width(), Screen::Height()));
        game.Release();  // in the same frame
        // Repeated until it succeeds, since the card may not offer its close button at once.
        EXPECT_TRUE(game.RunUntil([&] { return game.TapObject("AdCard/Card/Close"); }));
        game.Run(1);
        EXPECT_EQ(Play::State(), GameStateType::Roulette) << "the prize is lost";
    }
}

TEST_F(PrizesPlayTest, WheelClosesIfNextFreeSpinIsDue) {
    Play game({.level = 8, .frame = 1.0 / 30});
    // Closes whichever panel announces the prize, and reports whether the room's own close button
    // is uncovered. RunUntil repeats it until no panel is left in front.
    const auto takePrize = [&] {
        game.TapObject("Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet");
        game.TapObject("Gui_Common_NewItemUnlockPanel/Close/CloseButton");
        return Play::TapPositionOf(*Play::Find("Gui_Screens_Roulette/Close")).has_value();
    };
    ASSERT_TRUE(game.RunUntil([&] { return game.TapObject("Gui_Screens_Roulette/FreeSpinButton"); }));
    game.Run(6);  // while the wheel turns
    ASSERT_TRUE(game.RunUntil(takePrize));
    EXPECT_TRUE(Play::IsPlaying("IdleRewardEffect"));
    // Only the wall clock moves, by 13 hours, while the room stays open. The new free spin thus
    // becomes due under the player's eyes.
    Time::SkipWallClock(TimeSpan::FromSeconds(13 * 3600));
    game.Run(1);
    EXPECT_FALSE(Play::IsPlaying("IdleRewardEffect")) << "among new prizes";
    EXPECT_TRUE(game.TapObject("Gui_Screens_Roulette/Close"));
    EXPECT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::Grinding; }));
}

/// Saves with invalid values, caused by a damaged disk, a newer version or a curious player.
class InvalidSaveTest : public PrizesPlayTest {
protected:
    /// Creates a save with all possible entries, in which the wheel and a trophy are pending. Returns its lines.
    static std::vector<std::string> PlayTo(int level, int keys) {
        // Starts one level lower, because playing it and continuing raises the current level to
        // the one requested.
        Play game({.level = level - 1, .frame = 1.0 / 30});
        game.WaitForGrinding();
        game.PlayLevel();
        Collector(game).NextLevel();
        ServicesHub& hub = ServicesHub::Instance();
        // Playing may have earned keys, so they are all spent first. The save then holds exactly
        // the number requested.
        hub.CurrencyService().SpendKeys(hub.CurrencyService().GetKeys());
        hub.CurrencyService().EarnKeys(keys);
        hub.CurrencyService().EarnMoney(500);
        // Raising and equalizing each type writes its entries without leaving a trophy pending.
        // The extra increment after the loop puts a single type ahead again.
        for (const TrophyType type : TrophyTypeExtension::AllTypesExceptNone()) {
            hub.Trophies().IncrementLevelTrophy(type);
            hub.Trophies().EqualizeLevelTrophy(type);
        }
        hub.Trophies().IncrementLevelTrophy(TrophyType::Boss_Safe);
        PaidPrizes::Add(std::nullopt, 40);
        Preferences::SetInt("is_roulette_refreshed", 1);
        Preferences::SetInt("was_refreshed_roulette_showed", 0);
        Preferences::SetInt("consent_popup_show", 1);
        // The file is read directly below, so the values must have reached the disk.
        Preferences::Flush();
        std::vector<std::string> entries = Split(*Files::ReadText(Program::DataFolder() / "preferences.txt"), '\n');
        // The file ends with a line break, which leaves an empty string after the last entry.
        entries.pop_back();
        return entries;
    }
};

TEST_F(InvalidSaveTest, InvalidValuesDoNotAffectOthers) {
    struct InvalidValue {
        const char *number, *text;  // null: the entry is missing
    };
    const std::filesystem::path folder = Folder() / "save";
    std::filesystem::create_directories(folder);
    for (const auto& [level, keys] : {std::pair(11, 3), std::pair(13, 0)}) {  // together, they lead through every room
        const std::vector<std::string> entries = PlayTo(level, keys);
        // Installed only after the valid game was played, so that its messages still appear. The
        // previous capture is kept and restored at the end of each round.
        const Log::Capture capture = Log::SetCapture([](const LogEntry&) {});
        // Four pairs with two parities make eight damaged saves for each level. They cover
        // missing, negative, too large and malformed values.
        for (const InvalidValue& invalid :
             {InvalidValue{nullptr, "x"}, {"-1", "7_5"}, {"5", "99"}, {"2147483647", "[\"x\",\"1_\xFF\",null]"}})
            for (const size_t parity : {0, 1}) {  // every other entry, since related ones are adjacent
                std::string save;
                for (size_t i = 0; i < entries.size(); ++i) {
                    // The key includes the type letter in front and the tab behind, so appending a
                    // value gives a complete line again. Entries starting with "s" get the invalid
                    // text, all others the number.
                    const std::string key = entries[i].substr(0, entries[i].find('\t') + 1);
                    const char* value = key[0] == 's' ? invalid.text : invalid.number;
                    // With parity 0, entries 0, 2 and 4 are damaged and 1, 3 and 5 kept; with
                    // parity 1 it is the other way round. The current level is kept in both, as
                    // the check below counts from it.
                    if (i % 2 != parity || key == "i current_level\t") save += entries[i] + "\n";
                    else if (value) save += key + value + "\n";
                }
                SCOPED_TRACE(save);
                Files::WriteText(folder / "preferences.txt", save);
                Play game({.frame = 1.0 / 30, .dataFolder = folder});
                Collector collector(game);
                collector.NextLevel();  // starting with the wheel
                if (Play::State() != GameStateType::Grinding) continue;
                game.PlayLevel();
                collector.NextLevel();
                EXPECT_EQ(Level(), level + 1);
            }
        Log::SetCapture(capture);
    }
}

/// Takes pictures of the rooms: build/pictures/prizes_*.png.
class PrizesPictureTest : public PrizesPlayTest {
protected:
    struct Tap {
        const char* path;
        double seconds;  // recorded after the tap
    };
    // Runs for the first duration, then taps and waits in turn, with four pictures a second. For
    // example, 1.5 seconds and one tap followed by 3.4 make about twenty pictures. A failed tap
    // doesn't end it, so the filmstrip is saved and shows what was there instead.
    void Record(const char* name, double before, std::initializer_list<Tap> taps) {
        game.StartFilmstrip(0.25);
        game.Run(before);
        for (const Tap& tap : taps) {
            EXPECT_TRUE(game.TapObject(tap.path)) << tap.path;
            game.Run(tap.seconds);
        }
        game.SaveFilmstrip(name);
    }
    void SetUp() override {
        ASSERT_TRUE(game.WaitForGrinding());
        hub.LevelService().DisposeActiveLevel();
    }

    // Must stay above the hub, since members are initialized in this order and the services are
    // fetched from the running game.
    Play game{{.level = 8, .seed = 4, .frame = 1.0 / 30}};
    ServicesHub& hub = ServicesHub::Instance();
};

TEST_F(PrizesPictureTest, RendersChests) {
    auto* chest = dynamic_cast<Gui::SingleChestScreen*>(hub.ScreenService().ShowScreen(ScreenType::SingleChest));
    chest->Initialize(hub.Chests().SingleChest().GetRewardItem());
    Record("prizes_chest", 1.5, {{"Gui_Screens_SingleChest/GuiSingleChest/Buttons/Reward/Button", 3.4}});

    hub.CurrencyService().EarnKeys(3);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    Record("prizes_nine_chests", 1.5, {{"Gui_Screens_Chests/Chests/Gui_Screens_Chests_Chest", 3.9}});
}

TEST_F(PrizesPictureTest, RendersWheel) {
    GameManager::Instance()->RequestGameState(GameStateType::Roulette);
    game.Run(0.5);
    game.SavePicture("prizes_wheel");
    Record("prizes_spin", 0.5, {{"Gui_Screens_Roulette/FreeSpinButton", 7}});

    // Does nothing if the first spin didn't win an item.
    game.TapObject("Gui_Common_NewItemUnlockPanel/Close/CloseButton");
    // Unlocks every item that is still on the wheel. The second spin can then only bring tickets,
    // whose panel the recording below has to tap.
    for (const auto& reward : hub.RouletteService().LastRewardData())
        if (const auto item = reward->CreateInventoryItem()) hub.ShopService().TryUnlockItem(*item, false);
    game.Run(1);
    Record("prizes_spin_tickets", 0.25,
           {{"Gui_Screens_Roulette/RewardedVideoButton/Button", 6}, {"Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet", 2}});
}

TEST_F(PrizesPictureTest, LargePrizesFitOnWheel) {
    // Has to be set before the wheel is refreshed, which picks the rewards to show. The 13 hours
    // make that refresh due.
    GetAbTestData().rouletteTicketRewards = {1000, 2000, 3000, 4000, 5000, 6000, 7000, 10000};
    Time::SkipWallClock(TimeSpan::FromSeconds(13 * 3600));
    hub.RouletteService().TryRefresh();
    GameManager::Instance()->RequestGameState(GameStateType::Roulette);
    game.Run(1);
    game.SavePicture("prizes_wheel_large");
    const SceneObject* wedge = Play::Find("Element1");  // from the wheel's centre upwards
    const SceneObject* text = Play::Find("Element1/Currency/Available/Text");
    ASSERT_TRUE(wedge && text);
    const RectTransform& rect = *text->GetRectTransform();
    // Takes the right end of the text at half its height, and converts it from the text's
    // coordinates through the scene's into those of the wedge.
    const Vector3 end =
        wedge->GetTransform().InverseTransformPoint(rect.TransformPoint(Vector3(rect.Rect().Max().x, rect.Rect().Center().y, 0)));
    // With x first, the angle is measured from the upward axis. Eight wedges take 45 degrees each,
    // so the text may reach 22.5 degrees to the side. An end at (40, 100) lies at 21.8 degrees and
    // fits; one at (45, 100) lies at 24.2 and doesn't.
    EXPECT_LT(std::atan2(end.x, end.y), std::numbers::pi / 8) << "the text covers its neighbours";
}

TEST_F(PrizesPictureTest, RendersShop) {
    hub.CurrencyService().EarnMoney(320);
    dynamic_cast<Gui::MetaShopScreen*>(hub.ScreenService().ShowScreen(ScreenType::MetaShop))->Initialize();
    // The second tap succeeds only if the purchase really unlocked an item, so the recording also
    // checks the sale.
    Record("prizes_counter", 1.5,
           {{"Gui_Screens_MetaShop/Slots/Slot1/PriceButtonRoot/PriceButton", 2}, {"Gui_Common_NewItemUnlockPanel/Close/CloseButton", 2}});
}
