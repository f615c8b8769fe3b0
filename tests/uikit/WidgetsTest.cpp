/*
 * Tests animated widgets on a canvas, mostly by interrupting them: a press released too early, a
 * loader shown again while it disappears, overlapping coin flights, keys spent while the panel
 * appears. Make() instantiates a widget from JSON text under the shared canvas; the test then
 * changes it, advances time by a chosen amount and checks the state in between and at the end.
 * Durations are picked to fall inside or just after an animation, so they have to change along
 * with the widgets' timing. The scroll tests share a fixture that measures page positions and
 * drives drags.
 */
#include "engine/base/Error.h"
#include "engine/ui/UiTest.h"
#include "framework/statistics/StatisticsManager.h"
#include "uikit/KitServices.h"
#include "uikit/LoaderScreen.h"
#include "uikit/widgets/ButtonScaleBehaviour.h"
#include "uikit/widgets/CoinsFlightController.h"
#include "uikit/widgets/HorizontalScroll.h"
#include "uikit/widgets/KeysPanel.h"
#include "uikit/widgets/MoneyWidget.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::General;

/// Creates the kit's widgets on a canvas, each from its own template.
class WidgetsTest : public UiTest {
protected:
    // Takes a complete template, unlike a list of extra fields, and places the new object under
    // the canvas. The counter keeps the template names apart.
    template <class T>
    T* Make(const std::string& text) {
        const std::string name = "Widget" + std::to_string(++count);
        WriteContent(name + ".json", text);
        return Instantiate(Resources::Load<T>(name), &canvas->GetTransform());
    }
    int count = 0;
};

TEST_F(WidgetsTest, ButtonShrinksWhilePressed) {
    auto* image = Add<Image>("Button", canvas);
    image->Owner().AddComponent<ButtonScaleBehaviour>();
    const auto scale = [&] { return image->GetTransform().LocalScale(); };
    Press(0, 0);
    Run(0.2);
    EXPECT_EQ(scale(), Vector3(0.92f));
    // The pointer leaves the button while still held down, which is enough for the button to grow
    // back.
    Move(300, 0);
    Run(0.5);
    EXPECT_EQ(scale(), Vector3(1));
    Release();
    Press(0, 0);
    // Too short for the shrinking to finish, so the release comes at a size between 0.92 and 1.
    // The scale must go on from there without a jump.
    Run(0.03);
    const float pressed = scale().x;
    Release();
    EXPECT_NEAR(scale().x, pressed, 0.06f) << "grows from its current size";
    Run(0.5);
    EXPECT_EQ(scale(), Vector3(1));
}

// The button moves and scales at once. Starting or stopping the scale animation must leave other
// tweens of the same object alone, otherwise the button would stop short of 100.
TEST_F(WidgetsTest, ButtonPressedOnItsWayArrives) {
    auto* image = Add<Image>("Button", canvas);
    image->Owner().AddComponent<ButtonScaleBehaviour>();
    Tweens::MoveLocal(image, {0, 100, 0}, 0.5f);
    Tap(0, 0);
    Run(1);
    EXPECT_EQ(image->GetTransform().LocalPosition(), Vector3(0, 100, 0));
}

// The second Show() comes 0.2 s into the disappearance. What is left of it must neither deactivate
// the background nor leave it partly transparent, so the final colour is compared as a whole.
TEST_F(WidgetsTest, LoaderCanBeShownAgainWhileItDisappears) {
    auto* loader = Make<LoaderScreen>(R"({ "rect": {}, "components": [{ "class": "Modules.UiKit.LoaderScreen", "backImage": "Back",
          "loaderImage": "Splash", "backLayoutElement": "Back", "loaderLayoutElement": "Splash" }],
      "children": [{ "name": "Back", "rect": {}, "components": [{ "class": "Engine.RawImage" }, { "class": "Engine.LayoutElement" }] },
                   { "name": "Splash", "rect": {}, "components": [{ "class": "Engine.RawImage" }, { "class": "Engine.LayoutElement" }] }] })");
    loader->Show();
    loader->Hide();
    Run(0.2);
    loader->Show();
    Run(1);
    const Transform* back = loader->GetTransform().Find("Back");
    EXPECT_TRUE(back->Owner().IsActive());
    EXPECT_EQ(back->GetComponent<RawImage>()->color, Black);
}

