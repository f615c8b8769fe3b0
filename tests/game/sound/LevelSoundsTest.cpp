/*
 * Raises grinding and shooting events and checks which sounds play in response. Each test puts a
 * sound controller on the level object and then talks to it through the event hub alone. Playing
 * lists what is audible at that moment, while StartedBy lists what an action sets off. Time is
 * advanced between events so that short sounds can end and loops remain. Destroying the level must
 * silence whatever is left.
 */
#include "engine/tween/Tweens.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindingSoundsController.h"
#include "game/shooting/ShootingGallerySoundsController.h"
#include "game/sound/SoundTest.h"
#include "game/targets/TargetDef.h"
#include "game/targets/TargetSound.h"

using namespace Mirovane;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class LevelSoundsTest : public SoundTest {
protected:
    SceneObject* level = SceneObject::Create("Level");
};

TEST_F(LevelSoundsTest, GrinderPitchDropsUnderLoad) {
    level->AddComponent<GrindingSoundsController>();
    GrindEvents& grind = Events().GrindEvents();
    // Touching before the start must stay silent; the same call after StartGrind begins the
    // cutting loop.
    grind.BeginTouch();
    EXPECT_THAT(Playing(), ElementsAre()) << "grinding hasn't started";
    grind.StartGrind();
    EXPECT_THAT(Playing(), ElementsAre("grind_idle"));

    grind.BeginTouch();
    const Ref<AudioSource> cutting = Source("grind_action_loop");
    // The second touch proves that pitch and warning start afresh, since the same source is used
    // for both.
    for (int touch = 0; touch < 2; ++touch) {
        ASSERT_TRUE(cutting && cutting->IsPlaying());
        EXPECT_EQ(cutting->pitch, 1);
        // The pitch falls gradually from 1: after half a second it is between the two limits, and
        // after 1.2 s in total it rests at 0.7.
        Run(0.5);
        EXPECT_LT(cutting->pitch, 0.95f);
        EXPECT_GT(cutting->pitch, 0.7f);
        Run(0.7);
        EXPECT_FLOAT_EQ(cutting->pitch, 0.7f);
        grind.ChangeIncorrectProgress(0.1f);
        EXPECT_THAT(Playing(), Contains("bad_sharpened"));
        // Progress keeps getting worse for 120 frames, long enough for the first warning to end,
        // so a repeated one would show up in the list.
        for (int frame = 0; frame < 120; ++frame) {
            RunFrames(1);
            grind.ChangeIncorrectProgress(0.2f);
        }
        EXPECT_THAT(Playing(), ElementsAre("grind_idle", "grind_action_loop")) << "one warning per touch";
        grind.EndTouch();
        EXPECT_THAT(Playing(), ElementsAre("grind_idle"));
        Run(0.3);
        // After the last round this leaves a touch open, so finishing the grind must also end the
        // cutting loop.
        grind.BeginTouch();
    }

    grind.FinishGrind({});
    EXPECT_THAT(Playing(), Contains("grind_item_sharpened"));
    grind.MoveGrindableToDemo(0.25f, Ease());
    grind.BeginMovingGrindableToCannon(0.8f, Ease());
    // The grind is finished, so this touch must not bring the cutting sound back.
    grind.BeginTouch();
    RunFrames(1);
    EXPECT_THAT(Playing(), ElementsAre("grind_item_sharpened", "screen_change"));
    grind.BeginGrindableLoadSound();
    EXPECT_THAT(Playing(), Contains("weapon_reload"));

    // Both loops are started again, to have something playing when the level is destroyed.
    grind.StartGrind();
    grind.BeginTouch();
    DestroyNow(level);
    Run(3);
    EXPECT_THAT(Playing(), ElementsAre());
}

TEST_F(LevelSoundsTest, BreakingSoundDependsOnMaterial) {
    // The sound type sits on a child, so it has to be found below the object that carries the
    // TargetDef.
    WriteContent("Wood.json", R"({ "components": [{ "class": "Mirovane.TargetDef" }],
        "children": [{ "name": "Body", "components": [{ "class": "Mirovane.TargetSound", "targetSoundType": "Wood" }] }] })");
    level->AddComponent<ShootingGallerySoundsController>();
    ShootEvents& shoot = Events().ShootEvents();
    auto* wood = Instantiate(Resources::Load<TargetDef>("Wood"));
    auto* plain = SceneObject::Create("Plain")->AddComponent<TargetDef>();
    plain->Initialize(0, TargetType::None, 1, true, 0, {});

    std::vector<std::string> last;
    for (int i = 0; i < 30; ++i) {
        const auto started = StartedBy([&] { shoot.DestroyTarget({nullptr, wood, nullptr}); });
        ASSERT_EQ(started.size(), 1u);
        EXPECT_TRUE(started[0].starts_with("object_break_wood_0"));
        // A variant may not repeat either of the two before it. The list is cut back to two
        // entries after each round, dropping the oldest.
        EXPECT_THAT(last, Not(Contains(started[0])));
        last.push_back(started[0]);
        if (last.size() > 2) last.erase(last.begin());
    }
    // A target without a sound type gets the general breaking sounds, two at once, where wood has
    // a single one of its own.
    EXPECT_THAT(StartedBy([&] {
                    shoot.DestroyTarget({nullptr, plain, nullptr});
                }),
                ElementsAre("target_break_final", testing::MatchesRegex("object_break_0[1-5]")));
    EXPECT_THAT(StartedBy([&] {
                    shoot.DamageTarget({nullptr, wood, nullptr});
                }),
                ElementsAre(testing::StartsWith("object_break_wood_0")))
        << "pieces fall from targets that withstand the shot, too";
}

TEST_F(LevelSoundsTest, ConsecutiveShotsShareFlightSound) {
    level->AddComponent<ShootingGallerySoundsController>();
    ShootEvents& shoot = Events().ShootEvents();
    EXPECT_THAT(StartedBy([&] { shoot.FinishAim({}); }), ElementsAre("charge_weapon_and_fire"));
    // None of these shots is finished, so five darts are in flight, yet one loop must serve them
    // all.
    for (int i = 0; i < 5; ++i) {
        shoot.ShootCannon();
        Run(1);
    }
    EXPECT_THAT(Playing(), ElementsAre("dart_flying_loop"));
    EXPECT_THAT(StartedBy([&] { shoot.ShootCannon(), shoot.FinishShoot({}); }), Contains("dart_hit_false_vibration"));
    // The loop stops on the frame after the shot is finished, not within the event itself.
    RunFrames(1);
    EXPECT_THAT(Playing(), Not(Contains("dart_flying_loop")));
    // Another dart is in flight when the level goes, so its loop has to be stopped by the
    // destruction.
    shoot.ShootCannon();
    DestroyNow(level);
    Run(2);
    EXPECT_THAT(Playing(), ElementsAre());
}
