/*
 * Plays the strength tester in a booted game and checks its bar, lamps, rewards and the rotation
 * of reward types. The fixture opens the screen and records each finished hit with its time; tests
 * then advance time with Run and look at the scene between steps. Some press the real buttons,
 * while others take a hit from the service and raise StartHit themselves, which gives them an
 * exact starting moment.
 */
#include "engine/scene/Scene.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/BootedGameTest.h"
#include "game/DataHub.h"
#include "game/PictureSheet.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/gui/ScreenService.h"
#include "game/powermeter/PowerMeterRewardsFactory.h"
#include "game/powermeter/PowerMeterRoomController.h"
#include "game/powermeter/PowerMeterService.h"
#include "game/shop/ShopService.h"

using namespace Engine;
using namespace Mirovane;
using namespace Mirovane::PowerMeter;

/// Opens the strength tester as after a level.
class PowerMeterTest : public BootedGameTest {
protected:
    void Open() {
        SetLevel(3);
        Boot();
        Hub().LevelService().DisposeActiveLevel();
        Hub().ScreenService().ShowScreen(ScreenType::PowerMeter);
        // Hits are kept in the order they finish, while finishTime holds only the latest one.
        Hub().GameEventService().PowerMeterEvents().OnHitFinish.Add([this](int hits) {
            finished.push_back(hits);
            finishTime = Time::Now();
        });
    }
    static PowerMeterController& Meter() { return *Scene::FindComponents<PowerMeterController>().front(); }
    // A lamp counts as lit once an effect object hangs below a LampFxRoot, so this sums the
    // children of every such root directly under the meter.
    static int LitLamps() {
        int lit = 0;
        for (const Transform* child : Meter().GetTransform().Children())
            if (child->Owner().Name() == "LampFxRoot") lit += child->ChildCount();
        return lit;
    }
    // Turns the marker's local height into a fraction of the bar: 1.02 is empty, 1.02 + 1.38 = 2.4
    // is full, and 1.71 gives 0.5.
    static float Level() { return (Scene::Find("Marker")->GetTransform().LocalPosition().y - 1.02f) / 1.38f; }
    // The name before the first slash is looked up in the scene, the rest below that object. A
    // missing or inactive object gives false instead of a failure, so callers can try several
    // buttons in turn. An object that is found must have a Button.
    static bool Press(const char* path) {
        const std::string name(path);
        SceneObject* screen = Scene::Find(name.substr(0, name.find('/')));
        const Transform* object = screen ? screen->GetTransform().Find(name.substr(name.find('/') + 1)) : nullptr;
        if (!object || !object->Owner().IsActiveInHierarchy()) return false;
        object->GetComponent<Button>()->Press();
        return true;
    }
    /// Uses all available hits and takes their rewards.
    void StrikeAll() {
        // The cap of 400 steps of 0.25 s stops the loop after 100 s if the screen never closes.
        for (int i = 0; i < 400 && Scene::Find("Gui_Screens_PowerMeter"); ++i) {
            // Short-circuiting presses at most one button per step, the first in this order that
            // is active.
            Press("Gui_Screens_PowerMeter/FreeHit") || Press("Gui_Screens_PowerMeter/SuperHit/Button") ||
                Press("Gui_Screens_PowerMeter/MegaHit/Button") || Press("Gui_Common_NewItemUnlockPanel/Close/CloseButton") ||
                Press("Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet");
            Run(0.25);
            // Waits for the third hit and for the tickets panel to go, so that the last reward is
            // collected before the screen closes.
            if (finished.size() == 3 && !Scene::Find("Gui_Common_RewardTicketsPanel")) Press("Gui_Screens_PowerMeter/Close");
        }
    }

    std::vector<int> finished;
    float finishTime = 0;
};

TEST_F(PowerMeterTest, BarAndLampsRiseAfterHit) {
    Open();
    Hub().PowerMeterService().TryHit();
    const float start = Time::Now();
    // Raised by hand in place of a button press, after TryHit has taken the hit from the service.
    Hub().GameEventService().PowerMeterEvents().StartHit(1);
    // 1.03 s is just short of the 1.05 s of wind-up and hit, so the marker must still be exactly
    // at the bottom. At 1.28 s the bar is on its way, and at 1.63 s it is past its end at 1.55 s.
    Run(1.03);
    EXPECT_EQ(Level(), 0) << "rises only after the hit";
    Run(0.25);
    EXPECT_GT(Level(), 0.2f);
    EXPECT_LT(Level(), 0.95f);
    EXPECT_EQ(LitLamps(), 6);
    Run(0.35);
    EXPECT_NEAR(Level(), 1, 0.01f);
    EXPECT_EQ(LitLamps(), 8);
    EXPECT_TRUE(finished.empty());
    Run(1.5);
    EXPECT_THAT(finished, testing::ElementsAre(1));
    // The parts add up to 2.75 s; the tolerance leaves room for whole frames.
    EXPECT_NEAR(finishTime - start, 1 + 0.05f + 0.5f + 1.2f, 0.1f) << "wind-up, hit, bar, reward";
}

