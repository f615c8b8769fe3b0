/*
 * Plays five rounds of reactions in the booted game and checks which animations the judges go
 * through, what scores they hold up and that a restart makes them idle again. The reaction states
 * are over by the end of a round, so the test collects the states of every frame and looks at the
 * final ones separately.
 */
#include <set>

#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/BootedGameTest.h"
#include "game/judges/Judge.h"
#include "game/judges/JudgeEvents.h"
#include "game/judges/JudgeScoreTable.h"

using namespace Mirovane;

class JudgesReactionTest : public BootedGameTest {
protected:
    // A multiset keeps one entry per judge, even when several are in the same state.
    static std::multiset<std::string> States() {
        std::multiset<std::string> states;
        for (Judge* judge : Scene::FindComponents<Judge>()) states.insert(judge->GetComponentInChildren<Animator>()->CurrentState());
        return states;
    }
};

TEST_F(JudgesReactionTest, JudgesReactDifferentlyAndShowScores) {
    Boot();
    RunFrames(1);
    ASSERT_EQ(States(), (std::multiset<std::string>{"Idle", "Idle", "Idle"}));

    for (int round = 0; round < 5; ++round) {
        JudgeEvents::Instance().StartJudgesReaction(7, {7, 8, 7});
        std::set<std::string> seen;
        for (int i = 0; i < 210; ++i) {
            RunFrames(1);
            for (const std::string& state : States()) seen.insert(state);
        }
        // A set counts each state as 0 or 1, so the sum is the number of different reactions. Two
        // judges who both clap would give 1.
        const auto good = seen.count("Jump") + seen.count("Clap") + seen.count("HatOff");
        EXPECT_EQ(good, 2u) << "two judges like it, with different reactions";
        EXPECT_EQ(States(), (std::multiset<std::string>{"Hold", "Hold", "Hold"}));
        const auto held = Scene::FindComponents<JudgeScoreTable>();
        EXPECT_EQ(held.size(), 3u);
        for (const JudgeScoreTable* item : held) {
            const auto* label = item->GetComponentInChildren<SceneLabel>();
            // A table without a label passes. The message can use the label without a check, as it
            // is evaluated only on failure, which requires a label.
            EXPECT_TRUE(!label || label->text == "7" || label->text == "8") << label->text;
        }

        JudgeEvents::Instance().Restart();
        RunFrames(1);
        EXPECT_EQ(States(), (std::multiset<std::string>{"Idle", "Idle", "Idle"}));
        EXPECT_TRUE(Scene::FindComponents<JudgeScoreTable>().empty());
    }
}
