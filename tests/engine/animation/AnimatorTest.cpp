/*
 * Tests state machines and clips on a small door, whose controller, clip and prefab the fixture
 * writes as JSON before it instantiates them. Clip events call the methods of Door, and state
 * behaviours report through Watch; both append to one shared list of notes, so a test can check
 * their order as well as their number. Tests drive the animator either directly with Update, where
 * 0 applies transitions without passing time, or through whole frames, where tweens take part too.
 * Expected values follow from the keys in the fixture's clips.
 */
#include "engine/animation/Animator.h"

#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "engine/tween/Tweens.h"

namespace {

// Global because its writers are created from content and have no way to reach the fixture; the
// fixture clears it for each test.
std::vector<std::string> notes;

}  // namespace

namespace Sample {

/// A component next to the animator, with methods for clips to call and values to animate.
class Door : public Engine::Component {
public:
    Engine::Color color;
    float Alpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    // Runs inside the clip's event, which lets a test change the animator in the middle of its own
    // update.
    std::function<void()> onOpened;

private:
    void Opened() {
        // Noted before the callback, since that may destroy this door.
        notes.emplace_back("opened");
        if (onOpened) onOpened();
    }
    void Creaks() { notes.emplace_back("creaks"); }

    float alpha = 1;

    REFLECT_METHODS(Opened, Creaks)
    REFLECT(Door, Engine::Component, color, Property(Alpha))
};

class Watch : public Engine::StateBehaviour {
public:
    std::string name;
    void OnStateEnter(Engine::Animator& animator) override { notes.push_back(name + " in " + animator.Owner().Name()); }
    void OnStateExit(Engine::Animator&) override { notes.push_back(name + " out"); }

private:
    REFLECT(Watch, Engine::StateBehaviour, name)
};

}  // namespace Sample

using namespace Engine;
using testing::ElementsAre;

class AnimatorTest : public EngineTest {
protected:
    AnimatorTest() {
        notes.clear();
        // Lasts one second. The events are deliberately not sorted by time: both creaks must still
        // come before the opening. Wing turns by 120 degrees a second.
        WriteContent("Animations/Open.json", R"({ "class": "Engine.AnimationClip",
            "tracks": { "Wing.rotation": [[0, 0], [1, [0, 120, 0], "Linear"]],
                        "Wing/Lamp.active": [[0, false], [0.5, true]],
                        "Sample.Door.Alpha": [[0, 0], [0.5, 1]],
                        "Sample.Door.color.g": [[0, 1], [1, 0, "Linear"]] },
            "events": [[1, "Opened"], [0.25, "Creaks"], [0.5, "Creaks"]] })");
        // Closed comes first and is where the animator starts. Open leaves by itself at its end
        // and blends into Swing for 0.5 s. Swing repeats every 0.5 s and creaks 0.1 s into each
        // round.
        WriteContent("Animations/Door.json", R"({ "class": "Engine.AnimatorController",
            "parameters": { "open": "Trigger", "close": "Trigger", "windy": "Bool", "strength": "Int" },
            "states": {
              "Closed": { "transitions": [{ "to": "Open", "when": ["open"] },
                                          { "to": "Swing", "when": ["windy", "strength > 2"] }] },
              "Open":   { "clip": "Animations/Open", "behaviours": [{ "class": "Sample.Watch", "name": "open" }],
                          "transitions": [{ "to": "Swing", "exitTime": 1, "blend": 0.5 }] },
              "Swing":  { "ownClip": { "loops": true, "tracks": { "Wing.position.y": [[0, 0], [0.25, 1], [0.5, 0]] },
                                       "events": [[0.1, "Creaks"]] } } },
            "anyState": [{ "to": "Closed", "when": ["close"] }] })");
        WriteContent("Prefabs/Door.json", R"({
            "components": [{ "class": "Engine.Animator", "controller": "Animations/Door" }, { "class": "Sample.Door" }],
            "children": [{ "name": "Wing", "children": [{ "name": "Lamp" }] }] })");
        door = Instantiate(Resources::Load<Sample::Door>("Prefabs/Door"));
        animator = door->GetComponent<Animator>();
        wing = door->GetTransform().Find("Wing");
    }
    // Empties the list, so the next check sees only what was noted since.
    static std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }

    Sample::Door* door;
    Animator* animator;
    Transform* wing;
};

