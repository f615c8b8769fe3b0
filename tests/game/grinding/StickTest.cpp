/*
 * Checks how finger movement turns into stick direction and power, for the invisible stick over
 * the whole screen and for a visible knob in a frame. The fixture logs touch events as "down" and
 * "up", and the tests read the current stick from a repository. That stick depends on the control
 * mode and can be null, so Stick may be called only while one is registered.
 */
#include "engine/ui/CanvasScaler.h"
#include "game/base/GameEventService.h"
#include "game/grinding/GrindingStage.h"
#include "game/grinding/InvisibleStickInput.h"
#include "game/grinding/StickInputRepository.h"
#include "game/grinding/VisibleStickInput.h"

using namespace Mirovane;
using testing::ElementsAre;

class StickTest : public GrindingStage {
protected:
    StickTest() {
        Events().TouchBegan.Add([this] { touches.push_back("down"); });
        Events().TouchEnded.Add([this] { touches.push_back("up"); });
        RunFrames(1);
    }
    static IStickInput& Stick() { return *StickInputRepository::Instance().Input(); }
    // Hands over the log and leaves it empty, so each check sees just the touches since the
    // previous one.
    std::vector<std::string> TakeTouches() { return std::exchange(touches, {}); }
    std::vector<std::string> touches;
};

TEST_F(StickTest, WholeScreenActsAsStick) {
    EXPECT_EQ(Stick().Mode(), InputMode::InvisibleStick);
    Press();
    RunFrames(1);
    EXPECT_TRUE(Stick().IsTouching());
    EXPECT_FALSE(Stick().IsDragging());
    // Without a drag there is no direction yet, so callers have to check IsDragging before they
    // ask for power or direction.
    EXPECT_THROW(Stick().SidePower(), InvalidOperationError);
    EXPECT_THROW(Stick().Direction(), InvalidOperationError);
    // 0.1 * 540 / 960 of the height is 54 pixels, the same distance as a tenth of the width.
    Move({0.5f, 0.3f + 0.1f * 540 / 960});  // a tenth of the width
    RunFrames(1);
    EXPECT_NEAR(Stick().SidePower(), 0.8f, 0.001f);
    EXPECT_NEAR(Stick().Direction().y, 1, 0.001f);
    // Now 0.4 of the width, or 216 pixels, which is beyond the stick's range, so the power is
    // capped at 1.
    Move({0.9f, 0.3f});
    RunFrames(1);
    EXPECT_EQ(Stick().SidePower(), 1);
    Release();
    RunFrames(2);
    EXPECT_THAT(TakeTouches(), ElementsAre("down", "up"));

    // Changing the mode ends the current touch. This scene has no visible stick.
    Press();
    RunFrames(1);
    SetControlMode(ControlMode::VisibleStick);
    EXPECT_EQ(StickInputRepository::Instance().Input(), nullptr);
    EXPECT_THAT(TakeTouches(), ElementsAre("down", "up"));
    // If the finger is still down when the stick returns, that is a new touch.
    SetControlMode(ControlMode::AutoRotate);
    EXPECT_TRUE(Stick().IsTouching());
    Release();
    RunFrames(2);
    EXPECT_THAT(TakeTouches(), ElementsAre("down", "up"));
    // The stick is already registered, and adding it a second time is an error.
    EXPECT_THROW(StickInputRepository::Instance().Add(Stick()), InvalidOperationError);
}

TEST_F(StickTest, KnobStaysInsideFrame) {
    WriteContent("Knob.json",
                 R"({ "rect": {}, "components": [{ "class": "Engine.Canvas" }, { "class": "Engine.CanvasScaler" }], "children": [
        { "name": "Stick", "rect": { "sizeDelta": [200, 200] },
          "components": [{ "class": "Mirovane.VisibleStickInput", "knobRoot": "Stick/Knob", "knobEventTrigger": "Stick/Knob", "knobContainer": "Stick" }],
          "children": [{ "name": "Knob", "rect": { "sizeDelta": [80, 80] }, "components": [{ "class": "Engine.Image" }, { "class": "Engine.EventTrigger" }] }] }] })");
    auto* canvas = Instantiate(Resources::Load<SceneObject>("Knob"))->GetComponent<Canvas>();
    canvas->camera = camera;
    // Puts this canvas above the stage's full-screen touch zone, which covers the same spot.
    canvas->sortingOrder = 1;
    SceneObject& stick = canvas->GetTransform().Child(0)->Owner();
    EXPECT_FALSE(stick.IsActive());
    SetControlMode(ControlMode::VisibleStick);
    EXPECT_TRUE(stick.IsActive());
    RunFrames(1);

    const Transform& knob = *stick.GetTransform().Child(0);
    Press(Middle);
    RunFrames(1);
    // 25 pixels move the knob by 50 canvas units, as the scaled canvas has two units per pixel
    // here. That is half of the 100 units from the frame's centre to its edge, hence a power of
    // 0.5.
    Move(Middle + Vector2(25.0f / 540, 0));
    RunFrames(1);
    EXPECT_NEAR(Stick().SidePower(), 0.5f, 0.01f);
    EXPECT_NEAR(knob.LocalPosition().x, 50, 1);
    // The finger goes 480 pixels up, far outside the frame, but the knob stops at the edge, 100
    // units from the centre.
    Move({0.5f, 1});
    RunFrames(1);
    EXPECT_EQ(Stick().SidePower(), 1);
    EXPECT_NEAR(knob.LocalPosition().y, 100, 0.1f);
    Release();
    RunFrames(2);
    EXPECT_EQ(knob.LocalPosition(), Vector3(0));
    EXPECT_THAT(TakeTouches(), ElementsAre("down", "up"));
}