// Each flight has five coins. The second starts 0.3 s after the first, so after a further
// AnimationTime() - 0.25 the first is 0.05 s past its end and the second has 0.25 s to go.
TEST_F(WidgetsTest, CoinFlightsOverlapAndEndWithController) {
    WriteContent("Coin.json", R"({ "rect": {} })");
    auto* coins = Make<CoinsFlightController>(
        R"({ "rect": {}, "components": [{ "class": "Modules.UiKit.CoinsFlightController", "targetRoot": "", "coinPrefab": "@Coin" }] })");
    const auto* start = Add<Image>("Start", canvas, {300, 300});
    int arrived = 0;
    coins->ProcessCoinsAnimation(start->GetTransform(), [&] { ++arrived; });
    Run(0.3);
    coins->ProcessCoinsAnimation(start->GetTransform(), [&] { ++arrived; });
    EXPECT_EQ(coins->GetTransform().ChildCount(), 10);
    Run(coins->AnimationTime() - 0.25);
    EXPECT_EQ(arrived, 1);
    EXPECT_EQ(coins->GetTransform().ChildCount(), 5);
    // Deactivating the controller ends the running flight at once, so whoever waits for the
    // callback still gets it. The coins themselves are gone a frame later.
    coins->Owner().SetActive(false);
    EXPECT_EQ(arrived, 2);
    RunFrames(1);
    EXPECT_EQ(coins->GetTransform().ChildCount(), 0);
}

TEST_F(WidgetsTest, MoneyFliesToCounter) {
    KitTest::Sounds sounds;
    WriteContent("Money.json", R"({ "rect": {}, "components": [{ "class": "Engine.Image" }] })");
    auto* money = Make<MoneyWidget>(R"({ "rect": {}, "components": [
        { "class": "Engine.LayoutGroup", "sizesChildren": false },
        { "class": "Modules.UiKit.UiSoundPlayer", "trigger": "None", "sound": "Money" },
        { "class": "Modules.UiKit.MoneyWidget", "moneyText": "Text", "bounceRoot": "Text", "currencyIcon": "Icon", "flightSoundPlayer": "",
          "visualMoneyPrefab": "@Money", "visualMoneyCount": 4 }],
      "children": [{ "name": "Text", "rect": {}, "components": [{ "class": "Engine.Label", "text": "many" }] },
                   { "name": "Icon", "rect": { "sizeDelta": [70, 50] }, "components": [{ "class": "Engine.Image", "sprite": "Textures/UI/Ticket" }] }] })");
    // Taken before any flight, so that flying pieces can be counted as children beyond these.
    const int parts = money->GetTransform().ChildCount();
    // The label's "many" isn't a number, so the count starts at 0.
    EXPECT_EQ(money->MoneyCount(), 0);
    // The service has to exist and hold the amount before Initialize() reads it.
    Services::CreateServiceSingleton<IStatisticsManager, StatisticsManager>(std::make_shared<StatisticsManager>());
    Services::StatisticsManager()->SetSoftCurrency(12345);
    money->Initialize();
    EXPECT_EQ(money->GetTransform().Find("Text")->GetComponent<Label>()->text, "12345");

    std::string events;
    money->OnFlightStart.Add([&] { events += "start "; });
    money->OnFlightEnd.Add([&] { events += "end "; });
    const auto* start = Add<Image>("Start", canvas, {300, 300});
    // Lets the layout place the icon before its position is recorded for comparison.
    RunFrames(1);
    const Vector3 icon = money->GetTransform().Find("Icon")->LocalPosition();
    money->CreateVisualMoney(start->GetTransform(), 7);
    Run(0.4);
    EXPECT_EQ(money->GetTransform().ChildCount(), parts + 7);
    EXPECT_EQ(money->GetTransform().Find("Icon")->LocalPosition(), icon) << "flying money isn't part of the row";
    // A count of 0 means the template's visualMoneyCount, which is 4. The seven pieces of the
    // flight under way are removed by the next frame.
    money->CreateVisualMoney(start->GetTransform(), 0);
    RunFrames(1);
    EXPECT_EQ(money->GetTransform().ChildCount(), parts + 4) << "a new flight replaces the previous one";
    // The first flying piece follows the widget's own children. It takes the size of the icon, 70
    // by 50.
    EXPECT_EQ(money->GetTransform().Child(parts)->GetComponent<RectTransform>()->Size(), Vector2(70, 50));
    Run(0.4);
    EXPECT_EQ(sounds.calls, "");
    Run(0.7);
    EXPECT_EQ(sounds.calls, "Money ");
    // The replaced flight never reports an end: two starts are followed by one end. The sound is
    // likewise played once, on arrival and not at the start.
    EXPECT_EQ(events, "start start end ");
    EXPECT_EQ(money->GetTransform().ChildCount(), parts);
}