TEST_F(AnimatorTest, UpdateZeroAppliesPendingTriggers) {
    EXPECT_THAT(animator->TriggerNames(), ElementsAre("open", "close"));
    animator->SetTrigger("open");
    // Setting a trigger changes nothing by itself; the value of 0 comes from the clip's first key
    // once an update has run.
    EXPECT_EQ(door->Alpha(), 1);
    animator->Update(0);
    EXPECT_EQ(animator->CurrentState(), "Open");
    EXPECT_EQ(door->Alpha(), 0);
    EXPECT_FALSE(wing->Find("Lamp")->Owner().IsActive());
    EXPECT_THAT(TakeNotes(), ElementsAre("open in Door"));

    animator->SetTrigger(Animator::Hash("open"));  // no transition uses it here, so it stays set
    Run(0.5);
    // Half of the one-second clip has passed: 120 * 0.5 = 60 degrees, and green has fallen from 1
    // to 0.5. Red has no track and keeps its value.
    EXPECT_NEAR(wing->LocalEulerAngles().y, 60, 0.1);
    EXPECT_NEAR(door->color.g, 0.5, 1e-3);
    EXPECT_EQ(door->color.r, 1);
    EXPECT_TRUE(wing->Find("Lamp")->Owner().IsActive());
    animator->SetTrigger("close");
    // `close` leads to Closed, and the `open` still set from above leads on from there. Open is
    // therefore left and entered again, and its time restarts at 0.
    animator->Update(0);  // through one state into the next
    EXPECT_EQ(animator->CurrentState(), "Open");
    EXPECT_EQ(animator->NormalizedTime(), 0);
    EXPECT_THAT(TakeNotes(), ElementsAre("creaks", "creaks", "open out", "open in Door"));
    animator->ResetTrigger("close");
    animator->SetBool("windy", true);
    // The condition asks for more than 2, so 2 keeps the door in Closed even while it is windy,
    // and 3 lets it swing.
    animator->SetInteger("strength", 2);
    animator->Rebind();
    animator->Update(0);
    EXPECT_EQ(animator->CurrentState(), "Closed");
    animator->SetBool("windy", true);
    animator->SetInteger("strength", 3);
    animator->Update(0);
    EXPECT_EQ(animator->CurrentState(), "Swing");
}

TEST_F(AnimatorTest, TriggersSetByTweensApplyInSameFrame) {
    door->Owner().SetActive(false);
    Tweens::Sequence(door).Then([this] {
        door->Owner().SetActive(true);
        animator->SetTrigger("open");
    });
    RunFrames(1);
    EXPECT_TRUE(door->Owner().IsActive());
    // Alpha starts at 1 and the clip's first key is 0, so this proves that the state was entered
    // and its values written after the tween's callback, within the one frame.
    EXPECT_EQ(door->Alpha(), 0);
}

TEST_F(AnimatorTest, CallsEachEventOnceAtAnyFrameRate) {
    // The longest frame covers more than half a round of Swing, and the one from 0.9 to 1.2 s
    // holds both the opening and the first creak of the next state.
    for (const double frame : {1.0 / 144, 1.0 / 20, 0.3}) {
        SCOPED_TRACE(frame);
        animator->Rebind();
        animator->SetTrigger("open");
        animator->Update(0);
        TakeNotes();
        while (animator->CurrentState() == "Open" || animator->NormalizedTime() < 4) RunFrames(1, frame);
        const std::vector<std::string> calls = TakeNotes();
        // Swing creaks at 0.1 of 0.5 s, a normalized time of 0.2, and once more per round. At 4.1
        // that makes int(3.9) + 1 = 4 calls, at 0.2, 1.2, 2.2 and 3.2.
        const auto inLoop = static_cast<int>(animator->NormalizedTime() - 0.2f) + 1;
        EXPECT_THAT(std::vector(calls.begin(), calls.begin() + 3), ElementsAre("creaks", "creaks", "opened"));
        EXPECT_EQ(std::count(calls.begin(), calls.end(), "creaks"), 2 + inLoop);
        EXPECT_EQ(std::count(calls.begin(), calls.end(), "open out"), 1);
    }
}

