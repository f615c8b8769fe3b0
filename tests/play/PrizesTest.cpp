#include <unistd.h>

#include <gmock/gmock.h>

#include <set>

#include "engine/base/Program.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/tween/Tweens.h"
#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "game/GameManager.h"
#include "game/base/CurrencyService.h"
#include "game/base/PlayerDataService.h"
#include "game/chests/ChestsService.h"
#include "game/chests/SingleChestScreen.h"
#include "game/gui/ScreenService.h"
#include "game/levels/LevelService.h"
#include "game/roulette/RouletteService.h"
#include "game/shop/MetaShopScreen.h"
#include "game/shop/ShopService.h"
#include "play/Play.h"

using namespace Mirovane;
using Modules::General::AdModule;

namespace {

/// Answers every question for a video as the test wants it: so, and so late.
class StagedVideos final : public Object, public IAdvertisingManager {
public:
    StagedVideos(AdActionResultType result, double delay) : result(result), delay(delay) {}

    Event<Modules::General::InitializationStatus>& OnInitialized() override { return onInitialized; }
    Event<AdModule, AdActionResultType>& OnAdRespond() override { return onAd; }
    Event<AdModule, AdActionResultType>& OnAdShow() override { return onAd; }
    Event<AdModule, AdActionResultType>& OnAdHide() override { return onAd; }
    Event<AdModule>& OnAdClick() override { return onAdClick; }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>&, std::shared_ptr<IAdvertisingNecessaryInfo>,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>&, const std::vector<AdAvailabilityParameter>&,
                    const std::vector<Modules::General::AdPlacementModel>&) override {}
    void TryShowAdByModule(AdModule module, const std::string&, AdCallback callback) override {
        if (module != AdModule::RewardedVideo) return callback.Call(AdActionResultType::NotAvailable);
        ++asked;
        Tweens::Sequence().Wait(static_cast<float>(delay)).Then([callback, this] { callback.Call(result); });
    }
    void TryHideAdByModule(AdModule, AdCallback) override {}
    bool IsAdModuleByPlacementAvailable(AdModule, const std::string&) override { return false; }
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& name) override { return Real()->GetPlacementSettings(name); }
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}
    void LockAd(AdModule, const std::string&) override {}
    void UnlockAd(AdModule, const std::string&) override {}
    std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() override { return {}; }
    bool IsFullScreenAdShowing() override { return false; }
    int asked = 0;

private:
    AdActionResultType result;
    double delay;
    Event<Modules::General::InitializationStatus> onInitialized;
    Event<AdModule, AdActionResultType> onAd;
    Event<AdModule> onAdClick;
    /// The program's own, which begins later.
    static std::shared_ptr<IAdvertisingManager> Real() { return Modules::General::Services::Container().GetService<IAdvertisingManager>(); }
};

/// Somebody who takes whatever there is to be had, and writes down through which rooms it led.
class Collector final : public Object {
public:
    explicit Collector(Play& game, int clicks = 1) : game(game), clicks(clicks) {
        ScreenBase::OnShowScreen().Add(this, &Collector::Hear);
        ServicesHub::Instance().GameEventService().ShopEvents().ItemUnlocked.Add(this, &Collector::Win);
    }

    /// From the result to the next thing to grind.
    std::string GoOn(double patience = 20) {
        static const char* const wanted[] = {"Gui_Screens_SingleChest/GuiSingleChest/Buttons/Claim",
                                             "Gui_Screens_SingleChest/GuiSingleChest/Buttons/Reward/Button",
                                             "Gui_Screens_Chests/AskPanel/RewardVideoButton/Button",
                                             "Gui_Screens_MetaShop/Slots/Slot1/PriceButtonRoot/PriceButton",
                                             "Gui_Screens_MetaShop/Slots/Slot2/PriceButtonRoot/PriceButton",
                                             "Gui_Screens_MetaShop/Slots/Slot3/AdsButtonRoot/RewardVideoButton/Button",
                                             "Gui_Screens_MetaShop/Continue/ContinueButton",
                                             "Gui_Screens_Roulette/FreeSpinButton",
                                             "Gui_Screens_Roulette/RewardedVideoButton/Button",
                                             "Gui_Screens_Shop/OpenNew/Available",
                                             "Gui_Common_NewItemUnlockPanel/Close/CloseButton",
                                             "Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet"};
        rooms.clear();
        for (double time = 0; time < 200 && Play::State() != GameStateType::Grinding; time += 0.25) {
            for (const char* thing : wanted) game.TapObject(thing, clicks);
            game.OpenChests();
            if (static_cast<double>(Time::UnscaledNow()) - enteredRoom > patience) game.TapWaysOn(clicks);
            else game.TapWaysOn(clicks, "Gui_Screens_Result");
            game.Run(0.25);
        }
        game.WaitForGrinding();
        return rooms;
    }