// The scale peaks near 1.1 after 0.09 s. If the later calls had begun a new bounce, it would be
// near that peak again 0.1 s after them; instead the first one has just finished. The number still
// follows the last call.
TEST_F(WidgetsTest, RapidMoneyChangesBounceOnce) {
    auto* money = Make<MoneyWidget>(R"({ "rect": {}, "components": [{ "class": "Engine.Label" },
        { "class": "Modules.UiKit.MoneyWidget", "moneyText": "", "bounceRoot": "" }] })");
    const auto scale = [&] { return money->GetTransform().LocalScale().x; };
    money->SetValueWithBounce(1);
    Run(0.09);
    EXPECT_NEAR(scale(), 1.1f, 0.02f);
    money->SetValueWithBounce(2);
    money->SetValueWithBounce(3);
    Run(0.1);
    EXPECT_EQ(scale(), 1);
    EXPECT_EQ(money->MoneyCount(), 3);
}

TEST_F(WidgetsTest, KeysPanelSpendsLastKeyFirst) {
    std::string icons;
    for (const char* name : {"1", "2", "3"})
        icons += std::string(icons.empty() ? "" : ",") + R"({ "name": ")" + name +
                 R"(", "rect": {}, "components": [{ "class": "Engine.Image" }] })";
    auto* panel = Make<KeysPanel>(R"({ "rect": {}, "components": [{ "class": "Engine.CanvasGroup" },
        { "class": "Modules.UiKit.KeysPanel", "canvasGroup": "", "keyIcons": ["1", "2", "3"], "keyEffects": [null] }], "children": [)" +
                                  icons + "] }");
    // One character per key: "o" at full size, "." when gone and "~" in between.
    const auto shown = [&] {
        std::string text;
        for (const Transform* key : panel->GetTransform().Children())
            text += key->LocalScale().x == 1 ? "o" : key->LocalScale().x == 0 ? "." : "~";
        return text;
    };
    std::string events;
    // Five keys are asked for, but the panel has three icons, so three appear. The callback
    // records their state at that moment and so proves that all of them are fully grown by then.
    panel->Show(5, [&] { events += shown() + " "; });
    Run(0.4);
    EXPECT_EQ(shown(), "~~~");
    Run(0.4);
    // The current state and the recorded events are compared as one string; the expected value is
    // written as two adjoining literals.
    EXPECT_EQ(shown() + events,
              "ooo"
              "ooo ");
    // The && keeps the two calls in order: the third key goes first, then the second.
    EXPECT_TRUE(panel->TrySpendKey() && panel->TrySpendKey());
    Run(0.1);
    panel->Hide([&] { events += "hidden"; });  // while two keys are still disappearing
    // Once hiding has begun no key can be spent, even though the first one is still visible.
    EXPECT_FALSE(panel->TrySpendKey());
    Run(0.25);
    // The two spent keys are gone, while the first one has only now begun to shrink with the
    // panel.
    EXPECT_EQ(shown(), "~..");
    Run(0.4);
    EXPECT_EQ(shown() + events,
              "..."
              "ooo hidden");
    EXPECT_EQ(panel->GetComponent<CanvasGroup>()->alpha, 0);

    panel->Show(3);
    EXPECT_TRUE(panel->TrySpendKey());  // before it has appeared
    // The third key was spent before it could appear, so it stays at zero while the other two
    // grow.
    Run(0.35);
    EXPECT_EQ(shown(), "~~.");
    EXPECT_TRUE(panel->TrySpendKey());  // while it is still growing
    Run(0.8);
    // The second key, spent halfway through its growth, must end at zero and not be brought back
    // by the rest of its own appearance.
    EXPECT_EQ(shown(), "o..");
}

class HorizontalScrollTest : public WidgetsTest {
protected:
    // Row is as large as the scroll itself, 800 by 400, and centred in it, so a page at rest has
    // position 0 and its neighbours are 800 units away.
    HorizontalScrollTest() {
        WriteContent("Page.json", R"({ "rect": {}, "components": [{ "class": "Engine.Image" }] })");
        WriteContent("Dot.json", R"({ "rect": { "sizeDelta": [20, 20] } })");
        scroll = Make<HorizontalScroll>(R"({ "rect": { "sizeDelta": [800, 400] }, "components": [{ "class": "Engine.Image" },
            { "class": "Modules.UiKit.HorizontalScroll", "viewport": "Row", "contentPrefab": "@Page", "paginationDots": "Dots" }],
          "children": [
            { "name": "Row", "rect": { "sizeDelta": [800, 400] }, "components": [{ "class": "Engine.LayoutGroup", "alignment": "MiddleLeft", "sizesChildren": false }] },
            { "name": "Dots", "rect": { "sizeDelta": [400, 20], "anchoredPosition": [0, -220] },
              "components": [{ "class": "Engine.LayoutGroup", "sizesChildren": false, "spacing": [20, 0] },
                             { "class": "Modules.UiKit.PaginationDots", "dotPrefab": "@Dot", "activeDot": "Dots/Active" }],
              "children": [{ "name": "Active", "rect": {}, "components": [{ "class": "Engine.LayoutElement", "ignoresLayout": true }] }] }] })");
    }
    /// Distance of a page from the centre of the viewport, in canvas units.
    float PositionOf(int page) const {
        // Positions are only up to date after a layout, which the test forces here instead of
        // waiting for a frame.
        Canvas::LayoutAll();
        return scroll->GetTransform().InverseTransformPoint(scroll->Childs()[static_cast<size_t>(page)]->Position()).x;
    }
    /// Index of the highlighted dot; -1 if there is none.
    int Highlighted() const {
        const Transform* dots = scroll->GetTransform().Find("Dots");
        const Transform* active = dots->Find("Active");
        // Active is itself a child of Dots and is skipped, as are dots left inactive from a longer
        // list. The result is a sibling index, which matches the page number only while Active
        // doesn't precede the dots.
        for (const Transform* dot : dots->Children())
            if (dot != active && dot->Owner().IsActive() && glm::distance(dot->Position(), active->Position()) < 0.001f)
                return dot->SiblingIndex();
        return -1;
    }
    // A positive distance pulls the previous page in. The final wait lets the snapping finish, so
    // callers see the scroll at rest.
    void Drag(float distance) {
        Press(0, 0);
        Move(distance / 2, 0);
        Move(distance, 0);
        Release();
        Run(0.6);
    }
    HorizontalScroll* scroll;
};