// Otherwise, whatever pauses in a clip would swell, drift or sink into the floor before it continues.
TEST_F(AnimatorTest, SmoothCurvesStayBetweenTheirKeys) {
    // Both middle keys have an x of 1, so x must hold exactly. Their y differs by just 0.1 between
    // two steep neighbours, which would push a curve that takes its slopes from them beyond the
    // keys.
    const std::vector<ClipKey> keys{{0, Vector4(0)}, {0.2f, {1, 1, 0, 0}}, {1, {1, 1.1f, 0, 0}}, {1.2f, {0, 9, 0, 0}}};
    for (float time = 0.2f; time < 1; time += 0.01f) {
        const Vector4 value = AnimationClip::Sample(keys, time);
        EXPECT_EQ(value.x, 1);
        EXPECT_GE(value.y, 1);
        EXPECT_LE(value.y, 1.1f);
    }
}

TEST_F(AnimatorTest, BlendsBetweenStates) {
    animator->SetTrigger("open");
    // These 61 frames end at 1.017 s, just after the exit time, so Swing is current while the
    // blend has barely begun. The exit of Open isn't reported yet.
    Run(1.02);
    EXPECT_EQ(animator->CurrentState(), "Swing");
    EXPECT_THAT(TakeNotes(), ElementsAre("open in Door", "creaks", "creaks", "opened"));
    float highest = 0;
    for (int i = 0; i < 30; ++i) {
        const float before = wing->LocalPosition().y;
        RunFrames(1);
        // Swing climbs to 1 in 15 frames, about 0.067 per frame on average. A larger step than the
        // limit would mean a jump into the new state.
        EXPECT_LT(std::fabs(wing->LocalPosition().y - before), 0.15f);
        highest = std::max(highest, wing->LocalPosition().y);
    }
    EXPECT_THAT(TakeNotes(), testing::Contains("open out"));
    // The first peak of 1 comes at 0.25 s, halfway through the blend, so it must not show in full.
    EXPECT_LT(highest, 0.9f);
    Run(0.5);
    // Swing has no track for the rotation, so Wing stays where Open left it.
    EXPECT_NEAR(wing->LocalEulerAngles().y, 120, 0.1);  // unchanged
}

TEST_F(AnimatorTest, CallbacksMayChangeOrDestroyAnimator) {
    // The order matters: the door is reused by the next action, so destroying it comes last, and
    // the one before it leaves the door without Wing.
    const std::function<void()> actions[] = {
        [&] { door->Owner().SetActive(false); },
        [&] { animator->SetController(Resources::Load<AnimatorController>("Animations/Door")); },
        [&] { animator->Rebind(); },
        [&] { animator->SetTrigger("close"), animator->Update(0); },
        [&] { DestroyNow(&wing->Owner()); },
        [&] { DestroyNow(&door->Owner()); },
    };
    for (const auto& action : actions) {
        door->onOpened = action;
        door->Owner().SetActive(true);
        animator->Rebind();
        animator->SetTrigger("open");
        // Long enough to pass the opening at 1 s and to keep running frames after the action.
        Run(1.6);
        const auto calls = TakeNotes();
        EXPECT_EQ(std::count(calls.begin(), calls.end(), "opened"), 1);
    }
}

