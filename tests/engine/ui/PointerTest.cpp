/*
 * Checks which element receives a press, drag or click, and when a click is deliberately ignored.
 * Tests build small trees of images, buttons and scroll views under the canvas, move a simulated
 * pointer over them, and let the handlers write short strings to a shared log. TakeEvents returns
 * that log and empties it, so each comparison covers what happened since the previous one. Elapsed
 * time matters in several tests, because taps that follow each other quickly are treated
 * differently from separate ones.
 */
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventTrigger.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RectMask.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UiTest.h"

using namespace Engine;
using testing::ElementsAre;

class PointerTest : public UiTest {
protected:
    std::vector<std::string> events;
    std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }
    // Logs each listed kind as the given name, a space and the kind's name, such as "knob Down".
    // The lambda copies the name because it outlives this call.
    EventTrigger* Trigger(Component* on, const std::string& name, std::initializer_list<PointerEventKind> kinds) {
        auto* trigger = on->Owner().AddComponent<EventTrigger>();
        for (const PointerEventKind kind : kinds)
            trigger->Add(kind,
                         [this, name](const PointerEvent& event) { events.push_back(name + " " + std::string(EnumName(event.kind))); });
        return trigger;
    }
};

TEST_F(PointerTest, ClicksOnlyInnermostButton) {
    Image* card = Add<Image>("card", canvas, {0, 0}, {400, 400});
    Image* price = Add<Image>("price", card, {0, 0}, {100, 100});
    // The icon has no button, so a tap on it at 0, 0 has to climb to price. The card reaches 200
    // to each side and price only 50, so a tap at x 150 hits the card alone.
    Add<Image>("icon", price, {0, 0}, {50, 50});
    auto* cardButton = card->Owner().AddComponent<Button>();
    auto* priceButton = price->Owner().AddComponent<Button>();
    cardButton->Click.Add([&] { events.push_back("card"); });
    priceButton->Click.Add([&] { events.push_back("price"); });
    Time::SetScale(0);
    Tap(0, 0);
    Tap(150, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("price", "card"));
    Run(0.3);

    // A click must begin and end on the same button.
    Press(0, 0);
    Move(150, 0);
    Release();
    Press(150, 0);
    Move(0, 0);
    Release();
    Press(150, 0);
    // The press is still on its own button here, so it is the cancelling alone that prevents the
    // click.
    Input::Cancel();
    RunFrames(1);
    EXPECT_THAT(TakeEvents(), ElementsAre());

    // A disabled button still blocks clicks. Disabling a group takes effect immediately, even during a tap.
    priceButton->interactable = false;
    Tap(0, 0);
    priceButton->interactable = true;
    auto* group = canvas->Owner().AddComponent<CanvasGroup>();
    Press(0, 0);
    group->interactable = false;
    Release();
    Tap(150, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre());
}

TEST_F(PointerTest, ButtonsKeepTheirLookWhileScreenFades) {
    auto* button = Add<Image>("button", canvas)->Owner().AddComponent<Button>();
    button->image = button->GetComponent<Image>();
    button->disabledSprite = Resources::Load<Sprite>("Textures/UI/ButtonOff");
    // A disabled group blocks the button without changing its picture: the image had no sprite and
    // must still have none. The button's own flag is what brings in disabledSprite.
    canvas->Owner().AddComponent<CanvasGroup>()->interactable = false;
    RunFrames(1);
    EXPECT_FALSE(button->image->sprite);
    button->interactable = false;
    RunFrames(1);
    EXPECT_EQ(button->image->sprite, button->disabledSprite);
}

