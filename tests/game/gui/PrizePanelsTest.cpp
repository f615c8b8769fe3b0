#include "engine/scene/Scene.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/CurrencyService.h"
#include "game/camera/LateGeometryRenderer.h"
#include "game/grinding/Grinder.h"
#include "game/grinding/GrinderVfx.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/gui/ScreensTest.h"

using namespace Mirovane::Gui;

class PrizePanelsTest : public ScreensTest {
protected:
    PrizePanelsTest() { Scene::Find("Loader")->SetActive(false); }
    static Button& Close(const NewItemUnlockPanel& panel) {
        return *panel.GetTransform().Find("Close/CloseButton")->GetComponent<Button>();
    }
};

TEST_F(PrizePanelsTest, TicketsAreTakenOnce) {
    int closed = 0;
    const auto close = [&] { ++closed; };
    auto* panel = RewardTicketsPanel::Create(1500, close, 0.5f);
    const Ref<RewardTicketsPanel> life(panel);
    Run(0.2);
    EXPECT_EQ(panel->GetComponent<CanvasGroup>()->alpha, 0);
    Run(1.3);
    TakePicture();
    EXPECT_EQ(panel->GetTransform().Find("Front/RewardAmountText")->GetComponent<Label>()->text, "1500");
    auto* get = panel->GetTransform().Find("Front/Get/ButtonGet")->GetComponent<Button>();
    get->Press();
    get->Press();
    RunFrames(2);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(life);
    SavePictures("prizes_tickets");
}

/// The prize has been given all the same: whoever waits for its panel goes on.
TEST_F(PrizePanelsTest, OneThatCannotBeReadIsClosedAtOnce) {
    hub.LevelService().DisposeActiveLevel();
    RunFrames(2);
    const size_t before = Scene::ObjectCount();
    for (const char* file : {"Prefabs/Gui/Common/Gui_Common_NewItemUnlockPanel.json", "Animations/Prizes/NewItemPanel.json",
                             "Prefabs/Cannons/Cannons_Candy.json", "Prefabs/Gui/Common/Gui_Common_RewardTicketsPanel.json",
                             "Animations/Prizes/TicketsPanel.json", "Prefabs/Gui/Common/Gui_Common_Button.json"}) {
        WriteContent(file, "{");
        Engine::Resources::UnloadAll();
        const Log::Capture capture = Log::SetCapture([](const LogEntry&) {});
        int closed = 0;
        const auto close = [&] { ++closed; };
        const bool isThing = NewItemUnlockPanel::Create(CannonSkinType::Candy, close);
        const bool isTickets = RewardTicketsPanel::Create(1500, close);
        Log::SetCapture(capture);
        EXPECT_EQ(closed, 2 - isThing - isTickets) << file;
        EXPECT_GT(closed, 0) << file;
        ScreenBase::OnCloseScreen().Raise(ScreenType::Shop);
        RunFrames(2);
        EXPECT_EQ(Scene::ObjectCount(), before) << file;
        std::filesystem::remove(Folder() / file);
    }
}

TEST_F(PrizePanelsTest, NewThingsStandThereLiveAndLeaveNothingBehind) {
    hub.LevelService().DisposeActiveLevel();
    RunFrames(2);
    const size_t before = Scene::ObjectCount();
    for (const InventoryItem item :
         {InventoryItem(CannonSkinType::Candy), InventoryItem(GrinderSkinType::Golden), InventoryItem(GrindableType::Pencil),
          InventoryItem(GrindableType::Broom), InventoryItem(TargetType::Common_PiggyBank), InventoryItem(TargetType::Common_Target_XXL)}) {
        int closed = 0;
        auto* panel = NewItemUnlockPanel::Create(item, [&] { ++closed; });
        Close(*panel).Press();  // too early
        Run(2);
        TakePicture();
        EXPECT_TRUE(Scene::FindComponents<Grinder>().empty());
        EXPECT_TRUE(Scene::FindComponents<GrinderVfx>().empty());
        EXPECT_EQ(closed, 0);
        Close(*panel).Press();
        Close(*panel).Press();
        Run(0.3);
        EXPECT_EQ(closed, 1);
        EXPECT_EQ(Scene::ObjectCount(), before) << item.ToString();
    }
    SavePictures("prizes_new_items");
}
