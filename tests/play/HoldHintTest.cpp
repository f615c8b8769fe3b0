/*
 * Plays as someone who does just what the hint hand says, and checks that this leads to a good
 * result and that the hint shows only when it helps. Each test runs at 8, 20 and 60 frames per
 * second, because the hint has to come in time even when frames are long. IsShown() reads the hint
 * from the scene, and Progress() reads how far the active object is ground.
 */
#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/HoldHint.h"
#include "game/levels/LevelService.h"
#include "game/ua/UaService.h"
#include "play/Play.h"

using namespace Mirovane;

/// A player who follows the hints of the large hand.
class HoldHintTest : public EngineTest, public testing::WithParamInterface<int> {
protected:
    // The parameter is the frame rate: 8 gives frames of 0.125 s, and 20 gives 0.05 s.
    Play::Options At(int level) const { return {.level = level, .frame = 1.0 / GetParam()}; }
    /// Whether the hint is fully visible, with that word.
    static bool IsShown(const std::string& word) {
        // A hint that is still fading in or out doesn't count, as its alpha has to be above 0.9.
        const std::string hint = "Gui_Screens_Grinding/HoldHint";
        return Play::Find(hint + "/" + word) && Play::Find(hint)->GetComponent<CanvasGroup>()->alpha > 0.9f;
    }
    // Needs an active level with an active object, so it can only be called while there is
    // something to grind.
    static float Progress() {
        const auto& grinding = *ServicesHub::Instance().LevelService().ActiveLevel()->GrindingController();
        return GrindableRootExtension::GetProgress(*grinding.ActiveGrindable())->CorrectProgress();
    }
};
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, HoldHintTest, testing::Values(8, 20, 60), testing::PrintToStringParamName());

TEST_P(HoldHintTest, FollowingHintGivesGoodResult) {
    for (const double reaction : {0.0, 0.3, 0.6}) {
        if (reaction > 0.5 && GetParam() < 20) continue;  // a low frame rate leaves less time
        Play game(At(1));
        game.WaitForGrinding();
        game.Run(1);
        EXPECT_FALSE(IsShown("Hold")) << "the start screen already says it";
        game.Tap(Middle);
        game.Run(0.5);
        EXPECT_TRUE(IsShown("Hold")) << "a tap should show the hint";

        float correct = 0;
        auto& finished = ServicesHub::Instance().GameEventService().GrindEvents().GrindFinished;
        // The delegate is kept in a variable so that the same one can be removed again. It refers
        // to a local variable that is destroyed before the game, so it must not stay registered.
        const Delegate<void(const GrindFinishEventInfo&)> record = [&](const GrindFinishEventInfo& info) {
            correct = info.CorrectProgress;
        };
        finished.Add(record);
        game.Press(Middle);
        EXPECT_TRUE(game.RunUntil([] { return IsShown("LetGo"); }, 5));
        game.Run(reaction);
        // Has to be read before the release, to see whether the warning was already there while
        // the player was still holding. It only counts as a failure for a player who reacts at
        // once.
        const bool isWarned = Play::Find("Gui_Screens_Grinding/Warning/Icon")->GetTransform().ChildCount() > 0;
        EXPECT_FALSE(isWarned && reaction == 0) << "the hint comes too late";
        // The event has to be raised within Release(), since the delegate is removed right after
        // it. Otherwise the result would stay 0 and the check would fail.
        game.Release();
        finished.Remove(record);
        EXPECT_GE(correct, 0.85f) << reaction;
    }
}