    /// The last thing of each kind that was won is worn.
    void ExpectToWear() const {
        for (const auto& [type, item] : won)
            EXPECT_TRUE(ServicesHub::Instance().ShopService().IsItemSelected(*item)) << item->InventoryItem.ToString();
    }

private:
    void Hear(ScreenType type) {
        enteredRoom = static_cast<double>(Time::UnscaledNow());
        if (type == ScreenType::Grinding || type == ScreenType::FunFair) return;
        rooms += (rooms.empty() ? "" : " ") + EnumName(type);
    }
    void Win(const ShopItemPtr& item) {
        if (item->InventoryItem.ItemType() != InventoryItemType::Target) won[item->InventoryItem.ItemType()] = item;
    }

    Play& game;
    int clicks;
    double enteredRoom = 0;
    std::string rooms;
    std::map<InventoryItemType, ShopItemPtr> won;
};

}  // namespace

class PrizesPlayTest : public EngineTest {
protected:
    static int Level() { return ServicesHub::Instance().PlayerDataService().CurrentLevel(); }

    std::vector<std::string> PlayTwelve(Play& game, int clicks = 1) {
        std::vector<std::string> rooms;
        Collector collector(game, clicks);
        for (int level = 1; level <= 12 && !HasFailure(); ++level) {
            SCOPED_TRACE(level);
            EXPECT_EQ(Level(), level);
            game.PlayLevel();
            rooms.push_back(collector.GoOn());
            collector.ExpectToWear();
        }
        EXPECT_EQ(Level(), 13);
        return rooms;
    }
};

TEST_F(PrizesPlayTest, TwelveLevelsLeadThroughEveryRoomInItsTurn) {
    const std::vector<std::string> rooms{"SingleChest Shop", "SingleChest Shop", "SingleChest PowerMeter Shop",     "Chests Shop",
                                         "SingleChest Shop", "MetaShop Shop",    "SingleChest PowerMeter Roulette", "Chests Shop"};
    for (const int clicks : {1, 2}) {  // a second click never counts
        SCOPED_TRACE(clicks);
        Play game({.frame = 1.0 / 30});
        std::vector<std::string> visited = PlayTwelve(game, clicks);
        visited.resize(rooms.size());  // from here on it depends on the keys that were hit
        EXPECT_EQ(visited, rooms);
    }
}

TEST_F(PrizesPlayTest, VideosThatFailOrEndTooLateHoldNobodyUp) {
    struct Case {
        AdActionResultType result;
        double delay;
    };
    for (const Case& each :
         {Case{AdActionResultType::Error, 0.5}, Case{AdActionResultType::Skip, 0.5}, Case{AdActionResultType::Success, 12}}) {
        SCOPED_TRACE(EnumName(each.result));
        Play game({.level = 4, .frame = 1.0 / 30});
        const auto videos = std::make_shared<StagedVideos>(each.result, each.delay);
        Modules::General::Services::CreateServiceSingleton<IAdvertisingManager, StagedVideos>(videos);
        ASSERT_EQ(Modules::General::Services::AdvertisingManager(), videos.get());  // whoever answers first stays
        ASSERT_TRUE(game.WaitForGrinding());
        Collector collector(game);
        for (int level = 4; level <= 8 && !HasFailure(); ++level) {
            EXPECT_EQ(Level(), level);
            game.PlayLevel();
            collector.GoOn(4);
        }
        const int money = ServicesHub::Instance().CurrencyService().GetMoney();
        game.Run(15);  // the last answers come
        EXPECT_EQ(ServicesHub::Instance().CurrencyService().GetMoney(), money);
        EXPECT_EQ(Level(), 9);
        EXPECT_GT(videos->asked, 2);
    }
}

/// What a player owns, and what it could still be paid with.
struct Wealth {
    int keys, money;
    size_t things;
    bool hasFreeSpin;
    bool operator==(const Wealth&) const = default;
    static Wealth Now() {
        ServicesHub& hub = ServicesHub::Instance();
        return {hub.CurrencyService().GetKeys(), hub.CurrencyService().GetMoney(), hub.InventoryService().GetAllItems().size(),
                hub.RouletteService().IsRouletteRefreshed()};
    }
};
void PrintTo(const Wealth& wealth, std::ostream* out) {
    *out << fmt::format("{} keys, {} tickets, {} things, free spin: {}", wealth.keys, wealth.money, wealth.things, wealth.hasFreeSpin);
}

