/*
 * Shows the ready-made screens in a nearly empty scene and checks that they cope with what a
 * different program may give them: no advertising, missing sounds, few or no rewards, and lists
 * that change while shown. The fixture starts a Play and registers a UiManager in it. A test then
 * fills a settings object with data and callbacks, shows a screen or popup with it, steps the
 * game, taps, and reads the outcome from the callbacks or the scene.
 */
#include <nlohmann/json.hpp>

#include "audio/SoundManager.h"
#include "engine/base/Json.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/store/Files.h"
#include "framework/Services.h"
#include "play/Play.h"
#include "uikit/UiManager.h"
#include "uikit/templates/ChestItem.h"
#include "uikit/templates/ChestRoomSettings.h"
#include "uikit/templates/GalleryItem.h"
#include "uikit/templates/GallerySettings.h"
#include "uikit/templates/PowerMeterSettings.h"
#include "uikit/templates/RouletteElement.h"
#include "uikit/templates/RouletteService.h"
#include "uikit/templates/RouletteSettings.h"
#include "uikit/templates/ShowReward.h"
#include "uikit/templates/SingleChestSettings.h"
#include "uikit/templates/ThreeItemShopRewardSlot.h"
#include "uikit/templates/builder/BuilderDecorations.h"
#include "uikit/templates/builder/BuilderService.h"
#include "uikit/templates/builder/BuilderVariantCell.h"
#include "uikit/widgets/KeysPanel.h"
#include "uikit/widgets/MoneyWidget.h"

using namespace Engine;
using namespace Modules::UiKit;
using Modules::General::Services;

/// The ready-made screens in a program without their flow and without advertising.
class OtherGameTest : public EngineTest {
protected:
    // The scene has to be written before Play starts, because Play loads it by name. The manager
    // comes last, since it's instantiated in the running scene, and is initialized before its
    // services are registered.
    OtherGameTest() {
        WriteContent("Scenes/Other.json", R"({ "children": [{ "name": "World" }] })");
        game.emplace(Play::Options{.scene = "Scenes/Other"});
        kit = Instantiate(Resources::Load<UiManager>("Prefabs/Templates/UiManager"));
        kit->Initialize(nullptr);
        kit->Register(Services::Container(), {}, {});
    }
    std::optional<Play> game;
    UiManager* kit;
};

TEST_F(OtherGameTest, BuilderCanBeVisited) {
    // The tested world is the ready-made one with its background component taken out, so the
    // builder has to work without it.
    WriteContent("Park.json", R"({ "extends": "Prefabs/Templates/Builder/World",
                                   "replace": { "Camera/Modules.UiKit.GradientBackground": null } })");
    WriteContent("Service.json", R"({ "components": [{ "class": "Modules.UiKit.Builder.BuilderService", "builderPrefab": "@Park" }] })");
    Json data = ParseJson(*Files::ReadText(*Resources::FindFile("BuilderData")));
    Json& variants = data["itemsUnlockOrder"][0]["variants"];
    // Two copies of the first variant bring the first item up to the five cells that the check
    // below speaks of.
    for (int i = 0; i < 2; ++i) variants.push_back(variants[0]);
    // Written under the name of the original data, before the service is loaded that is meant to
    // use it.
    WriteContent("BuilderData.json", data.dump());
    auto* builder = Instantiate(Resources::Load<Builder::BuilderService>("Service"));
    builder->Register(Services::Container(), {}, {});
    const auto settings = std::make_shared<Builder::BuilderSettings>();
    settings->SetRoot(&Scene::Find("World")->GetTransform());
    builder->Initialize(settings);
    builder->StartFreeLook();
    game->Run(1);
    EXPECT_FALSE(Play::Find("Templates_Builder/Decorations/Panel")) << "they cost a video";
    builder->Events().RequestItemUnlockPanel("Balloons");
    game->Run(1);
    // A position is a fraction of the window, so the cells must lie between 0.1 and 0.9 of its
    // width. For a cell that can't be tapped, value() throws.
    for (const auto* cell : Scene::FindComponents<Builder::BuilderVariantCell>())
        EXPECT_NEAR(Play::TapPositionOf(cell->Owner()).value().x, 0.5f, 0.4f) << "all five are inside the window";
    EXPECT_TRUE(game->TapObject("Templates_Builder/Close"));

    DestroyNow(Scene::FindComponents<Builder::BuilderDecorations>().front());  // a game's own screen may have none
    game->Run(1);
    // There is no expectation after this: starting the free look again must simply work without
    // the decorations.
    builder->StartFreeLook();
}

