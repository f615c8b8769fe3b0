/*
 * Plays levels to check that the judges hold back the result screen for the right time after a
 * shot. One test runs the same story at three frame rates: a flight cut short by a reset, a miss,
 * a second level without judges, and a good shot with impatient taps. The other saves filmstrips
 * of good and bad shots to look at.
 */
#include "engine/physics/Collider.h"
#include "engine/scene/Scene.h"
#include "game/GameManager.h"
#include "game/targets/TargetDef.h"
#include "play/Play.h"

using namespace Mirovane;

class JudgesTest : public EngineTest {
protected:
    static bool IsResultShown() { return Play::Find("Gui_Screens_Result") || Play::Find("Gui_Screens_Result_bonus"); }

    /// Expects the result after the flight and at least four seconds with the judges.
    static void ExpectResultAfterJudges(Play& game, const char* shot) {
        SCOPED_TRACE(shot);
        // This wait, the four seconds and the two below place the result between four and six
        // seconds after the state begins. A failed assertion leaves this helper, but the test
        // itself goes on.
        ASSERT_TRUE(game.RunUntil([] { return Play::State() == GameStateType::Result; }));
        game.Run(4);
        EXPECT_FALSE(IsResultShown()) << "too early to see the judges";
        EXPECT_TRUE(game.RunUntil(&IsResultShown, 2)) << "the result doesn't appear";
    }
};

TEST_F(JudgesTest, ResultAppearsAfterJudges) {
    for (const int rate : {20, 60, 144}) {
        SCOPED_TRACE(rate);
        Play game({.frame = 1.0 / rate});
        game.PlayLevel();
        game.Run(1);
        GameManager::Instance()->RequestGameState(GameStateType::Reset);  // in the middle of the flight
        // Judges left over from the interrupted flight would show the result within these eight
        // seconds, as they need at most six.
        game.Run(8);
        EXPECT_EQ(Play::State(), GameStateType::Grinding);
        EXPECT_FALSE(IsResultShown()) << "the previous level's judges are still active";

        game.GrindTo(46);
        game.RunUntil([] { return Play::State() == GameStateType::ShootingGallery; });
        // Without colliders, the shot can't hit a target, whatever the aim.
        for (const auto* target : Scene::FindComponents<TargetDef>())
            for (auto* collider : target->GetComponentsInChildren<Collider>()) collider->SetEnabled(false);
        game.Shoot(AimZone::Yellow3);
        ExpectResultAfterJudges(game, "a bad shot that hits nothing");
        game.NextLevel();
        game.PlayLevel();
        EXPECT_TRUE(game.RunUntil(&IsResultShown, 0.5)) << "the second level has no judges to wait for";
        game.NextLevel();
        game.PlayLevel();
        // A tap takes two frames, so this is 0.8 seconds of tapping at 20 frames a second. It must
        // not cut the judges short.
        for (int i = 0; i < 8; ++i) game.Tap(Middle);
        ExpectResultAfterJudges(game, "a good shot, followed by many taps");
    }
}

TEST_F(JudgesTest, RendersGoodAndBadShots) {
    for (const auto& [level, zone] : {std::pair{1, AimZone::Green}, {4, AimZone::Yellow1}, {7, AimZone::Yellow3}}) {
        Play game({.level = level, .seed = static_cast<uint64_t>(level)});
        game.GrindTo(46);
        game.Shoot(zone);
        game.RunUntil([] { return Play::State() == GameStateType::Result; });
        game.StartFilmstrip(0.6);
        game.RunUntil(&IsResultShown, 8);
        game.SaveFilmstrip(fmt::format("judges_{}", EnumName(zone)));
    }
}