/// Kills the game after every step of a while, and looks what each next run finds.
class KilledGameTest : public PrizesPlayTest {
protected:
    void Watch(Play& game, double seconds) {
        for (double time = 0; time < seconds; time += 1.0 / 30) {
            game.Step();
            Preferences::Flush();
            saved.insert(*Files::ReadText(Program::DataFolder() / "preferences.txt"));
        }
    }
    void ExpectOneOf(const Wealth& before, const Wealth& after) {
        EXPECT_GE(saved.size(), 2u);
        for (const std::string& text : saved) {
            Files::WriteText(MakeFolder() / "preferences.txt", text);
            Play game({.frame = 1.0 / 30, .dataFolder = MakeFolder()});
            ASSERT_TRUE(game.WaitForGrinding());
            EXPECT_THAT(Wealth::Now(), testing::AnyOf(before, after));
        }
    }
    static std::filesystem::path MakeFolder() {
        const std::filesystem::path folder = std::filesystem::temp_directory_path() / fmt::format("mirovane_killed_{}", ::getpid());
        std::filesystem::create_directories(folder);
        return folder;
    }
    ~KilledGameTest() override { std::filesystem::remove_all(MakeFolder()); }

    std::set<std::string> saved;
};

TEST_F(KilledGameTest, AChestCostsItsKeyOrGivesItsPrize) {
    std::optional<Play> game(std::in_place, Play::Options{.frame = 1.0 / 30});
    ASSERT_TRUE(game->WaitForGrinding());
    ServicesHub& hub = ServicesHub::Instance();
    hub.CurrencyService().EarnKeys(3);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    game->Run(2);
    const Wealth before = Wealth::Now();
    game->TapObject(&Play::Find("Gui_Screens_Chests/Chests")->GetTransform().Child(4)->Owner());
    EXPECT_EQ(Wealth::Now().keys, 2);
    Watch(*game, 3);
    const Wealth after = Wealth::Now();
    game.reset();
    ExpectOneOf(before, after);
}

TEST_F(KilledGameTest, ASpinIsLeftOrItsPrizeIsThere) {
    for (const bool isFree : {true, false}) {
        SCOPED_TRACE(isFree);
        saved.clear();
        std::optional<Play> game(std::in_place, Play::Options{.level = 8, .frame = 1.0 / 30});
        ASSERT_TRUE(game->WaitForGrinding());
        GameManager::Instance()->RequestGameState(GameStateType::Roulette);
        game->Run(0.5);
        if (!isFree) ServicesHub::Instance().RouletteService().SetFreeSpinUnavailable();
        if (!isFree) ServicesHub::Instance().GameEventService().RouletteEvents().Refresh();
        game->Run(0.5);
        const Wealth before = Wealth::Now();
        ASSERT_TRUE(game->TapObject(isFree ? "Gui_Screens_Roulette/FreeSpinButton" : "Gui_Screens_Roulette/RewardedVideoButton/Button"));
        if (!isFree) game->Run(1.7);  // the video is over, so the prize is the player's
        Watch(*game, 6);
        const Wealth after = Wealth::Now();
        game.reset();
        ExpectOneOf(isFree ? before : after, after);
    }
}

/// What the rooms look like: open build/pictures/prizes_*.png.
TEST_F(PrizesPlayTest, Films) {
    Play game({.level = 8, .frame = 1.0 / 30});
    ASSERT_TRUE(game.WaitForGrinding());
    ServicesHub& hub = ServicesHub::Instance();
    hub.LevelService().DisposeActiveLevel();
    const auto film = [&](const char* name, double seconds, std::initializer_list<const char*> taps) {
        game.StartFilm(0.25);
        game.Run(2);
        for (const char* tap : taps) {
            EXPECT_TRUE(game.TapObject(tap)) << tap;
            game.Run(seconds);
        }
        game.SaveFilm(name);
    };
    auto* chest = dynamic_cast<Gui::SingleChestScreen*>(hub.ScreenService().ShowScreen(ScreenType::SingleChest));
    chest->Initialize(hub.Chests().SingleChest().GetRewardItem());
    film("prizes_chest", 5, {"Gui_Screens_SingleChest/GuiSingleChest/Buttons/Reward/Button"});

    hub.CurrencyService().EarnKeys(3);
    hub.ScreenService().ShowScreen(ScreenType::Chests);
    film("prizes_nine_chests", 5, {"Gui_Screens_Chests/Chests/Gui_Screens_Chests_Chest"});

    GameManager::Instance()->RequestGameState(GameStateType::Roulette);
    film("prizes_spin", 7, {"Gui_Screens_Roulette/FreeSpinButton"});

    hub.CurrencyService().EarnMoney(320);
    dynamic_cast<Gui::MetaShopScreen*>(hub.ScreenService().ShowScreen(ScreenType::MetaShop))->Initialize();
    film("prizes_counter", 3,
         {"Gui_Screens_MetaShop/Slots/Slot1/PriceButtonRoot/PriceButton", "Gui_Common_NewItemUnlockPanel/Close/CloseButton"});
}