TEST_F(OtherGameTest, PresentsRewardsOneAfterAnother) {
    std::string closed;
    SceneObject* cannon = Resources::Load<SceneObject>("Prefabs/Cannons/Cannons_Golden");
    // Two rewards are requested at once, and a third from within the callback of the second. They
    // must wait for each other, and the one requested last must not be lost.
    ShowReward(nullptr, nullptr, 10, [&] { closed += "a"; });
    ShowReward(cannon, nullptr, 0, [&] {
        closed += "b";
        ShowReward(cannon, nullptr, 0, [&] { closed += "c"; });
    });
    for (const char* button :
         {"Templates_Tickets/Front/Get/ButtonGet", "Templates_NewItem/Close/CloseButton", "Templates_NewItem/Close/CloseButton"}) {
        game->Run(2);
        // One popup at a time: the others stay in the queue until the button of this one is
        // tapped.
        EXPECT_EQ(kit->PopupManager().ActiveItems().size(), 1u);
        EXPECT_TRUE(game->TapObject(button));
    }
    game->Run(2);
    EXPECT_EQ(closed, "abc");
}

TEST_F(OtherGameTest, ScreensAndPopupsCloseOnlyThemselves) {
    ShowReward(Resources::Load<SceneObject>("Prefabs/Cannons/Cannons_Golden"), nullptr, 0, {});
    game->Run(2);
    EXPECT_TRUE(game->TapObject("Templates_NewItem/Close/CloseButton"));
    // The old panel is still on its way out, and the end of its animation must not close the new
    // popup.
    kit->Show(UiPopupType::NoInternet);  // while the panel disappears
    game->Run(1);
    EXPECT_TRUE(kit->PopupManager().IsOpen(UiPopupType::NoInternet));
    EXPECT_FALSE(kit->PopupManager().IsOpen(UiPopupType::NewItemUnlock));

    ExpectLog("Settings are empty");
    // With empty settings the chest room closes itself, so two requests to leave it meet here. The
    // gallery must survive both.
    kit->Show(UiScreenType::ChestRoom, std::make_shared<ChestRoomSettings>());  // leaves by itself
    kit->ScreenManager().HideCurrentAndShow(UiScreenType::Gallery, std::make_shared<GallerySettings>());
    game->Run(1);
    EXPECT_TRUE(Play::Find("Templates_Gallery"));
}

TEST_F(OtherGameTest, ScreensWorkWithoutTheirSounds) {
    SceneObject::Create("Sounds")->AddComponent<Modules::General::SoundManager>()->Register(Services::Container(), {}, {});
    // Expected messages are announced before the action that logs them.
    ExpectLog("roulette_enter not found");
    const auto settings = std::make_shared<RouletteSettings>();
    settings->SetRouletteRewards({std::make_shared<RouletteReward>()});
    kit->Show(UiScreenType::Roulette, settings);
    game->Run(1);
    EXPECT_TRUE(Play::Find("Templates_Roulette/FreeSpinButton"));

    ExpectLog("ui_button_click not found");
    ExpectLog("A sound of the UI");
    const auto gallery = std::make_shared<GallerySettings>();
    const auto tab = std::make_shared<GalleryTabData>();
    // The random button needs an item that isn't opened yet, so one with default values is enough.
    tab->itemsData = {std::make_shared<GalleryItemData>()};
    gallery->SetData({tab});
    int opened = 0;
    gallery->SetOnItemOpened([&](int, int, const Any&) { ++opened; });
    kit->ScreenManager().HideCurrentAndShow(UiScreenType::Gallery, gallery);
    game->Run(1);
    // Pressed directly, without a frame in between, so the callback has to run within the press.
    Play::Find("Templates_Gallery/Buttons/Random")->GetComponent<Button>()->Press();
    EXPECT_EQ(opened, 1);
}

TEST_F(OtherGameTest, OffersNoVideosWithoutAdvertising) {
    kit->Show(UiScreenType::SingleChest, std::make_shared<SingleChestSettings>());
    game->Run(1);
    EXPECT_FALSE(Play::Find("Templates_SingleChest/GuiSingleChest/Buttons/Reward/Button"));
    // Without a video to offer, the player must still have a way on.
    EXPECT_TRUE(game->TapObject("Templates_SingleChest/GuiSingleChest/Buttons/Reward/Next"));
}

TEST_F(OtherGameTest, WheelShowsMoneyOfTheProgram) {
    const auto settings = std::make_shared<RouletteSettings>();
    settings->SetGetCurrency([] { return 120; });
    kit->Show(UiScreenType::Roulette, settings);
    // Checked without running a frame: the amount has to be there as soon as the screen is shown.
    EXPECT_EQ(kit->ScreenManager().GetActiveScreen()->GetComponentInChildren<MoneyWidget>()->MoneyCount(), 120);
}

