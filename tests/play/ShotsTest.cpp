/*
 * Grinds an object, fires it and checks the outcome: how many targets break for each aim, that a
 * double tap fires once, that the arrow stops where it was, and that the camera comes back after a
 * restart. One helper shoots in every zone within a single game and resets the level after each
 * shot; the other tests tap the middle of the screen themselves.
 */
#include "engine/ui/EventTrigger.h"
#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/levels/LevelService.h"
#include "game/shooting/ShootingGalleryController.h"
#include "play/Play.h"

using namespace Mirovane;

/// Grinds objects perfectly and fires them, each in a restarted level.
class ShotsTest : public EngineTest {
protected:
    static int CountBroken() {
        const auto& targets = ServicesHub::Instance().LevelService().ActiveLevel()->ShootingGalleryController()->TargetsInfo()->Targets();
        return static_cast<int>(std::ranges::count_if(targets, [](const auto& target) { return target->WasHealthDecreasedToZero(); }));
    }
    /// How many targets a tap in each zone breaks, from the best to the worst.
    static std::vector<int> ShootInEveryZone(int level) {
        std::vector<int> broken;
        Play game({.level = level, .frame = 1.0 / 30});
        // Each distinct zone comes once, in the order of declaration, and that order gives the
        // positions in the result their meaning. Level 1 returns six numbers, one for each zone
        // but None.
        for (const AimZone zone : EnumValues<AimZone>(EnumOrder::DeclaredDistinct)) {
            if (zone == AimZone::None) continue;
            game.GrindTo(48);
            game.Shoot(zone);
            // Has to be read before the reset, which restarts the level with its targets.
            broken.push_back(CountBroken());
            GameManager::Instance()->RequestGameState(GameStateType::Reset);
            game.Step(2);
        }
        return broken;
    }
};

TEST_F(ShotsTest, BetterAimBreaksMoreTargets) {
    // The damage multiplier of 1.1 makes up for the second-best aim.
    EXPECT_THAT(ShootInEveryZone(1), testing::ElementsAre(12, 12, 10, 9, 6, 3));
}

TEST_F(ShotsTest, EveryShotEnds) {
    for (const int level : {2, 4, 5, 7, 8, 9, 11}) {
        SCOPED_TRACE(level);
        // Even the worst aim must break three targets on these levels.
        EXPECT_THAT(ShootInEveryZone(level), testing::Each(testing::Ge(3)));
    }
    for (const int mortarLevel : {3, 13, 23}) {
        SCOPED_TRACE(mortarLevel);
        // Here one target breaks whatever the aim.
        EXPECT_THAT(ShootInEveryZone(mortarLevel), testing::Each(1));
    }
}

TEST_F(ShotsTest, FirstOfTwoQuickTapsFiresLoadedCannon) {
    Play game({.level = 2});
    game.GrindTo(48);
    int shots = 0;
    const Delegate<void(const AimFinishEventInfo&)> count = [&](const AimFinishEventInfo&) { ++shots; };
    ServicesHub::Instance().GameEventService().ShootEvents().AimFinished.Add(count);
    ASSERT_TRUE(game.RunUntil([] { return Play::Find("Gui_Screens_ShootingGallery"); }));
    game.Tap(Middle);  // while the camera is still on its way
    game.Tap(Middle);
    game.Run(1);
    // Two would mean that the second tap fired again, zero that the first one was lost.
    EXPECT_EQ(shots, 1);
}

TEST_F(ShotsTest, ArrowStopsWhereItWasSeen) {
    // At 15 frames per second the arrow moves far between two frames, so one more step after the
    // tap would be noticed below.
    Play game({.level = 2, .frame = 1.0 / 15});
    game.GrindTo(48);
    ASSERT_TRUE(game.RunUntil([] {
        const SceneObject* touch = Play::Find("Gui_Screens_ShootingGallery/Touch");
        return touch && touch->GetComponent<EventTrigger>()->IsEnabled();
    }));
    const RectTransform* arrow = Play::Find("Gui_Screens_ShootingGallery/Aim/Power/Area/Arrow")->GetRectTransform();
    // The position after the last finished frame, which is the one the player reacts to.
    const float seen = arrow->AnchorMin().y;
    game.Tap(Middle);
    EXPECT_FLOAT_EQ(arrow->AnchorMin().y, seen);
}

TEST_F(ShotsTest, CameraReturnsIfLevelRestartsDuringFlight) {
    for (const int level : {1, 3}) {  // the second one has a camera of its own
        SCOPED_TRACE(level);
        Play game({.level = level, .frame = 1.0 / 30});
        const auto position = [] {
            return CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())->ShakesRoot()->Position();
        };
        game.WaitForGrinding();
        game.Run(2);
        const Vector3 start = position();
        game.GrindTo(48);
        game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; });
        game.Run(4);
        game.Tap(Middle);
        game.Run(1);
        // The camera must have gone more than 5 units away first; otherwise the check for its
        // return would also pass if it had never moved.
        ASSERT_GT(glm::distance(position(), start), 5);
        GameManager::Instance()->RequestGameState(GameStateType::Reset);
        game.Run(2);
        EXPECT_LT(glm::distance(position(), start), 0.1f);
    }
}
