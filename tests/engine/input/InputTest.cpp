/*
 * Queues pointer, touch, key and text events and runs frames to see how Input hands them out.
 * Events sent between two frames may be spread over several, so that a quick press and release
 * aren't lost. PointerStates turns this into one string per frame, which the tests compare.
 */
#include "engine/input/Input.h"

#include "engine/EngineTest.h"

using namespace Engine;
using testing::ElementsAre;

class InputTest : public EngineTest {
protected:
    /// The state of the pointer in each of the next frames.
    std::vector<std::string> PointerStates(int count) {
        std::vector<std::string> frames;
        for (int i = 0; i < count; ++i) {
            RunFrames(1);
            std::string frame;
            if (Input::PointerWentDown()) frame += "down ";
            if (Input::PointerIsDown()) frame += "held ";
            if (Input::PointerWentUp()) frame += "up ";
            frames.push_back(frame + std::to_string(static_cast<int>(Input::PointerPosition().x)));
        }
        return frames;
    }
};

TEST_F(InputTest, ReportsEachPressAndReleaseOnceAtItsPosition) {
    Input::Press({10, 0});
    Input::Move({15, 0});
    Input::Release();
    Input::Move({20, 0});
    Input::Press({30, 0});
    Input::Press({31, 0});  // a second one without a release is only a move
    // The release waits for a frame of its own, and the move before it is applied there, so the
    // press is still seen at 10 and the release at 15. The move to 20 is absorbed by the press at
    // 30.
    EXPECT_THAT(PointerStates(4), ElementsAre("down held 10", "up 15", "down held 30", "held 31"));
    // The extra release and the cancel find nothing pressed, so they do nothing.
    Input::Release();
    Input::Release();
    Input::Cancel();
    EXPECT_THAT(PointerStates(2), ElementsAre("up 31", "31"));
}

TEST_F(InputTest, CancelEndsTouchAtItsLastPosition) {
    Input::Press({10, 0});
    EXPECT_THAT(PointerStates(1), ElementsAre("down held 10"));
    EXPECT_EQ(Input::FirstTouchPhase(), Input::TouchPhase::Began);
    // For the pointer, a cancel looks like a release; the touch phase tells them apart.
    Input::Cancel();
    EXPECT_THAT(PointerStates(1), ElementsAre("up 10"));
    EXPECT_EQ(Input::FirstTouchPhase(), Input::TouchPhase::Cancelled);
    EXPECT_EQ(Input::TouchCount(), 1);
    RunFrames(1);
    EXPECT_EQ(Input::TouchCount(), 0);
}

TEST_F(InputTest, KeysAndTextLastOneFrame) {
    Input::KeyDown("F10");
    Input::KeyUp("F10");
    Input::Type("a");
    Input::Type("я");
    RunFrames(1);
    EXPECT_TRUE(Input::KeyWentDown("F10") && Input::KeyIsDown("F10"));
    EXPECT_EQ(Input::TypedText(), "aя");
    RunFrames(1);
    EXPECT_FALSE(Input::KeyWentDown("F10") || Input::KeyIsDown("F10"));
    EXPECT_EQ(Input::TypedText(), "");
}

TEST_F(InputTest, FingerCountIgnoresMultiTouchSetting) {
    Input::SetMultiTouch(false);
    Input::SetTouchCount(4);
    RunFrames(2);
    EXPECT_EQ(std::tuple(Input::TouchCount(), Input::FingerCount(), Input::EndedFingerCount()), std::tuple(1, 4, 0));
    Input::SetTouchCount(0);
    RunFrames(1);
    // Lifted fingers still count in the frame in which they end.
    EXPECT_EQ(std::tuple(Input::TouchCount(), Input::FingerCount(), Input::EndedFingerCount()), std::tuple(1, 4, 4));
    RunFrames(1);
    EXPECT_EQ(Input::FingerCount(), 0);
}

TEST_F(InputTest, ResetClearsInputForRestOfFrame) {
    Input::Press({10, 0});
    Input::KeyDown("A");
    RunFrames(1);
    Input::Reset();
    EXPECT_FALSE(Input::PointerWentDown() || Input::PointerIsDown() || Input::KeyIsDown("A") || Input::TouchCount() > 0);
    // The finger is still down, so the next frame reports it as held, without a new press.
    EXPECT_THAT(PointerStates(1), ElementsAre("held 10"));
}
