#include <random>

#include "engine/render/Environment.h"
#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"
#include "game/fair/FunFairTest.h"
#include "game/fair/TrophyRoots.h"
#include "meta/LocationLockVisual.h"

using namespace Mirovane;
using namespace Modules::Meta;
using testing::ElementsAre;

/// Writes down what happens at the fun fair.
class Story final : public Object {
public:
    explicit Story(FunFairEvents& events) {
        Hear(events.FunFairShowed, "showed");
        Hear(events.CameraMovedImmediately, "cut");
        Hear(events.CameraMoveStarted, "flight");
        Hear(events.CameraMoveFinished, "there");
        Hear(events.ItemPreviewStarted, "item");
        Hear(events.ItemUnlockPanelRequested, "choice");
        Hear(events.ItemVariantPreviewed, "look");
        Hear(events.ItemUnlocked, "built");
        Hear(events.LocationVisualUnlockStarted, "opening");
        Hear(events.LocationVisualUnlockFinished, "open");
        Hear(events.TrophyAppeared, "trophy");
        Hear(events.ContinueButtonRequested, "continue?");
        Hear(events.ContinueClicked, "continue!");
        Hear(events.NewUnlockShowFinished, "end");
        Hear(events.HidePreparing, "hide");
        events.CameraFreeLookSetActive.Add(this, [this](bool isActive) { words.push_back(isActive ? "free" : "bound"); });
    }
    std::vector<std::string> words;

private:
    template <class... Args>
    void Hear(Event<Args...>& event, const char* word) {
        event.Add(Delegate<void(Args...)>(this, [this, word](Args...) { words.emplace_back(word); }));
    }
};

class Visitor final : public Component {
public:
    int arrivals = 0;

protected:
    void OnEnable() override { ++arrivals; }
    REFLECT(Visitor, Component)
};

class ShowsTest : public FunFairTest {
protected:
    /// Whole shows, from the first moment until none is due.
    std::vector<std::vector<std::string>> PlayShows() {
        std::vector<std::vector<std::string>> stories;
        while (stories.size() < 9) {
            Story story(Events());
            if (!Fair().TryShowUnlock()) break;
            for (int i = 0; i < 300 && (story.words.empty() || story.words.back() != "end"); ++i) {
                RunFrames(6);
                Touch();
            }
            stories.push_back(story.words);
        }
        Fair().HideFunFair();
        return stories;
    }

    /// How everything that a show can move stands in the park.
    static std::map<std::string, std::string> Look() {
        std::map<std::string, std::string> look;
        const auto note = [&](const std::string& name, Transform& transform, bool withPlace = true) {
            const Vector3 place = transform.LocalPosition(), size = transform.LocalScale();
            look[name] = transform.Owner().IsActive() ? "seen" : "hidden";
            if (withPlace) look[name] += fmt::format(" {:.3f} {:.3f} {:.3f} x {:.3f}", place.x, place.y, place.z, size.y);
        };
        for (const auto* controller : Park()->GetComponentsInChildren<LocationController>(true)) {
            const Transform* location = &controller->GetTransform();
            const std::string& name = controller->LocationId();
            for (const char* part : {"Icon", "Terrain", "Ground", "Decor"})
                if (Transform* found = location->Find(part)) note(name + "/" + part, *found, false);
            note(name + "/Pieces", *location->Find("Pieces_initial"));
            for (Transform* piece : location->Find("Pieces_initial")->Children()) note(name + "/" + piece->Owner().Name(), *piece);
            for (ItemGroup* group : location->GetComponentsInChildren<ItemGroup>(true))
                for (Transform* part : group->GetTransform().Children()) note(group->ItemId() + "/" + part->Owner().Name(), *part);
        }
        return look;
    }
    /// The same in a park that was made just now from what is stored.
    std::map<std::string, std::string> FreshLook() {
        DestroyNow(&Park()->Owner());
        RunFrames(1);
        Fair().StartFreeLook();
        Fair().HideFunFair();
        return Look();
    }
};

TEST_F(ShowsTest, EachTellsItsStoryInOrderAndTheNextOneFlies) {
    BootAtLevelEnd();
    Hub().Trophies().IncrementLevelTrophy(TrophyType::Boss_Phone);
    BuildAllBefore("Lights");
    GiveHammers(12 + 15);
    const auto stories = PlayShows();
    ASSERT_EQ(stories.size(), 3u);
    EXPECT_THAT(stories[0], ElementsAre("cut", "showed", "flight", "there", "trophy", "flight", "there", "free", "continue?", "continue!",
                                        "bound", "end"));
    // It flies from where it is; the place is open.
    EXPECT_THAT(stories[1], ElementsAre("item", "flight", "there", "flight", "there", "choice", "look", "built", "flight", "there", "free",
                                        "continue?", "continue!", "bound", "end"));
    // This one stands in a place that opens first.
    EXPECT_THAT(stories[2], ElementsAre("flight", "there", "opening", "open", "item", "flight", "there", "choice", "look", "built",
                                        "flight", "there", "free", "continue?", "continue!", "bound", "end"));
    EXPECT_FALSE(Fair().TryShowUnlock());
    EXPECT_EQ(Hub().CurrencyService().GetHammers(), 0);
    EXPECT_EQ(Unlocks().GetUnlockedVariantId("Ferris"), "02");
    EXPECT_EQ(Hub().Trophies().GetLevelTrophyInLobby(TrophyType::Boss_Phone), 1);
}