TEST_F(PointerTest, TreatsDoubleClickAsOneClick) {
    Image* image = Add<Image>("opens", canvas);
    image->Owner().AddComponent<Button>()->Click.Add([&] {
        events.push_back("open");
        // The popup covers the place that was just tapped, so a second tap there would close it
        // unless it were held back.
        Image* popup = Add<Image>("popup", canvas, {0, 0}, {1080, 1920});
        popup->Owner().AddComponent<Button>()->Click.Add([&] { events.push_back("close"); });
        Trigger(popup, "popup", {PointerEventKind::Down});
    });
    Tap(0, 0);
    Run(0.15);
    Tap(2, 2);
    Run(0.2);
    EXPECT_THAT(TakeEvents(), ElementsAre("open")) << "the second click must not reach a popup that has just opened";
    // A press this soon after the last tap is withheld at first. Once it has lasted another 0.1
    // seconds, the popup gets its Down late, but releasing it still gives no click.
    Press(2, 2);
    EXPECT_THAT(TakeEvents(), ElementsAre());
    Run(0.1);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre("popup Down")) << "unless the press lasts longer";
    // This tap comes right after the release but 300 units away, and it counts at once. The next
    // one is at the same place, so the test waits 0.3 seconds before it.
    Tap(300, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("popup Down", "close"));
    Run(0.3);
    Tap(300, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("popup Down", "close"));
}

TEST_F(PointerTest, IgnoresClicksOnAppearingElements) {
    Image* row = Add<Image>("row", canvas, {0, 0}, {900, 200});
    Add<Image>("button", row, {0, 0}, {400, 200})->Owner().AddComponent<Button>()->Click.Add([&] { events.push_back("click"); });
    auto* group = row->Owner().AddComponent<CanvasGroup>();
    // Sets a scale and an alpha, waits, then presses and lets both grow by the given factor before
    // the release, as if an animation were still running. Returns whether the button clicked.
    const auto isPressed = [&](float scale, float alpha, double after = 0.5, float growth = 1.1f) {
        row->GetTransform().SetLocalScale(scale);
        group->alpha = alpha;
        Run(after);
        Press(0, 0);
        row->GetTransform().SetLocalScale(scale * growth);
        group->alpha = alpha * growth;
        Release();
        return !TakeEvents().empty();
    };
    EXPECT_FALSE(isPressed(0.3f, 1));
    EXPECT_FALSE(isPressed(1, 0.3f));
    // The waits add up from the jump to full alpha: about 0.1, 0.3, 0.55 and 0.75 seconds. Just
    // the last press counts, although its own wait is shorter than the one before it.
    EXPECT_FALSE(isPressed(1, 1, 0.1)) << "ignored during rapid tapping";
    EXPECT_FALSE(isPressed(1, 1, 0.2)) << "still tapping";
    EXPECT_FALSE(isPressed(1, 1, 0.25));
    EXPECT_TRUE(isPressed(1, 1, 0.2)) << "accepted after a while";
    EXPECT_TRUE(isPressed(0.95f, 1)) << "small animations are fine";
    // A growth of 1 keeps the row at half size and half alpha during the press, so it is not seen
    // as appearing. At 0.3 growing to 0.33 the click was refused.
    EXPECT_TRUE(isPressed(0.5f, 0.5f, 0.5, 1)) << "it may stay like that";
    EXPECT_FALSE(isPressed(1, 0)) << "invisible";
}

TEST_F(PointerTest, UnhandledEventsReachParentsOfCanvas) {
    SceneObject* above = SceneObject::Create("above");
    canvas->GetTransform().SetParent(&above->GetTransform());
    // The trigger sits above the canvas, and the image has no handler, so the click must climb
    // past the canvas to reach it.
    Trigger(&above->GetTransform(), "above", {PointerEventKind::Click});
    Add<Image>("image", canvas);
    Tap(0, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("above Click"));
}

TEST_F(PointerTest, HandlersMayDestroyTheirButton) {
    Image* image = Add<Image>("image", canvas);
    auto* button = image->Owner().AddComponent<Button>();
    button->Click.Add([&] {
        events.push_back("once");
        // The button goes away while its own Click handlers are running. The next handler still
        // has to run, its exception has to end up in the log, and the second tap must find nothing
        // to click.
        DestroyNow(&image->Owner());
    });
    button->Click.Add([] { throw InvalidOperationError("handler broke"); });
    ExpectLog("handler broke");
    Tap(0, 0);
    Tap(0, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("once"));
}

