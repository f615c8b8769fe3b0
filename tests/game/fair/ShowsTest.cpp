/*
 * Plays the fair's shows from start to end, or breaks them off, and checks what they raise and
 * what they leave behind. An EventRecorder turns events into short words, so a whole show can be
 * compared as one list. PlayShows drives shows with frames and touches until none is due. Describe
 * writes the park's state as text, which lets a park that went through a show be compared with one
 * rebuilt from saved data.
 */
#include <random>

#include "engine/render/Environment.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairTest.h"
#include "game/fair/TrophyRoots.h"
#include "game/ua/UaService.h"
#include "meta/LocationLockVisual.h"

using namespace Mirovane;
using namespace Modules::Meta;
using testing::ElementsAre;

/// Records the fun fair's events.
class EventRecorder final : public Object {
public:
    // The handlers capture the recorder and are registered with it as their owner, so they must
    // not be called once it is gone. The free look event gets its own handler because its argument
    // decides between two words.
    explicit EventRecorder(FunFairEvents& events) {
        Record(events.FunFairShowed, "showed");
        Record(events.CameraMovedImmediately, "cut");
        Record(events.CameraMoveStarted, "flight");
        Record(events.CameraMoveFinished, "arrived");
        Record(events.ItemPreviewStarted, "item");
        Record(events.ItemUnlockPanelRequested, "choice");
        Record(events.ItemVariantPreviewed, "preview");
        Record(events.ItemUnlocked, "built");
        Record(events.LocationVisualUnlockStarted, "opening");
        Record(events.LocationVisualUnlockFinished, "open");
        Record(events.TrophyAppeared, "trophy");
        Record(events.ContinueButtonRequested, "continue?");
        Record(events.ContinueClicked, "continue!");
        Record(events.NewUnlockShowFinished, "end");
        Record(events.HidePreparing, "hide");
        events.CameraFreeLookSetActive.Add(this, [this](bool isActive) { names.push_back(isActive ? "free" : "fixed"); });
    }
    // In the order in which the events came. Loops look at the last entry to see how far a show
    // has got.
    std::vector<std::string> names;

private:
    // Fits events with different arguments: the handler accepts them, drops them and notes only
    // the name.
    template <class... Args>
    void Record(Event<Args...>& event, const char* name) {
        event.Add(Delegate<void(Args...)>(this, [this, name](Args...) { names.emplace_back(name); }));
    }
};

// Counts how often its object becomes active, which reveals an object that was switched off and on
// again between two checks.
class Visitor final : public Component {
public:
    int arrivals = 0;

protected:
    void OnEnable() override { ++arrivals; }
    REFLECT(Visitor, Component)
};

class ShowsTest : public FunFairTest {
protected:
    /// Plays all shows that are due. Returns the events of each.
    std::vector<std::vector<std::string>> PlayShows() {
        std::vector<std::vector<std::string>> shows;
        // The limit keeps a show that stays due forever from hanging the test.
        while (shows.size() < 9) {
            // Listens before the show is requested, so events raised inside TryShowUnlock are
            // recorded too.
            EventRecorder recorder(Events());
            if (!Fair().TryShowUnlock()) break;
            // Gives a show at most 300 steps of 6 frames, or 1800 frames. One that gets stuck is
            // still returned, but its list lacks the final "end" and fails the comparison.
            for (int i = 0; i < 300 && (recorder.names.empty() || recorder.names.back() != "end"); ++i) {
                RunFrames(6);
                Touch();
            }
            shows.push_back(recorder.names);
        }
        Fair().HideFunFair();
        return shows;
    }

    /// Describes everything in the park that a show can change.
    static std::map<std::string, std::string> Describe() {
        std::map<std::string, std::string> parts;
        const auto describe = [&](const std::string& name, Transform& transform, bool withPosition = true) {
            const Vector3 position = transform.LocalPosition(), scale = transform.LocalScale();
            parts[name] = transform.Owner().IsActive() ? "visible" : "hidden";
            // Rounded to three decimals, so tiny differences in floating point do not count as
            // changes. Of the scale only y is noted.
            if (withPosition) parts[name] += fmt::format(" {:.3f} {:.3f} {:.3f} x {:.3f}", position.x, position.y, position.z, scale.y);
        };
        for (const auto* controller : Park()->GetComponentsInChildren<LocationController>(true)) {
            const Transform* location = &controller->GetTransform();
            const std::string& name = controller->LocationId();
            // A location need not have each of these parts, and only their visibility is compared.
            // Pieces_initial, in contrast, must exist.
            for (const char* part : {"Icon", "Terrain", "Ground", "Decor"})
                if (Transform* found = location->Find(part)) describe(name + "/" + part, *found, false);
            describe(name + "/Pieces", *location->Find("Pieces_initial"));
            for (Transform* piece : location->Find("Pieces_initial")->Children()) describe(name + "/" + piece->Owner().Name(), *piece);
            for (ItemGroup* group : location->GetComponentsInChildren<ItemGroup>(true))
                for (Transform* part : group->GetTransform().Children()) describe(group->ItemId() + "/" + part->Owner().Name(), *part);
        }
        return parts;
    }
    /// The same after recreating the park from saved data.
    std::map<std::string, std::string> DescribeReloaded() {
        // Only with the old park gone does StartFreeLook build one from saved data. Hiding it
        // again gives it the same state as the park it is compared with.
        DestroyNow(&Park()->Owner());
        RunFrames(1);
        Fair().StartFreeLook();
        Fair().HideFunFair();
        return Describe();
    }
};

