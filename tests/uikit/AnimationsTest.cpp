/*
 * Plays UI animations on a small generated hierarchy and checks them at chosen moments, mostly
 * half way and at the end. Make writes a JSON template, instantiates it under the canvas and keeps
 * the objects A and B, so a test supplies only the animation entries and reads the transforms
 * after Run. Two delays of 0.5 come first, the common one and the element's own, so an animation
 * of one second runs from second 1 to 2 and is half done at 1.5. The last test plays
 * FactorAnimation directly, without a sequence.
 */
#include "engine/resources/Resources.h"
#include "engine/ui/UiTest.h"
#include "uikit/animations/DynamicElementsSequence.h"
#include "uikit/animations/FactorAnimation.h"
#include "uikit/animations/Rotator.h"

using namespace Engine;
using namespace Modules::UiKit;

/// Creates sequences with one element, whose entries animate the objects A and B, each 100 units right of its anchor.
class DynamicElementsTest : public UiTest {
protected:
    // The text in more is inserted right behind the delay, so it has to start with a comma, as the
    // endless loop's does.
    DynamicElementsSequence* Make(const std::string& entries, const std::string& more = "") {
        const std::string object =
            R"("rect": { "anchoredPosition": [100, 0] }, "components": [{ "class": "Engine.Image" }, { "class": "Engine.CanvasGroup" }] })";
        const std::string file = "Elements" + std::to_string(++count);
        WriteContent(file + ".json", R"({ "rect": {}, "components": [
            { "class": "Modules.UiKit.DynamicElement", "animationsSettings": [)" +
                                         entries + R"(] },
            { "class": "Modules.UiKit.DynamicElementsSequence", "commonDelay": 0.5, "dynamicElementDelays": [{ "animationTween": "", "delay": 0.5)" +
                                         more + R"( }] }],
            "children": [{ "name": "A", )" +
                                         object + R"(, { "name": "B", )" + object + "] }");
        auto* sequence = Instantiate(Resources::Load<DynamicElementsSequence>(file), &canvas->GetTransform());
        sequence->GetComponent<DynamicElement>()->OnSequenceComplete.Add([this](DynamicElement*) { ++completed; });
        a = sequence->GetTransform().Find("A");
        b = sequence->GetTransform().Find("B");
        return sequence;
    }
    int completed = 0, count = 0;
    Transform *a = nullptr, *b = nullptr;
};

TEST_F(DynamicElementsTest, PlaysEntriesInParallelOrInSequence) {
    // The entry of type 99 has no effect and its 9 seconds don't count. From second 1 to 2 both
    // scales run together, A from 0 to 1 and B, being inverted, from 1 to 3. Append puts the fade
    // after them, from second 2 to 3, so at 2.5 it is half done.
    DynamicElementsSequence* sequence = Make(R"(
        { "target": "A", "type": 99, "duration": 9 },
        { "target": "A", "type": "Scale", "duration": 1, "vectorValue": [0, 0, 0] },
        { "target": "B", "type": "Scale", "duration": 1, "vectorValue": [3, 3, 3], "inverted": true },
        { "target": "B", "type": "Fade", "joinType": "Append", "duration": 1, "floatValue": 0 })");
    auto* group = b->GetComponent<CanvasGroup>();
    for (int round = 1; round <= 2; ++round) {
        // B gets twice the tolerance because it covers 2 units in the second in which A covers 1.
        const auto expect = [&](float first, float second, float alpha) {
            EXPECT_NEAR(a->LocalScale().x, first, 0.03f) << round;
            EXPECT_NEAR(b->LocalScale().x, second, 0.06f) << round;
            EXPECT_NEAR(group->alpha, alpha, 0.03f) << round;
        };
        expect(0, 1, 0);
        Run(0.98);
        expect(0, 1, 0);
        Run(0.52);
        expect(0.5f, 2, 0);
        Run(1);
        expect(1, 3, 0.5f);
        EXPECT_FALSE(group->interactable);
        EXPECT_EQ(completed, round - 1);
        Run(0.6);
        expect(1, 3, 1);
        EXPECT_TRUE(group->interactable);
        EXPECT_EQ(completed, round);
        // Activating the object again plays everything from the start, which the second round
        // checks.
        sequence->Owner().SetActive(false);
        sequence->Owner().SetActive(true);
    }
    Run(1.5);
    sequence->SetEnabled(false);
    Run(1);
    EXPECT_NEAR(a->LocalScale().x, 0.5f, 0.03f);  // stays where it was
}

TEST_F(DynamicElementsTest, AnimatesFromGivenValueToTemplateValue) {
    // The first entry spells out the tuple, from which the type of the list is deduced. An
    // animation runs from the entry's value to the template's, and "inverted" swaps the two.
    for (const auto& [entry, start, end] : {
             std::tuple(R"("type": "AnchoredMove", "vectorValue": [-40, 30, 0])", Vector3(-40, 30, 0), Vector3(100, 0, 0)),
             {R"("type": "AnchoredMove", "vectorValue": [-40, 30, 0], "inverted": true)", Vector3(100, 0, 0), Vector3(-40, 30, 0)},
             {R"("type": "LocalRotate", "vectorValue": [0, 0, 350])", Vector3(0, 0, 350), Vector3(0, 0, 0)},
             {R"("type": "Color", "colorValue": "#FF0000")", Vector3(1, 0, 0), Vector3(1, 1, 1)},
         }) {
        DynamicElementsSequence* sequence = Make(std::string(R"({ "target": "A", "duration": 1, )") + entry + "}");
        const std::string type = entry;
        const auto value = [&]() -> Vector3 {
            if (type.find("Color") != std::string::npos) {
                const Color& color = a->GetComponent<Image>()->color;
                return {color.r, color.g, color.b};
            }
            if (type.find("Rotate") != std::string::npos) return a->LocalEulerAngles();
            return Vector3(a->GetComponent<RectTransform>()->AnchoredPosition(), 0);
        };
        EXPECT_LT(glm::distance(value(), start), 0.01f) << entry;
        Run(1.5);
        if (type.find("Rotate") != std::string::npos) {
            EXPECT_NEAR(value().z, 355, 1);  // the shorter way
        }
        Run(0.6);
        EXPECT_LT(glm::distance(value(), end), 0.01f) << entry;
        Destroy(&sequence->Owner());
    }
}

TEST_F(DynamicElementsTest, AnchoredMoveFollowsWindowEdge) {
    DynamicElementsSequence* sequence = Make(R"({ "target": "A", "type": "AnchoredMove", "duration": 1, "vectorValue": [-40, 0, 0] })");
    sequence->GetComponent<RectTransform>()->FillParent();
    auto* rect = a->GetComponent<RectTransform>();
    rect->SetAnchors({0, 0}, {0, 0});
    Run(1.5);
    // Resized half way through: the position is relative to the anchor, so the end stays at 100
    // whatever the window's width.
    Screen::SetSize(1280, 720);
    Run(1);
    EXPECT_NEAR(rect->AnchoredPosition().x, 100, 0.01f);
    sequence->Owner().SetActive(false);
    sequence->Owner().SetActive(true);
    Run(2.5);
    EXPECT_NEAR(rect->AnchoredPosition().x, 100, 0.01f);
}

TEST_F(DynamicElementsTest, EndlessLoopStopsIfDeactivated) {
    DynamicElementsSequence* sequence =
        Make(R"({ "target": "A", "type": "Scale", "duration": 1, "vectorValue": [0, 0, 0] })", R"(, "loops": -1)");
    // One second of delay, three full loops and half of the fourth: the delay isn't repeated
    // between loops.
    Run(1 + 3.5);
    EXPECT_NEAR(a->LocalScale().x, 0.5f, 0.03f);
    sequence->Owner().SetActive(false);
    EXPECT_EQ(TweenList::Count(), 0);
}

TEST_F(DynamicElementsTest, FactorAnimationPlaysInBothDirections) {
    FactorAnimation settings, animation;
    settings.beginValue = 2;
    settings.endValue = 4;
    settings.duration = 1;
    settings.loop = true;
    animation.SetupData(settings);  // doesn't copy `loop`
    animation.SetDelay(0.5f);
    EXPECT_EQ(animation.Time(), 1.5f);
    for (const bool isReversed : {false, true}) {
        float value = -1;
        bool isOver = false;
        animation.Play([&](float now) { value = now; }, camera, [&] { isOver = true; }, isReversed);
        Run(1);
        // Half a second of delay and half of the duration have passed. Both directions are at 3
        // here, so only the end, 4 or 2, tells them apart.
        EXPECT_NEAR(value, 3, 0.1f);
        Run(0.6);
        EXPECT_EQ(value, isReversed ? 2 : 4);
        EXPECT_TRUE(isOver);
    }
    settings.Play([](float) {}, camera);
    Run(5);
    // The two plays without `loop` have ended, so one tween is left under this id: the looping
    // one, still running after five times its duration.
    EXPECT_EQ(Tweens::Kill(camera, TweenMatch::Id), 1);
}
