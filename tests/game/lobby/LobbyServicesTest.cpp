/*
 * Checks the lobby's unlocked items, the fun fair flight that may play before the room opens, and
 * two components that place or move objects. The tests write saved values straight into the
 * preference store, call the services and then compare the store, the events and the active room.
 * Lobby data isn't there by default, so tests that need items or a flight call SetLobbyData first.
 */
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/BootedGameTest.h"
#include "game/DataHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/lobby/FloatingAnimation.h"
#include "game/lobby/LobbyData.h"
#include "game/lobby/LobbyFunFairService.h"
#include "game/lobby/LobbyRoomService.h"
#include "game/lobby/LobbyUnlockService.h"

using namespace Engine;
using namespace Mirovane;
using Modules::General::CustomPrefStore;

class LobbyServicesTest : public BootedGameTest {
protected:
    // These must be the keys that the services use, since the tests prepare and check saved values
    // through them.
    static constexpr const char *ItemsKey = "lobby_unlocked_item_ids", *FlightKey = "fun_fair_latest_show_level";
    static void SetLobbyData() { Data::DataHub::Instance().SetLobby(Resources::Load<Data::LobbyData>("Data/Lobby")); }
    static Hc::Services::ILobbyUnlockService& Unlocks() { return Hub().LobbyUnlockService(); }
    static bool IsRoomOpen() { return Hub().LobbyRoomService().ActiveRoom()->Owner().IsActive(); }
};

TEST_F(LobbyServicesTest, SavesItemsInOrderAndDropsUnknownOnes) {
    SetLobbyData();
    // Fountain isn't in the lobby data. It is left out when the list is read, and the next save
    // removes it from the store as well.
    CustomPrefStore::SetString(ItemsKey, R"(["Lights","Fountain","Rug"])");
    EXPECT_THAT(Unlocks().GetUnlockedItemIds(), testing::ElementsAre("Lights", "Rug"));
    EXPECT_EQ(Unlocks().GetNextItemIdToUnlock(), "Jukebox");

    std::vector<std::string> unlocked;
    Hub().GameEventService().LobbyEvents().ItemUnlocked.Add([&](const std::string& id) { unlocked.push_back(id); });
    Unlocks().UnlockItem("Jukebox");
    EXPECT_EQ(CustomPrefStore::GetString(ItemsKey, ""), R"(["Lights","Rug","Jukebox"])");
    // Unlocking an item again raises the event a second time but doesn't add a second entry.
    Unlocks().UnlockItem("Jukebox");
    EXPECT_THAT(unlocked, testing::ElementsAre("Jukebox", "Jukebox"));
    EXPECT_EQ(Unlocks().GetUnlockedItemIds().size(), 3u);
    // An unknown item throws before any event is raised, so the count stays at 2.
    EXPECT_ANY_THROW(Unlocks().UnlockItem("Fountain"));
    EXPECT_EQ(unlocked.size(), 2u);

    using namespace LobbyUnlockServiceExtension;
    // With three items unlocked, the next one costs 300. Having exactly the price is enough, 299
    // is not.
    EXPECT_EQ(GetItemToBuyAssetData(Unlocks())->Price(), 300);
    EXPECT_TRUE(IsBuyingAvailable(Unlocks(), 300));
    EXPECT_FALSE(IsBuyingAvailable(Unlocks(), 299));
}

TEST_F(LobbyServicesTest, LobbyIsEmptyInNormalGame) {
    // Without lobby data there is nothing to unlock: no amount of money helps, and even Rug, which
    // the data above contains, is refused.
    EXPECT_FALSE(Unlocks().GetNextItemIdToUnlock());
    EXPECT_FALSE(LobbyUnlockServiceExtension::IsBuyingAvailable(Unlocks(), 1000000));
    EXPECT_ANY_THROW(Unlocks().UnlockItem("Rug"));
}