TEST_F(ShowsTest, TheParkOpensAtThePlaceOfANewItem) {
    BootAtLevelEnd();
    BuildAllBefore("Balloons");
    GiveHammers(20);
    const auto stories = PlayShows();
    ASSERT_FALSE(stories.empty());
    EXPECT_THAT(stories[0], ElementsAre("cut", "item", "showed", "flight", "there", "choice", "look", "built", "flight", "there", "free",
                                        "continue?", "continue!", "bound", "end"));
}

TEST_F(ShowsTest, ALevelOpensItsPlaceOnce) {
    int level = 1;
    BootAtLevelEnd();
    const auto opens = [&](int number) {
        const auto* data = Hub().LevelService().LevelGroups().GetLevelInfo(number).LevelData();
        return Data::DataHub::Instance().FunFair()->GetLocationIdOpenedWithEnvironment(data->CommonLevelData().GetEnvironmentType());
    };
    while (!opens(level + 1)) ++level;
    const std::string place = *opens(level + 1);
    // Whoever closed the game in that level's result has missed the show, and is in the next level.
    for (const int current : {level, level + 1}) {
        Modules::General::CustomPrefStore::DeleteAll();
        SetLevel(current);
        const auto stories = PlayShows();
        ASSERT_EQ(stories.size(), 1u);
        EXPECT_THAT(stories[0],
                    ElementsAre("cut", "flight", "showed", "there", "opening", "open", "free", "continue?", "continue!", "bound", "end"));
        EXPECT_TRUE(Unlocks().IsLocationUnlocked(place));
        EXPECT_FALSE(Fair().TryShowUnlock());
    }
}

TEST_F(ShowsTest, GivenUpAtAnyMomentThePlacesAreWhole) {
    BootAtLevelEnd();
    std::mt19937 random(4);
    for (int i = 0; i < 60; ++i) {
        const int kind = i % 3;  // a trophy; an item; an item in a place that opens first
        if (kind == 0) Hub().Trophies().IncrementLevelTrophy(TrophyType::Bonus_Kitchen);
        else BuildAllBefore(kind == 1 ? "Balloons" : "Ferris");
        GiveHammers(kind == 0 ? 0 : 20);
        const int frames = static_cast<int>(random() % 720);
        SCOPED_TRACE(fmt::format("show {} given up after {} frames", i, frames));
        ASSERT_TRUE(Fair().TryShowUnlock());
        for (int frame = 0; frame < frames; frame += 6) {
            RunFrames(6);
            if (frame % 120 == 0) Touch();
        }
        Fair().HideFunFair();
        for (const Transform* trophy : Park()->GetTransform().Find("Trophies/Roots/Bonus_Kitchen/Object")->Children())
            EXPECT_EQ(trophy->LocalPosition(), Vector3(0));
        const auto left = Look();
        EXPECT_EQ(left, FreshLook());
        if (HasFailure()) return;
        Modules::General::CustomPrefStore::DeleteAll();
        DestroyNow(&Park()->Owner());
        RunFrames(1);
    }
}

TEST_F(ShowsTest, VisitorsStayWhileOneTriesLooks) {
    BootAtLevelEnd();
    Fair().StartFreeLook();
    auto* visitor = Park()->GetTransform().Find("Entrance/Items/Lights/Visitors")->Owner().AddComponent<Visitor>();
    for (const char* look : {"01", "02", "03"}) Events().PreviewItemVariant({"Lights", look});
    EXPECT_EQ(visitor->arrivals, 1);
}

TEST_F(ShowsTest, FreeLookEndsInTheNextLevel) {
    Boot();
    Enter(GameStateType::FunFairFreeLook);
    EXPECT_THROW(Fair().TryShowUnlock(), InvalidOperationError);
    EXPECT_EQ(Environment::Current().fogEnd, 380) << "The level took the light with it";
    Events().ClickClose();
    RunFrames(3);
    EXPECT_EQ(Manager().GameState(), GameStateType::Grinding);
    EXPECT_FALSE(Park()->Owner().IsActive());
}