TEST_F(OtherGameTest, WheelUsesUpSpinBeforeItGivesPrize) {
    const auto settings = std::make_shared<RouletteSettings>();
    settings->SetRouletteRewards({std::make_shared<RouletteReward>()});
    int prizes = 0;
    // The check is inside the callback because the order matters: afterwards the spin would count
    // as used up in either case.
    settings->SetOnRewardClaimed([&](RouletteReward&) {
        ++prizes;
        EXPECT_FALSE(RouletteService::IsRouletteUpdated()) << "the program may save now, and be killed before the next save";
    });
    kit->Show(UiScreenType::Roulette, settings);
    game->Run(1);
    EXPECT_TRUE(game->TapObject("Templates_Roulette/FreeSpinButton"));
    // A tap lasts two frames, so the prize is claimed at the start of the spin and not when the
    // wheel stops.
    EXPECT_EQ(prizes, 1);
}

// ---- unusual settings

TEST_F(OtherGameTest, WheelShowsOnlyWhatCanBeWon) {
    // A full wheel, one with gaps and an empty one. The first two have a spin button, the last has
    // none.
    for (const int count : {8, 2, 0}) {
        const auto settings = std::make_shared<RouletteSettings>();
        settings->SetRouletteRewards(RouletteRewardList(static_cast<size_t>(count), std::make_shared<RouletteReward>()));
        kit->ScreenManager().HideCurrentAndShow(UiScreenType::Roulette, settings);
        game->Run(1);
        const auto elements = Scene::FindComponents<RouletteElement>();
        // An element without a reward still exists, with its currency hidden, so the visible ones
        // are counted.
        EXPECT_EQ(
            std::count_if(elements.begin(), elements.end(),
                          [](const RouletteElement* element) { return element->GetTransform().Find("Currency")->Owner().IsActive(); }),
            count);
        EXPECT_EQ(Play::Find("Templates_Roulette/FreeSpinButton") != nullptr, count > 0);
    }
}

TEST_F(OtherGameTest, ShopCanHaveFewerOffers) {
    const auto settings = std::make_shared<ThreeItemShopScreenSettings>();
    settings->SetGetMoney([] { return 5; });
    // Ignores the tickets won, so the money stays 5 and both rounds start alike: the first offer
    // can be paid, the second can't.
    settings->SetAddMoney([](int) {});
    settings->SetGetRewards([] { return std::vector<ThreeItemShopRewardInfo>{{.price = 5}, {.price = 6}}; });
    for (const bool isLeftEarly : {true, false}) {
        kit->Show(UiScreenType::ThreeItemShop, settings);
        game->Run(1);
        EXPECT_FALSE(Play::Find("Templates_Shop/Slots/Slot3"));
        EXPECT_TRUE(game->TapObject("Templates_Shop/Slots/Slot1/CommonButton"));
        game->Run(2);
        // The reward panel must stay usable when the shop behind it has been left.
        if (isLeftEarly) kit->ScreenManager().HideCurrent();
        EXPECT_TRUE(game->TapObject("Templates_Tickets/Front/Get/ButtonGet"));
        game->Run(1);
    }
    EXPECT_TRUE(game->TapObject("Templates_Shop/Continue/ContinueButton")) << "the other one is too expensive";
}

TEST_F(OtherGameTest, TicketsFromShopCanBeSpentThere) {
    int money = 90;
    const auto settings = std::make_shared<ThreeItemShopScreenSettings>();
    settings->SetGetMoney([&] { return money; });
    settings->SetAddMoney([&](int amount) { money += amount; });
    settings->SetGetRewards([] { return std::vector<ThreeItemShopRewardInfo>{{.price = 100}, {.count = 20, .isTicketsReward = true}}; });
    kit->Show(UiScreenType::ThreeItemShop, settings);
    game->Run(1);
    const auto isOffered = [] { return Play::Find("Templates_Shop/Slots/Slot1/PriceButtonRoot") != nullptr; };
    EXPECT_FALSE(isOffered());
    // The second slot holds the tickets. Opening it turns 90 into 110, which is enough for the
    // first offer at 100, so its price button must appear without a new visit.
    Scene::FindComponents<ThreeItemShopRewardSlot>()[1]->Open();
    EXPECT_EQ(money, 110);
    EXPECT_TRUE(isOffered());
}