TEST_F(PowerMeterTest, GivesRewardForEachHitThenContinues) {
    Open();
    const int unlocked = [] {
        int count = 0;
        for (const ShopItemPtr& item : Hub().ShopService().AllItems()) count += item->IsUnlocked;
        return count;
    }();
    const int money = Hub().CurrencyService().GetMoney();
    StrikeAll();
    EXPECT_THAT(finished, testing::ElementsAre(1, 2, 3));
    int now = 0;
    for (const ShopItemPtr& item : Hub().ShopService().AllItems()) now += item->IsUnlocked;
    // A reward can be an item or tickets, so either three new items or more money will do.
    EXPECT_TRUE(now - unlocked == 3 || Hub().CurrencyService().GetMoney() > money);
    RunFrames(3);
    // The level started at 3, so a higher number than 4 would mean that it was advanced again.
    EXPECT_EQ(Modules::General::CustomPrefStore::GetInt("current_level", 0), 4) << "advances only once";
    EXPECT_TRUE(Scene::FindComponents<PowerMeterController>(true).empty());
}

TEST_F(PowerMeterTest, GivesTicketsIfItemIsAlreadyOwned) {
    Open();
    Press("Gui_Screens_PowerMeter/FreeHit");
    // The item is unlocked elsewhere in the meantime.
    const Data::RewardItemPtr reward = Meter().GetSlot(0)->RewardItem();
    // Without an item the slot would hold tickets from the start, and the test would prove
    // nothing.
    ASSERT_TRUE(reward->CreateInventoryItem());
    reward->TryGive();
    // Long enough for the whole hit of about 2.75 s, which now ends with an item the player
    // already has.
    Run(3.2);
    EXPECT_FALSE(Scene::Find("Gui_Common_NewItemUnlockPanel"));
    const int money = Hub().CurrencyService().GetMoney();
    Run(1);
    EXPECT_TRUE(Press("Gui_Common_RewardTicketsPanel/Front/Get/ButtonGet"));
    // Checked without running a frame, so the tickets have to be credited by the press itself.
    EXPECT_GE(Hub().CurrencyService().GetMoney(), money + 10);
    RunFrames(2);
    EXPECT_TRUE(Press("Gui_Screens_PowerMeter/Close"));
}

TEST_F(PowerMeterTest, RewardTypesRotateBetweenVisits) {
    SetLevel(3);
    Boot();
    PowerMeterRewardsFactory factory(Hub().PrefsService(), Hub().ShopService());
    // Each call generates a new set and so moves the rotation on, which makes the order of the
    // expectations below matter. A reward without an inventory item is written as tickets.
    const auto types = [&] {
        std::string text;
        for (const Data::RewardItemPtr& reward : factory.GenerateRewards()) {
            const auto item = reward->CreateInventoryItem();
            text += (item ? EnumName(item->ItemType()) : "Tickets") + " ";
        }
        return text;
    };
    EXPECT_EQ(types(), "Target Grinder Cannon ");
    EXPECT_EQ(types(), "Target Grindable Grindable ");
    EXPECT_EQ(types(), "Target Grinder Grinder ");
    // All three slots match the first visit again, so the cycle is three visits long.
    EXPECT_EQ(types(), "Target Grinder Cannon ") << "repeats after the longest list";

    const auto unlockAll = [](bool withTargets) {
        for (const ShopItemPtr& item : Hub().ShopService().AllItems())
            if (withTargets || item->InventoryItem.ItemType() != InventoryItemType::Target)
                Hub().ShopService().TryUnlockItem(item->InventoryItem, false);
    };
    // Targets stay locked here, so the first slot can still offer one, while types that have run
    // out become tickets.
    unlockAll(false);
    EXPECT_EQ(types(), "Target Tickets Tickets ");
    EXPECT_EQ(types(), "Target Target Tickets ") << "there are targets left";
    unlockAll(true);
    EXPECT_EQ(types(), "Tickets Tickets Tickets ");
    EXPECT_FALSE(Hub().PowerMeterService().HasLockedRewardItems());
}

TEST_F(PowerMeterTest, RendersThreeHits) {
    Open();
    PictureSheet sheet(10, 360, 640);
    Run(0.5);
    // Times count from StartHit and must ascend, as only the difference to the previous one is
    // run: 0.01 and 0.3 run 0.01 s, then 0.29 s.
    const auto strike = [&](int hits, std::initializer_list<float> times) {
        Hub().PowerMeterService().TryHit();
        Hub().GameEventService().PowerMeterEvents().StartHit(hits);
        float time = 0;
        for (const float next : times) {
            Run(static_cast<double>(next - time));
            time = next;
            sheet.Add();
        }
        Run(1);
        // The result is ignored, since the panel is there only if the reward was an item.
        Press("Gui_Common_NewItemUnlockPanel/Close/CloseButton");
        Run(1);
    };
    strike(1, {0.01f, 0.3f, 0.6f, 0.85f, 0.95f, 1.02f, 1.1f, 1.35f, 1.6f, 2.2f});
    strike(2, {0.01f, 0.3f, 0.6f, 0.9f, 1.1f, 1.17f, 1.25f, 1.5f, 1.75f, 2.3f});
    strike(3, {0.01f, 0.35f, 0.8f, 1.1f, 1.5f, 1.62f, 1.7f, 1.95f, 2.25f, 3.2f});
    sheet.Save("powermeter_hits");
}