TEST_P(HoldHintTest, ShowsHowToDragIfPlayerSteers) {
    for (const ControlMode mode : {ControlMode::InvisibleStick, ControlMode::VisibleStick, ControlMode::AutoRotate}) {
        Play game(At(1));
        game.WaitForGrinding();
        // The mode is set before the game runs on, so that the hint for it is there a second
        // later.
        static_cast<UaServiceImpl&>(ServicesHub::Instance().UaService()).Input().SetControlMode(mode);
        game.Run(1);
        EXPECT_TRUE(IsShown("Drag"));
        EXPECT_FALSE(Play::Find("Gui_Screens_Grinding/Hold")) << "holding isn't enough";

        // Follows the tip of the hand. It must not turn with the object, or the same side would be ground all the time.
        GetAbTestData().autoRotateSpeedDegreesPerSecond = 200;
        // The offset is added in the space of the whole hint, not of the part, then turned into
        // pixels and into fractions of a window of 540 x 960. At() keeps the default size, which
        // this relies on.
        const auto positionOf = [](const std::string& part, const Vector2& offset) {
            const RectTransform& rect = *Play::Find("Gui_Screens_Grinding/HoldHint/" + part)->GetRectTransform();
            const Vector3 position =
                rect.GetComponentInParent<HoldHint>()->GetTransform().TransformPoint(rect.LocalPosition() + Vector3(offset, 0));
            return Vector2(rect.GetComponentInParent<Canvas>()->Root().ViewCamera()->WorldToScreen(position)) / Vector2(540, 960);
        };
        game.Press(positionOf("Ring", {}));
        // The hand moves, so its position is read again for each drag. The limit is 5 s of frames,
        // for example 40 drags at 8 frames per second.
        for (int i = 0; i < 5 * GetParam() && Progress() < 0.85f; ++i) game.DragTo(positionOf("Hand", {-46, 90}));
        EXPECT_GE(Progress(), 0.85f) << EnumName(mode);
        game.Release();
        game.Run(0.5);
        const SceneObject* stick = Play::Find("Gui_Screens_Grinding/Stick");
        EXPECT_TRUE(!stick || CanvasGroup::AlphaOf(*stick) == 0) << "there is nothing left to grind";
    }
}

TEST_P(HoldHintTest, ContinuesAfterEarlyRelease) {
    Play game(At(1));
    game.Grind(0.6f);
    game.Run(1);
    EXPECT_TRUE(IsShown("Hold"));
    // Read before the second press, so that only new grinding can raise the progress above it.
    const float before = Progress();
    game.Press(Middle);
    EXPECT_TRUE(game.RunUntil([&] { return Progress() > before; }, 3)) << "grinding doesn't continue";
    game.Release();
}

/// The object is still ground in the frame of the release, which may be all that was missing.
TEST_P(HoldHintTest, NeverAsksToLetGoAfterRelease) {
    const auto isDone = [] {
        return ServicesHub::Instance().LevelService().ActiveLevel()->GrindingController()->IsAutoLaunchProgressAchieved();
    };
    std::optional<Play> game;
    const auto press = [&] {
        game.emplace(At(1));
        game->WaitForGrinding();
        game->Press(Middle);
    };
    press();
    int frames = 0;
    // The first game only counts the frames until the object is done. The second holds for one
    // frame less, so the release falls into the frame that completes it: if 40 are needed, it
    // holds for 39. This relies on both games running alike.
    for (; !isDone() && frames < 10 * GetParam(); ++frames) game->Step();
    press();
    game->Step(frames - 1);
    game->Release();
    game->Run(1);
    EXPECT_FALSE(IsShown("LetGo"));
}

TEST_P(HoldHintTest, ExperiencedPlayersSeeItOnlyWhenIdle) {
    // At level 4 holding shows no hint. It takes a second without a touch to bring it up.
    Play game(At(4));
    game.WaitForGrinding();
    game.Press(Middle);
    game.Run(1);
    EXPECT_FALSE(IsShown("Hold"));
    game.Release();
    game.Run(1);
    EXPECT_TRUE(IsShown("Hold"));
}

TEST_P(HoldHintTest, AppearsForEachObjectOfBossLevel) {
    Play game(At(10));
    // Each finished object has to bring the hint back within 2 s, not just the first.
    for (int object = 0; object < 2; ++object) {
        game.GrindTo(46);
        EXPECT_TRUE(game.RunUntil([] { return IsShown("Hold"); }, 2)) << object;
    }
}