TEST_F(ShowsTest, PlaysDueShowsInOrder) {
    BootAtLevelEnd();
    Hub().Trophies().IncrementLevelTrophy(TrophyType::Boss_Phone);
    BuildAllBefore("Lights");
    // Pays for exactly two items, Lights and then Ferris, so the balance ends at 0 after three
    // shows.
    GiveHammers(12 + 15);
    const auto shows = PlayShows();
    ASSERT_EQ(shows.size(), 3u);
    // The trophy comes before the items. Only this first show has "cut" and "showed", because the
    // park stays open between shows.
    EXPECT_THAT(shows[0], ElementsAre("cut", "showed", "flight", "arrived", "trophy", "flight", "arrived", "free", "continue?", "continue!",
                                      "fixed", "end"));
    // The camera starts where it is, and the location is already open.
    EXPECT_THAT(shows[1], ElementsAre("item", "flight", "arrived", "flight", "arrived", "choice", "preview", "built", "flight", "arrived",
                                      "free", "continue?", "continue!", "fixed", "end"));
    // This item's location has to be opened first.
    EXPECT_THAT(shows[2], ElementsAre("flight", "arrived", "opening", "open", "item", "flight", "arrived", "choice", "preview", "built",
                                      "flight", "arrived", "free", "continue?", "continue!", "fixed", "end"));
    EXPECT_FALSE(Fair().TryShowUnlock());
    EXPECT_EQ(Hub().CurrencyService().GetHammers(), 0);
    EXPECT_EQ(Unlocks().GetUnlockedVariantId("Ferris"), "02");
    // The level displayed in the lobby has caught up with the earned one through the show.
    EXPECT_EQ(Hub().Trophies().GetLevelTrophyInLobby(TrophyType::Boss_Phone), 1);
}

TEST_F(ShowsTest, NewTrophyIsNotInItsPlaceBeforeItFalls) {
    BootAtLevelEnd();
    Hub().Trophies().IncrementLevelTrophy(TrophyType::Boss_Phone);
    EventRecorder recorder(Events());
    ASSERT_TRUE(Fair().TryShowUnlock());
    // Advances by single frames to stop right when the trophy appears; bigger steps would let it
    // fall some way first.
    for (int i = 0; i < 600 && (recorder.names.empty() || recorder.names.back() != "trophy"); ++i) RunFrames(1);
    const Transform* place = Park()->GetTransform().Find("Trophies/Roots/Boss_Phone/Object");
    // At rest the trophy's local position is zero, so a height above 3 means it is still in the
    // air.
    EXPECT_GT(place->Owner().GetComponentInChildren<Animator>()->GetTransform().LocalPosition().y, 3);
}

TEST_F(ShowsTest, ParkOpensAtNewItem) {
    BootAtLevelEnd();
    BuildAllBefore("Balloons");
    GiveHammers(20);
    const auto shows = PlayShows();
    ASSERT_FALSE(shows.empty());
    // With the park closed at first, the camera cuts to the item and the preview starts before the
    // park is reported as shown.
    EXPECT_THAT(shows[0], ElementsAre("cut", "item", "showed", "flight", "arrived", "choice", "preview", "built", "flight", "arrived",
                                      "free", "continue?", "continue!", "fixed", "end"));
}

TEST_F(ShowsTest, LevelUnlocksItsLocationOnce) {
    int level = 1;
    BootAtLevelEnd();
    // Gives the location that a level's environment opens, or an empty value if it opens none.
    const auto locationOf = [&](int number) {
        const auto* data = Hub().LevelService().LevelGroups().GetLevelInfo(number).LevelData();
        return Data::DataHub::Instance().FunFair()->GetLocationIdOpenedWithEnvironment(data->CommonLevelData().GetEnvironmentType());
    };
    while (!locationOf(level + 1)) ++level;
    // Here level is the last one before a level that opens a location, so the show is due as soon
    // as level is completed.
    const std::string location = *locationOf(level + 1);
    // If the game was closed during the result, the show follows in the next level.
    for (const int current : {level, level + 1}) {
        // Forgets the unlocking of the first round, so the second one starts with the location
        // closed again.
        Modules::General::CustomPrefStore::DeleteAll();
        SetLevel(current);
        const auto shows = PlayShows();
        ASSERT_EQ(shows.size(), 1u);
        EXPECT_THAT(shows[0],
                    ElementsAre("cut", "flight", "showed", "arrived", "opening", "open", "free", "continue?", "continue!", "fixed", "end"));
        EXPECT_TRUE(Unlocks().IsLocationUnlocked(location));
        EXPECT_FALSE(Fair().TryShowUnlock());
    }
}