TEST_F(HorizontalScrollTest, FollowsFingerAndSnapsToPage) {
    scroll->Initialize(3);
    EXPECT_EQ(scroll->Childs()[2]->GetComponent<RectTransform>()->Size(), Vector2(800, 400));
    EXPECT_NEAR(PositionOf(1), 800, 1);
    EXPECT_EQ(Highlighted(), 0);
    Press(0, 0);
    Move(-100, 0);
    Move(-250, 0);
    // The drag begins at the first move, at -100, so moving on to -250 shifts the page by -150.
    EXPECT_NEAR(PositionOf(0), -150, 1) << "relative to where the drag began, in the same frame";
    Release();
    Run(0.05);
    // Shortly after the release the page is still between its two resting places, which shows that
    // it glides instead of jumping.
    EXPECT_LT(PositionOf(0), -200);
    EXPECT_GT(PositionOf(0), -750);
    Run(0.6);
    EXPECT_NEAR(PositionOf(1), 0, 1);
    EXPECT_EQ(Highlighted(), 1);
    Drag(300);
    EXPECT_NEAR(PositionOf(0), 0, 1);
    Drag(300);
    EXPECT_NEAR(PositionOf(0), 0, 1) << "there is no page before the first";
}

// Covers frames from 1/30 to 1/5000 s, where an animation that steps by frame could overshoot or
// never arrive. Indices outside the five pages are clamped: 99 leads to page 4 and -2 to page 0.
TEST_F(HorizontalScrollTest, ReachesPageAtAnyFrameRate) {
    for (const double frame : {1.0 / 30, 1.0 / 144, 1.0 / 5000}) {
        scroll->Initialize(5);
        for (const auto& [index, page] : {std::pair(99, 4), {1, 1}, {-2, 0}}) {
            scroll->SetActiveIndex(index);
            Run(1, frame);
            EXPECT_NEAR(PositionOf(page), 0, 1) << frame;
        }
    }
}

TEST_F(HorizontalScrollTest, PagesFillResizedViewport) {
    scroll->Initialize(3);
    scroll->SetActiveIndex(2);
    Run(1);
    // The pages take the new size at once, whereas the current page gets some time to be centred
    // again.
    scroll->ViewportRect().SetSize({1000, 300});
    EXPECT_EQ(scroll->Childs()[2]->GetComponent<RectTransform>()->Size(), Vector2(1000, 300));
    Run(0.5);
    EXPECT_NEAR(PositionOf(2), 0, 1);
}

TEST_F(HorizontalScrollTest, ReusesPagesAndDots) {
    scroll->Initialize(5);
    scroll->SetActiveIndex(4);
    Run(1);
    scroll->Initialize(3);
    // Pages are kept for reuse: all five remain in the list and those beyond the third are only
    // deactivated. The scroll is back at the first page without an animation, while the dots are
    // given time to follow.
    EXPECT_EQ(scroll->Childs().size(), 5u);
    EXPECT_TRUE(scroll->Childs()[2]->Owner().IsActive());
    EXPECT_FALSE(scroll->Childs()[3]->Owner().IsActive());
    EXPECT_NEAR(PositionOf(0), 0, 1);
    Run(0.6);
    EXPECT_EQ(Highlighted(), 0);
    // Asks for two dots with an index of 9, which is clamped to the last one, 1.
    scroll->GetComponentInChildren<PaginationDots>()->Initialize(2, 9);  // there were more pages last time
    EXPECT_EQ(Highlighted(), 1);
}
