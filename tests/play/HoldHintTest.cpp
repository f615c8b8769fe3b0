#include "engine/ui/CanvasGroup.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/levels/LevelService.h"
#include "play/Play.h"

using namespace Mirovane;

/// Somebody who has never played and does what the large hand says.
class HoldHintTest : public EngineTest, public testing::WithParamInterface<int> {
protected:
    Play::Options At(int level) const { return {.level = level, .frame = 1.0 / GetParam()}; }
    /// One of its words stands there to be read.
    static bool Says(const std::string& word) {
        const std::string hint = "Gui_Screens_Grinding/HoldHint";
        return Play::Find(hint + "/" + word) && Play::Find(hint)->GetComponent<CanvasGroup>()->alpha > 0.9f;
    }
    static float Done() {
        const auto& grinding = *ServicesHub::Instance().LevelService().ActiveLevel()->GrindingController();
        return GrindableRootExtension::GetProgress(*grinding.ActiveGrindable())->CorrectProgress();
    }
};
INSTANTIATE_TEST_SUITE_P(FramesPerSecond, HoldHintTest, testing::Values(8, 20, 60), testing::PrintToStringParamName());

TEST_P(HoldHintTest, WhoLetsGoWhenToldHasDoneItWellHoweverSlowly) {
    for (const double reaction : {0.0, 0.3, 0.6}) {
        if (reaction > 0.5 && GetParam() < 20) continue;  // a low frame rate leaves less time
        Play game(At(1));
        game.WaitForGrinding();
        game.Run(1);
        EXPECT_FALSE(Says("Hold")) << "The menu says it already";
        game.Tap(Middle);
        game.Run(0.5);
        EXPECT_TRUE(Says("Hold")) << "Nobody tells who taps";

        float correct = 0;
        auto& finished = ServicesHub::Instance().GameEventService().GrindEvents().GrindFinished;
        const Delegate<void(const GrindFinishEventInfo&)> hear = [&](const GrindFinishEventInfo& info) { correct = info.CorrectProgress; };
        finished.Add(hear);
        game.Press(Middle);
        EXPECT_TRUE(game.RunUntil([] { return Says("LetGo"); }, 5));
        game.Run(reaction);
        EXPECT_EQ(Play::Find("Gui_Screens_Grinding/Warning/Icon")->GetTransform().ChildCount(), 0) << "Scolded after " << reaction << " s";
        game.Release();
        finished.Remove(hear);
        EXPECT_GE(correct, 0.85f) << reaction;
    }
}

TEST_P(HoldHintTest, WhoLiftedTooEarlyGoesOnWhereHeWas) {
    Play game(At(1));
    game.Grind(0.6f);
    game.Run(1);
    EXPECT_TRUE(Says("Hold"));
    const float before = Done();
    game.Press(Middle);
    EXPECT_TRUE(game.RunUntil([&] { return Done() > before; }, 0.6)) << "The grinder turns on air";
    game.Release();
}

TEST_P(HoldHintTest, WhoHasLearnedItIsToldOnlyWhenNothingIsGround) {
    Play game(At(4));
    game.WaitForGrinding();
    game.Press(Middle);
    game.Run(1);
    EXPECT_FALSE(Says("Hold"));
    game.Release();
    game.Run(1);
    EXPECT_TRUE(Says("Hold"));
}

TEST_P(HoldHintTest, EachOfTheBossesBodiesAsksForTheFinger) {
    Play game(At(10));
    for (int body = 0; body < 2; ++body) {
        game.GrindTo(46);
        EXPECT_TRUE(game.RunUntil([] { return Says("Hold"); }, 2)) << body;
    }
}