TEST_F(OtherGameTest, GalleryOpensExistingTab) {
    for (const int count : {6, 1, 0}) {
        const auto settings = std::make_shared<GallerySettings>();
        GalleryTabs tabs;
        for (int i = 0; i < count; ++i) tabs.push_back(std::make_shared<GalleryTabData>());
        settings->SetData(tabs);
        // No list here has a tab 9, so the gallery has to pick one that exists, or show none.
        settings->SetSelectedTab(9);
        kit->ScreenManager().HideCurrentAndShow(UiScreenType::Gallery, settings);
        game->Run(1);
        // A single tab needs no tab bar, and without tabs there is nothing for the buttons to
        // open.
        EXPECT_EQ(Play::Find("Templates_Gallery/Tabs/Tab4") != nullptr, count > 1);
        EXPECT_EQ(Play::Find("Templates_Gallery/Buttons") != nullptr, count > 0);
    }
}

TEST_F(OtherGameTest, GalleryUnlocksItemsAddedMeanwhile) {
    const auto settings = std::make_shared<GallerySettings>();
    const auto tab = std::make_shared<GalleryTabData>();
    tab->itemsData = {std::make_shared<GalleryItemData>()};
    settings->SetData({tab});
    int opened = 0;
    // Opening an item adds another closed one, so the button must find something again in the next
    // round. That works only if the gallery reads the list anew.
    settings->SetOnItemOpened([&](int, int, const Any&) {
        ++opened;
        tab->itemsData.push_back(std::make_shared<GalleryItemData>());
    });
    kit->Show(UiScreenType::Gallery, settings);
    for (int i = 1; i <= 3; ++i) {
        game->Run(1);
        EXPECT_TRUE(game->TapObject("Templates_Gallery/Buttons/Random"));
        EXPECT_EQ(opened, i);
    }
}

TEST_F(OtherGameTest, GalleryNoticesItemsRemovedMeanwhile) {
    const auto settings = std::make_shared<GallerySettings>();
    const auto tab = std::make_shared<GalleryTabData>();
    for (int i = 0; i < 3; ++i) tab->itemsData.push_back(std::make_shared<GalleryItemData>());
    // Opened items can be selected, which makes the ignored tap on the last one meaningful.
    for (const auto& item : tab->itemsData) item->isOpened = true;
    settings->SetData({tab});
    std::string selected;
    settings->SetOnItemSelected([&](int, int item, const Any&) { selected += std::to_string(item); });
    kit->Show(UiScreenType::Gallery, settings);
    game->Run(1);
    // The list shrinks from three items to one behind the gallery's back, while three cells are on
    // the screen.
    tab->itemsData = {tab->itemsData.front()};
    const auto cells = Scene::FindComponents<GalleryItem>();
    // The cell is still there to be tapped, but its item is gone: no selection may be reported,
    // and the cell disappears. The first cell keeps working, so "0" is the whole record.
    EXPECT_TRUE(game->TapObject(&cells[2]->Owner()));
    game->Run(1);
    EXPECT_FALSE(cells[2]->Owner().IsActive());
    EXPECT_TRUE(game->TapObject(&cells[0]->Owner()));
    EXPECT_EQ(selected, "0");
}

TEST_F(OtherGameTest, RejectedSettingsDoNotBlockNextScreen) {
    EXPECT_THROW(kit->Show(UiScreenType::PowerMeter, std::make_shared<PowerMeterSettings>()), ArgumentError) << "there are no rewards";
    // The exception must leave no half-shown screen behind, or the gallery below couldn't open.
    EXPECT_FALSE(kit->ScreenManager().IsAnyItemsShown());
    kit->Show(UiScreenType::Gallery, std::make_shared<GallerySettings>());
    game->Run(1);
    EXPECT_TRUE(game->TapObject("Templates_Gallery/Close"));
}

TEST_F(OtherGameTest, ChestRoomShowsRemainingKeys) {
    int keys = 4;
    const auto settings = std::make_shared<ChestRoomSettings>();
    settings->SetChestPrizes(ChestPrizeList(9, {.prizeSprite = Resources::Load<Sprite>("Textures/UI/Ticket")}));
    settings->SetGetKeys([&] { return keys; });
    settings->SetAddKeys([&](int amount) { keys += amount; });
    kit->Show(UiScreenType::ChestRoom, settings);
    game->Run(3);
    const auto& panel = *Scene::FindComponents<KeysPanel>().front();
    // The number is both the chest to press, a different one in each round, and the keys left
    // after it: 4 becomes 3, 2 and 1. The first press therefore leaves the panel full.
    for (const int visible : {3, 2, 1}) {  // there is only room for three
        Scene::FindComponents<ChestItem>()[static_cast<size_t>(visible)]->Button().Press();
        EXPECT_EQ(panel.VisibleKeysCount(), visible);
    }
}