TEST_F(LobbyServicesTest, FlightPlaysOccasionallyAndFirstOneCannotBeSkipped) {
    struct Case {
        int latest, level;
        bool flies, maySkip;
    };
    Boot();
    SetLobbyData();
    auto& rooms = Hub().LobbyRoomService();
    rooms.CreateRoomIfNeeded();
    // The values are the level of the latest flight (-1 for none), the current level, and whether
    // it flies and may be skipped. From 10, level 19 is too early and level 20 is due. Levels 2
    // and 3 both start from -1, but only the flight at 3 may be skipped.
    for (const Case& each : {Case{-1, 2, true, false}, Case{-1, 3, true, true}, Case{10, 19, false, false}, Case{10, 20, true, true}}) {
        SCOPED_TRACE(testing::Message() << each.latest << " " << each.level);
        SetLevel(each.level);
        CustomPrefStore::SetInt(FlightKey, each.latest);
        rooms.SetRoomActive(true);
        // The room stays closed during a flight, and the level is saved as soon as the flight
        // starts, not when it ends.
        EXPECT_EQ(IsRoomOpen(), !each.flies);
        EXPECT_EQ(CustomPrefStore::GetInt(FlightKey, 0), each.flies ? each.level : each.latest);
        if (each.flies) {
            Hub().GameEventService().LobbyEvents().RequestFunFairSkip();
            // Enough for an accepted skip to open the room, but not for a whole flight, so a
            // refused one still shows a closed room.
            Run(0.7);
            EXPECT_EQ(IsRoomOpen(), each.maySkip);
            // By now the flight is over in either case, and it must leave an open room and no fade
            // panel behind.
            Run(8);
            EXPECT_TRUE(IsRoomOpen());
            EXPECT_FALSE(Scene::Find("Gui_Common_FadePanel"));
        }
        rooms.SetRoomActive(false);
        EXPECT_TRUE(Manager().GameCamera()->Owner().IsActiveInHierarchy());
    }
}

TEST_F(LobbyServicesTest, CameraSideAnchorWorksAtAnyAspectRatio) {
    struct Case {
        const char* side;
        int width;
        float x;  // expected, as a fraction of the width
    };
    Boot();
    Camera& camera = *Manager().GameCamera();
    // The horizontal offset shrinks as the screen gets wider than the reference. At 600 x 600 the
    // aspect is 1, so 0.1 * 0.5 / 1 = 0.05, counted from 0 on the left and from 1 on the right. At
    // 300 x 600 the aspect equals the reference, and 0.1 stays. The vertical offset isn't scaled:
    // 0.5 + 0.2 = 0.7.
    for (const Case& each : {Case{"Left", 600, 0.05f}, Case{"Right", 600, 1.05f}, Case{"Left", 300, 0.1f}}) {
        SCOPED_TRACE(testing::Message() << each.side << " " << each.width);
        const std::string name = fmt::format("Edge{}{}", each.side, each.width);
        WriteContent(name + ".json", fmt::format(R"({{ "components": [{{ "class": "Mirovane.Lobby.CameraSideAnchor", "anchorType": "{}",
                                                  "viewportOffset": [0.1, 0.2], "referenceAspect": 0.5 }}] }})",
                                                 each.side));
        Screen::SetSize(each.width, 600);
        Transform& object = Instantiate(Resources::Load<SceneObject>(name))->GetTransform();
        // Starts 5 units in front of the camera. The anchor moves the object across the view but
        // must keep this depth, which the last check compares.
        object.SetPositionAndRotation(camera.GetTransform().TransformPoint({0, 0, 5}), camera.GetTransform().Rotation());
        Hub().GameEventService().LobbyEvents().SetLobbyCamera();
        const Vector3 onScreen = camera.WorldToScreen(object.Position());
        EXPECT_NEAR(onScreen.x / static_cast<float>(each.width), each.x, 0.001f);
        EXPECT_NEAR(onScreen.y / 600, 0.7f, 0.001f);
        EXPECT_NEAR(onScreen.z, 5, 0.001f);
    }
}

TEST_F(LobbyServicesTest, ObjectsFloatWhereTheyWerePlaced) {
    SceneObject* cloud = SceneObject::Create("Cloud");
    cloud->AddComponent<Lobby::FloatingAnimation>();
    const Vector3 place(5, 6, 7);
    // Set after the component was added, so the animation must float around this place and not
    // around the origin.
    cloud->GetTransform().SetLocalPosition(place);
    float farthest = 0;
    for (int i = 0; i < 300; ++i) {
        // Samples every frame, because the greatest distance is reached only at some moments of
        // the movement.
        RunFrames(1);
        farthest = std::max(farthest, glm::distance(cloud->GetTransform().LocalPosition(), place));
    }
    EXPECT_NEAR(farthest, 0.7f, 0.11f);
}