TEST_F(ShowsTest, LevelChosenInRecordingMenuUnlocksItsLocation) {
    BootAtLevelEnd();
    LevelsImpl& menu = static_cast<UaServiceImpl&>(Hub().UaService()).Levels();
    // Matches by level type and turns the position found into an index for the menu, so the list
    // has to contain a Minigun level.
    const auto minigun = std::ranges::find(menu.levels, LevelType::Minigun, [](const auto& level) { return level.first.LevelType(); });
    menu.levelInfoTumblerCombo.Set(true, static_cast<int>(minigun - menu.levels.begin()));
    RunFrames(3);
    // The choice in the menu has started a level, which must be out of the way before the fair
    // opens.
    Hub().LevelService().DisposeActiveLevel();
    EXPECT_EQ(PlayShows().size(), 1u);
    EXPECT_TRUE(Unlocks().IsLocationUnlocked("KitchenBonus"));
}

TEST_F(ShowsTest, AbortedShowLeavesParkInSavedState) {
    BootAtLevelEnd();
    // The fixed seed gives the same sequence of lengths in each run, so a failure can be repeated.
    std::mt19937 random(4);
    for (int i = 0; i < 60; ++i) {
        const int kind = i % 3;  // a trophy, an item, or an item whose location has to be opened first
        if (kind == 0) Hub().Trophies().IncrementLevelTrophy(TrophyType::Bonus_Kitchen);
        else BuildAllBefore(kind == 1 ? "Balloons" : "Ferris");
        // A trophy round gets no hammers, which leaves the trophy as the only thing due.
        GiveHammers(kind == 0 ? 0 : 20);
        const int frames = static_cast<int>(random() % 720);
        SCOPED_TRACE(fmt::format("show {} aborted after {} frames", i, frames));
        ASSERT_TRUE(Fair().TryShowUnlock());
        // Runs in steps of 6 and so rounds up: 100 frames become 17 steps, or 102 frames. Touches
        // come only in each twentieth step, so shows are caught in different phases, also while
        // waiting for the player.
        for (int frame = 0; frame < frames; frame += 6) {
            RunFrames(6);
            if (frame % 120 == 0) Touch();
        }
        Fair().HideFunFair();
        // Describe covers locations only, so the trophies are checked here: one interrupted in its
        // fall must still stand in its place.
        for (const Transform* trophy : Park()->GetTransform().Find("Trophies/Roots/Bonus_Kitchen/Object")->Children())
            EXPECT_EQ(trophy->LocalPosition(), Vector3(0));
        // Taken first and kept, because DescribeReloaded destroys this park.
        const auto aborted = Describe();
        EXPECT_EQ(aborted, DescribeReloaded());
        // Stops at the first bad round; the trace above tells which show it was and when it was
        // broken off.
        if (HasFailure()) return;
        // The next round needs both an empty save and a new park, or progress from this round
        // would show up in it.
        Modules::General::CustomPrefStore::DeleteAll();
        DestroyNow(&Park()->Owner());
        RunFrames(1);
    }
}

TEST_F(ShowsTest, VisitorsStayWhilePreviewingVariants) {
    BootAtLevelEnd();
    Fair().StartFreeLook();
    auto* visitor = Park()->GetTransform().Find("Entrance/Items/Lights/Visitors")->Owner().AddComponent<Visitor>();
    for (const char* variant : {"01", "02", "03"}) Events().PreviewItemVariant({"Lights", variant});
    // Changing the variant three times must not switch the visitors off and on, as each return
    // would count as another arrival.
    EXPECT_EQ(visitor->arrivals, 1);
}

TEST_F(ShowsTest, ClosingFreeLookStartsNextLevel) {
    Boot();
    Enter(GameStateType::FunFairFreeLook);
    // Asking for a show during free look is an error of the caller and throws, instead of
    // returning false.
    EXPECT_THROW(Fair().TryShowUnlock(), InvalidOperationError);
    EXPECT_EQ(Environment::Current().fogEnd, 380) << "the fair has its own light";
    Events().ClickClose();
    RunFrames(3);
    EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
    // The park is only deactivated, which is why Park() still finds it after the next level has
    // begun.
    EXPECT_FALSE(Park()->Owner().IsActive());
}
