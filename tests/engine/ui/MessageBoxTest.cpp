/*
 * Checks how a message box is shown, answered and hidden, using simulated input and frames stepped
 * by hand. ShowBox opens a box whose closed callback appends the reported button to pressed, so a
 * test can compare that list with the answers it expects, in order. Simulated input is followed by
 * some frames before the list is read. Other cases look at MessageBox::Current or at the finished
 * layout of the view.
 */
#include "engine/ui/MessageBox.h"

#include <thread>

#include "engine/render/Graphics.h"
#include "engine/scene/Scene.h"
#include "engine/ui/MessageBoxView.h"
#include "engine/ui/UiTest.h"

using namespace Engine;
using testing::ElementsAre;

class MessageBoxTest : public UiTest {
protected:
    std::vector<int> pressed;
    // Returns the id that Hide takes. The callback also checks that Current is already empty when
    // the answer is reported.
    int ShowBox(std::vector<std::string> buttons, bool isCancelable = false) {
        return MessageBox::Show({.title = "Error",
                                 .text = "Sorry, this game is unavailable in your country",
                                 .buttons = std::move(buttons),
                                 .isCancelable = isCancelable,
                                 .closed = [this](int button) {
                                     pressed.push_back(button);
                                     EXPECT_FALSE(MessageBox::Current());
                                 }});
    }
    /// The centre of the button with this text.
    static Vector2 Find(const std::string& text) {
        for (Label* label : Scene::FindComponents<Label>())
            if (label->text == text)
                return Vector2(label->GetComponentInParent<Canvas>()->ViewCamera()->WorldToScreen(label->GetTransform().Position()));
        return {0, 0};
    }
};

TEST_F(MessageBoxTest, ReportsOneButtonWhileGameIsSuspended) {
    Image* behind = Add<Image>("behind", canvas, {0, 0}, {1080, 1920});
    behind->Owner().AddComponent<Button>()->Click.Add([] { ADD_FAILURE() << "the click reached the game"; });
    // With game time stopped and the frame loop suspended, the box still has to appear and take
    // input.
    Time::SetScale(0);
    FrameLoop::SetSuspended(true);
    ShowBox({"Retry", "Later", "Never"});
    Run(0.3);
    Graphics::SavePicture("build/pictures/ui_message.png");
    const Vector2 position = Find("Later");
    Input::Press(position);
    Input::Release();
    // Both taps are sent before another frame runs, yet one answer is expected: index 1, as Later
    // is the second button.
    Input::Press(position);
    Input::Release();
    RunFrames(4);
    EXPECT_THAT(pressed, ElementsAre(1));
    FrameLoop::SetSuspended(false);
}

TEST_F(MessageBoxTest, CanBeAnsweredByKeyboard) {
    const auto press = [&](const char* key) {
        Input::KeyDown(key);
        RunFrames(1);
        Input::KeyUp(key);
        RunFrames(1);
    };
    ShowBox({"Retry", "Later", "Never"});
    press("Return");
    ShowBox({"Retry", "Later", "Never"});
    // The expected answers fit a selection that starts at button 0, where Left and Tab step
    // forward and Right steps back: Left, Tab goes 0, 1, 2 and Tab, Right goes 0, 1, 0.
    press("Left");
    Run(0.3);
    Graphics::SavePicture("build/pictures/ui_message_keys.png");
    press("Tab");
    press("Space");
    ShowBox({"Retry", "Later", "Never"});
    press("Tab");
    press("Right");
    press("Return");
    EXPECT_THAT(pressed, ElementsAre(0, 2, 0));
}

TEST_F(MessageBoxTest, KeepsButtonsInPanelAndOnScreen) {
    std::string text;
    for (int i = 0; i < 200; ++i) text += "words ";
    MessageBox::Show({.text = text, .buttons = {"Rate now", "Remind me later", "No, thanks"}});
    Run(0.3);
    const auto* view = Scene::FindComponents<MessageBoxView>()[0];
    // Takes two opposite corners of the inner rectangle through world space into the outer one's
    // space. Two corners are enough as long as neither rectangle is rotated against the other.
    const auto isInside = [](const RectTransform& inner, const RectTransform& outer) {
        for (const Vector2& corner : {inner.Rect().Min(), inner.Rect().Max()})
            if (!outer.Rect().Contains(Vector2(outer.InverseTransformPoint(inner.TransformPoint(Vector3(corner, 0)))))) return false;
        return true;
    };
    for (const Button* button : view->buttons) EXPECT_TRUE(isInside(*button->Owner().GetRectTransform(), *view->panel));
    EXPECT_TRUE(isInside(*view->panel, *view->Owner().GetRectTransform()));
}

TEST_F(MessageBoxTest, StaysUntilHiddenOrCancelled) {
    const int id = ShowBox({});
    RunFrames(3);
    Input::Press({5, 5});
    Input::Release();
    Input::KeyDown("Escape");
    RunFrames(3);
    ASSERT_TRUE(MessageBox::Current());
    // Hiding by id reports nothing: pressed ends up with just the answers of the two later boxes.
    MessageBox::Hide(id);
    EXPECT_FALSE(MessageBox::Current());
    Input::KeyUp("Escape");
    RunFrames(1);

    ShowBox({"OK"}, true);
    Run(0.5);
    Input::Press({5, 5});
    Input::Release();
    RunFrames(2);
    // The answer is given before the box exists, and the next box shown closes with button 0.
    MessageBox::PressNext(0);
    ShowBox({"OK"});
    RunFrames(1);
    EXPECT_THAT(pressed, ElementsAre(MessageBox::Cancelled, 0));
}

TEST_F(MessageBoxTest, CanBeShownAndHiddenOnOtherThreads) {
    // Joining first means both boxes were requested before the main thread runs a frame. Current
    // stays empty until that frame, and the hidden box must not replace the one that stays.
    std::thread([] {
        MessageBox::Show({.title = "Error", .text = "Stays", .buttons = {}, .closed = {}});
        MessageBox::Hide(MessageBox::Show({.title = "Error", .text = "Hidden", .buttons = {}, .closed = {}}));
    }).join();
    EXPECT_FALSE(MessageBox::Current());
    RunFrames(1);
    ASSERT_TRUE(MessageBox::Current());
    EXPECT_EQ(MessageBox::Current()->text, "Stays");
}