TEST_F(PointerTest, PressedElementKeepsPointer) {
    using enum PointerEventKind;
    Image* zone = Add<Image>("zone", canvas, {0, 0}, {1080, 1920});
    // A fully transparent image still receives the pointer.
    zone->color = Clear;
    Trigger(zone, "zone", {Down, Up});
    Image* knob = Add<Image>("knob", canvas, {0, 0}, {100, 100});
    EventTrigger* trigger = Trigger(knob, "knob", {Down, Drag, Up, Exit});
    Press(0, 0);
    RunFrames(2);
    // The knob ends at x 50. Moving to 20 gives a Drag, moving to 300 a Drag and then Exit, and
    // moving to 320 another Drag, since the knob keeps the pointer until Up.
    Move(20, 0);
    Move(300, 0);
    Move(320, 0);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre("knob Down", "knob Drag", "knob Drag", "knob Exit", "knob Drag", "knob Up"));

    // Events that the knob doesn't handle go to its parents, not to elements behind it.
    Tap(300, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre("zone Down", "zone Up"));
    // Without handlers the knob still covers the zone, so the zone hears nothing until the knob is
    // deactivated.
    trigger->Clear();
    Tap(0, 0);
    EXPECT_THAT(TakeEvents(), ElementsAre());
    knob->Owner().SetActive(false);
    Press(0, 0);
    // Disabling the trigger during a press takes away its Up as well.
    zone->GetComponent<EventTrigger>()->SetEnabled(false);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre("zone Down"));
}

TEST_F(PointerTest, DraggingScrollViewDoesNotClickButtons) {
    auto* window = Add<RectMask>("window", canvas, {0, 0}, {400, 400});
    auto* content = Add<LayoutGroup>("content", window, {0, 0}, {400, 1200});
    content->direction = LayoutGroup::Direction::Column;
    // Six cells of 200 make 1200 units in a window of 400, which leaves 800 to scroll. At position
    // 1 the top is shown, so cell 0 lies between y 0 and 200 and a tap at 100 hits its middle.
    for (int i = 0; i < 6; ++i) {
        Image* cell = Add<Image>("cell", content);
        cell->Owner().AddComponent<LayoutElement>()->preferredHeight = 200;
        cell->GetComponent<LayoutElement>()->preferredWidth = 400;
        cell->Owner().AddComponent<Button>()->Click.Add([this, i] { events.push_back(std::to_string(i)); });
    }
    auto* view = window->Owner().AddComponent<ScrollView>();
    view->content = content->Owner().GetRectTransform();
    view->SetVerticalPosition(1);
    RunFrames(1);
    Tap(0, 100);
    EXPECT_THAT(TakeEvents(), ElementsAre("0"));
    Run(0.3);
    Press(0, 100);
    // Four units are too few to start a drag, so this remains a click.
    Move(0, 104);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre("0"));

    Press(0, -100);
    Move(0, 0);
    // The finger has gone up 200 units of the 800, so the position drops from 1 to 0.75.
    Move(0, 100);
    EXPECT_TRUE(view->IsDragging());
    EXPECT_NEAR(view->VerticalPosition(), 1 - 200.0f / 800, 0.01f);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre());
    const float thrown = view->VerticalPosition();
    RunFrames(5);
    EXPECT_LT(view->VerticalPosition(), thrown);  // keeps scrolling
    view->SetVerticalPosition(0.5f);
    RunFrames(5);
    EXPECT_FLOAT_EQ(view->VerticalPosition(), 0.5f) << "setting the position stops it";

    // Beyond the end it resists, then springs back.
    Run(3);
    view->SetVerticalPosition(1);
    Press(0, 100);
    // Pulls 250 units past the top. Without resistance the position would be 1 + 250 / 800, about
    // 1.31, so the upper limit of 1.2 shows that the content lags behind the finger.
    for (int y = 50; y >= -150; y -= 50) Move(0, static_cast<float>(y));
    EXPECT_GT(view->VerticalPosition(), 1.02f);
    EXPECT_LT(view->VerticalPosition(), 1.2f);
    Release();
    Run(2);
    EXPECT_NEAR(view->VerticalPosition(), 1, 0.001f);

    // Something in the list can be draggable itself.
    Image* card = content->GetComponentInChildren<Image>();
    // With its button off, the first cell handles BeginDrag alone, and the press at y 100 starts
    // on it because the list is back at the top.
    card->GetComponent<Button>()->SetEnabled(false);
    Trigger(card, "card", {PointerEventKind::BeginDrag});
    Press(0, 100);
    Move(0, 0);
    Release();
    EXPECT_THAT(TakeEvents(), ElementsAre("card BeginDrag"));
}

