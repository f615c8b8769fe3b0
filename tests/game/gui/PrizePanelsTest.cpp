/*
 * Opens the panels that present a prize and checks that they close exactly once, survive broken
 * content and leave no objects behind. Closing is observed through PrepareClose, and destruction
 * through a Ref that turns false or through the number of objects in the scene. The tests that
 * count objects first dispose of the active level and run two frames, so that its own objects
 * don't disturb the count.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/CurrencyService.h"
#include "game/camera/LateGeometryRenderer.h"
#include "game/grinding/Grinder.h"
#include "game/grinding/GrinderVfx.h"
#include "game/gui/ItemTitle.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/gui/ScreensTest.h"
#include "game/shop/ShopService.h"
#include "game/shop/TicketsRewardItem.h"

using namespace Mirovane::Gui;

class PrizePanelsTest : public ScreensTest {
protected:
    // The loader isn't part of these tests, so it is switched off before a panel is opened.
    PrizePanelsTest() { Scene::Find("Loader")->SetActive(false); }
    static Button& Close(const NewItemUnlockPanel& panel) {
        return *panel.GetTransform().Find("Close/CloseButton")->GetComponent<Button>();
    }
};

TEST_F(PrizePanelsTest, TicketsPanelClosesOnce) {
    auto* panel = RewardTicketsPanel::Create(Data::TicketsRewardItem(1500));
    Run(0.2);
    // Creating the tickets panel leaves it invisible. It appears only when Show is called.
    EXPECT_EQ(panel->GetComponent<CanvasGroup>()->alpha, 0);
    panel->Show();
    Run(1);
    TakePicture();
    int closed = 0;
    // Needed because the plain pointer says nothing about whether the panel still exists after
    // closing.
    const Ref<RewardTicketsPanel> panelRef(panel);
    panel->PrepareClose.Add([&] { ++closed; });
    EXPECT_EQ(panel->GetTransform().Find("Front/RewardAmountText")->GetComponent<Label>()->text, "1500");
    auto* get = panel->GetTransform().Find("Front/Get/ButtonGet")->GetComponent<Button>();
    get->Press();
    // A quick second press, while the panel is still closing, must not raise the event again.
    get->Press();
    RunFrames(2);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(panelRef);
    SavePictures("prizes_tickets");
}

TEST_F(PrizePanelsTest, ItemTitlesAreUnique) {
    std::map<std::string, std::string> owners;
    for (const ShopItemPtr& item : std::vector<ShopItemPtr>(hub.ShopService().AllItems())) {
        // emplace doesn't replace an existing entry. If a title is taken, isNew is false and owner
        // points to the earlier item, so the message can name both.
        const auto [owner, isNew] = owners.emplace(TitleOf(item->InventoryItem), item->InventoryItem.ValueName());
        EXPECT_TRUE(isNew) << item->InventoryItem.ValueName() << " and " << owner->second << " are both called " << owner->first;
    }
    // Guards against passing with an empty or shortened list.
    EXPECT_GT(owners.size(), 40u);
}

/// The prize has already been given, so the game must continue.
TEST_F(PrizePanelsTest, PanelClosesByItselfIfItCannotBeLoaded) {
    hub.LevelService().DisposeActiveLevel();
    RunFrames(2);
    const size_t before = Scene::ObjectCount();
    const struct {
        const char* file;
        const char* closed;
    } cases[]{
        {"Prefabs/Gui/Common/Gui_Common_NewItemUnlockPanel.json", "item "},
        {"Animations/Prizes/NewItemPanel.json", "item "},
        {"Prefabs/Gui/Common/Gui_Common_RewardTicketsPanel.json", "tickets "},
        {"Animations/Prizes/TicketsPanel.json", "tickets "},
        {"Prefabs/Gui/Common/Gui_Common_Button.json", "tickets item "},
        {"Prefabs/Cannons/Cannons_Candy.json", ""},  // still shows the name and can be closed
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.file);
        // A lone brace is broken JSON, so the file exists but can't be read.
        WriteContent(each.file, "{");
        // Drops what earlier cases have loaded. Otherwise the panels could be built from memory
        // and the broken file would go unnoticed.
        Engine::Resources::UnloadAll();
        // Errors are expected here, so they are swallowed until both panels have been created. The
        // former capture is then put back.
        const Log::Capture capture = Log::SetCapture([](const LogEntry&) {});
        const Ref<NewItemUnlockPanel> item = NewItemUnlockPanel::Create(CannonSkinType::Candy);
        const Ref<RewardTicketsPanel> tickets = RewardTicketsPanel::Create(Data::TicketsRewardItem(1500));
        Log::SetCapture(capture);
        std::string closed;
        // A panel that fails to load must not close inside Create, as the handlers are added
        // afterwards and would miss it.
        item->PrepareClose.Add([&](NewItemUnlockPanel*) { closed += "item "; });
        tickets->PrepareClose.Add([&] { closed += "tickets "; });
        tickets->Show();
        Run(2);
        EXPECT_EQ(closed, each.closed);
        // A panel that closed by itself is gone by now and its Ref is false, so just the remaining
        // ones are closed here. Either way the object count has to return to its start.
        if (item) Close(*item).Press();
        if (tickets) Destroy(&tickets->Owner());
        Run(0.3);
        EXPECT_EQ(Scene::ObjectCount(), before);
        // Takes the broken file away, so that the next case fails because of its own file alone.
        std::filesystem::remove(Folder() / each.file);
    }
}

TEST_F(PrizePanelsTest, NewItemPanelDoesNotLeak) {
    hub.LevelService().DisposeActiveLevel();
    RunFrames(2);
    const size_t before = Scene::ObjectCount();
    // Covers a cannon, a grinder, two grindable objects and two targets, since each kind of prize
    // is displayed by a different model.
    for (const InventoryItem item :
         {InventoryItem(CannonSkinType::Candy), InventoryItem(GrinderSkinType::Golden), InventoryItem(GrindableType::Pencil),
          InventoryItem(GrindableType::Broom), InventoryItem(TargetType::Common_PiggyBank), InventoryItem(TargetType::Common_Target_XXL)}) {
        auto* panel = NewItemUnlockPanel::Create(item);
        int closed = 0;
        panel->PrepareClose.Add([&](NewItemUnlockPanel*) { ++closed; });
        // A press right after creation must be ignored. closed is therefore still 0 two seconds
        // later, when the button is pressed again.
        Close(*panel).Press();  // too early
        Run(2);
        TakePicture();
        // The prize is a mere display model, so the working grinder components must not be in the
        // scene, even for the grinder skin.
        EXPECT_TRUE(Scene::FindComponents<Grinder>().empty());
        EXPECT_TRUE(Scene::FindComponents<GrinderVfx>().empty());
        EXPECT_EQ(closed, 0);
        Close(*panel).Press();
        // The second press comes while the panel is closing and must not count.
        Close(*panel).Press();
        Run(0.3);
        EXPECT_EQ(closed, 1);
        EXPECT_EQ(Scene::ObjectCount(), before) << item.ToString();
    }
    SavePictures("prizes_new_items");
}