TEST_F(AnimatorTest, RestartsWhenReactivatedUnlessStateIsKept) {
    animator->SetTrigger("open");
    Run(0.5);
    animator->SetTrigger("close");
    door->Owner().SetActive(false);  // the pending trigger is lost
    door->Owner().SetActive(true);
    RunFrames(1);
    EXPECT_EQ(animator->CurrentState(), "Closed");
    door->Owner().SetActive(false);
    animator->SetTrigger("open");  // this one counts
    door->Owner().SetActive(true);
    RunFrames(1);
    EXPECT_EQ(animator->CurrentState(), "Open");

    Run(0.5);
    animator->SetEnabled(false);  // only pauses it
    Run(0.5);
    animator->SetEnabled(true);
    // The frame that entered Open may count or not, a difference of 1/60, which the tolerance of
    // 0.02 allows. After one more frame below, it is 0.04.
    EXPECT_NEAR(animator->NormalizedTime(), 0.5, 0.02);
    animator->keepsState = true;
    door->Owner().SetActive(false);
    door->Owner().SetActive(true);
    RunFrames(1);
    EXPECT_NEAR(animator->NormalizedTime(), 0.5, 0.04);

    // Tweens run later and win; a clip that has ended no longer writes its values.
    Tweens::To(door, &Sample::Door::Alpha, &Sample::Door::SetAlpha, 0.25f, 0);
    RunFrames(1);
    // The clip holds Alpha at 1 from 0.5 s on, so 0.25 can only remain if the tween wrote after
    // it.
    EXPECT_EQ(door->Alpha(), 0.25f);
    animator->SetTrigger("close");
    RunFrames(2);
    door->SetAlpha(0.75f);
    RunFrames(2);
    EXPECT_EQ(door->Alpha(), 0.75f);
}

TEST_F(AnimatorTest, ReportsMistakesWhenLoading) {
    WriteContent("Animations/Wrong.json", R"({ "class": "Engine.AnimatorController", "parameters": { "go": "Trigger" },
        "states": { "A": { "transitions": [{ "to": "B" }, { "to": "A", "when": ["goo"] }],
                           "ownClip": { "tracks": { "Nobody.position": [[0, 1]], "Wing.colour": [[0, 1]] }, "events": [[0, "Explode"]] },
                           "behaviours": [{ "class": "Nothing" }] } } })");
    // These four are found while loading, from the file alone. The three further down need a real
    // object to look for names and methods, so they appear once the controller is used on the
    // door.
    ExpectLog("Animations/Wrong: states[A].behaviours[0]: there is no class Nothing");
    ExpectLog("Animations/Wrong: states.A.transitions: there is no state B");
    ExpectLog("Animations/Wrong: states.A.transitions: there is no parameter goo");
    ExpectLog("no class has a method Explode");
    auto* controller = Resources::Load<AnimatorController>("Animations/Wrong");
    // The mistakes don't prevent loading; the controller is still usable.
    ASSERT_TRUE(controller);
    ExpectLog("Nobody.position: there is nothing named Nobody on Door");
    ExpectLog("Wing.colour: there is nothing named colour on Wing");
    ExpectLog("no component of Door has the method Explode");
    animator->SetController(controller);
    RunFrames(1);
    animator->SetTrigger("open");  // only a warning, since uikit sets triggers that may not exist
}

// A long frame may skip a whole state, but must still apply the values that it animates.
TEST_F(AnimatorTest, AppliesStatesSkippedByLongFrames) {
    // The first variant leaves without a blend, the second starts blending before the state has
    // ended.
    for (const std::string exit : {R"("to": "Rest")", R"("to": "Rest", "exitTime": 0.5, "blend": 0.3)"}) {
        SCOPED_TRACE(exit);
        WriteContent("Animations/Card.json", R"({ "class": "Engine.AnimatorController", "states": {
            "In": { "ownClip": { "tracks": { "Wing.position.x": [[0, 0]], "Wing.position.y": [[0.3, 0], [0.55, 5, "Linear"]] } },
                    "transitions": [{ )" + exit + R"( }] },
            "Rest": { "ownClip": { "tracks": { "Wing.position.x": [[0, 1]] } } } } })");
        animator->SetController(Resources::Load<AnimatorController>("Animations/Card"));
        // The last key of In is at 0.55 s and updates end at 0.33 and 0.67 s, so none of them
        // lands on it. Yet y must reach its value of 5, while x comes from Rest.
        for (int i = 0; i < 4; ++i) animator->Update(1.0f / 3);
        EXPECT_EQ(wing->LocalPosition(), Vector3(1, 5, 0));
        // The next round writes other transitions to the same path, so the controller is released
        // and unloaded for it to be read again.
        animator->SetController(nullptr);
        Resources::Unload("Animations/Card");
    }
}