/// Like pins that follow a map, at any zoom.
TEST_F(PointerTest, ScrollViewReportsMovementEvenIfContentFits) {
    auto* view = Add<ScrollView>("view", canvas, {0, 0}, {400, 400});
    view->horizontal = true;
    Image* map = Add<Image>("map", view, {0, 0}, {1000, 1000});
    view->content = map->Owner().GetRectTransform();
    Vector3 reported(0);
    view->Moved.Add([&](const Vector2&) { reported = map->GetTransform().LocalPosition(); });
    // At scale 1 the map is larger than the view of 400. At 0.2 it is 200 wide and fits, and its
    // movement must be reported all the same.
    for (const float scale : {1.0f, 0.2f}) {
        map->GetTransform().SetLocalScale(scale);
        RunFrames(5);
        EXPECT_EQ(reported, map->GetTransform().LocalPosition()) << scale;
        const Vector3 before = reported;
        // Presses at the map's present position, because the previous round may have left it off
        // centre.
        Press(before.x, before.y);
        Move(before.x + 50, before.y - 50);
        EXPECT_NE(reported, before) << scale;
        EXPECT_EQ(reported, map->GetTransform().LocalPosition()) << scale;
        Release();
        // The map may go on moving after the release, and the last report has to match where it
        // came to rest.
        Run(2);
        EXPECT_EQ(reported, map->GetTransform().LocalPosition()) << scale;
    }
}

/// On a tilted sign, displayed by two cameras side by side.
TEST_F(PointerTest, ListInWorldFollowsFinger) {
    canvas->mode = Canvas::Mode::World;
    canvas->camera = nullptr;
    canvas->GetTransform().SetPosition({0, 0, 8});
    canvas->GetTransform().SetEulerAngles({0, 40, 0});
    canvas->GetTransform().SetLocalScale(0.002f);
    auto* second = SceneObject::Create("second")->AddComponent<Camera>();
    second->GetTransform().SetPosition({0.3f, 0, 2});
    // Each camera draws to one half of the screen, so the same list appears twice, seen from
    // different places.
    camera->viewport = {0, 0, 0.5f, 1};
    second->viewport = {0.5f, 0, 0.5f, 1};
    auto* list = canvas->Owner().AddComponent<ScrollView>();
    Image* content = Add<Image>("content", canvas, {0, 0}, {1000, 5000});
    list->content = content->Owner().GetRectTransform();
    for (const Camera* view : {camera, second}) {
        const auto height = [&] { return view->WorldToScreen(content->GetTransform().Position()).y; };
        const Vector2 start(view->WorldToScreen(content->GetTransform().Position()));
        Input::Press(start);
        RunFrames(1);
        // The content has to rise by the same 50 pixels in the view where the finger is. That
        // requires converting the movement with that view's camera and the tilt of the canvas.
        Input::Move(start + Vector2(0, 50));
        RunFrames(1);
        EXPECT_NEAR(height(), start.y + 50, 0.5f);
        Release();
        // Stops the throw, so that the second camera starts with a list at rest.
        list->StopMovement();
    }
}
