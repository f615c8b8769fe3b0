/*
 * Checks the order in which the screen service opens, closes and destroys screens, what a fade
 * panel reports, and how toasts pick their place and text. The fixture turns the static show and
 * close events of ScreenBase into one string, where + marks a shown screen and - a closed one, so
 * a single comparison covers both the events and their order. The tests make a request, let frames
 * or seconds pass and then compare.
 */
#include "engine/ui/CanvasGroup.h"
#include "game/gui/FadePanel.h"
#include "game/gui/RandomToastRoots.h"
#include "game/gui/ScreensTest.h"
#include "game/gui/ToastPool.h"

class ScreenServiceTest : public ScreensTest {
protected:
    ScreenServiceTest() {
        ScreenBase::OnShowScreen().Add([this](ScreenType type) { events += "+" + EnumName(type) + " "; });
        ScreenBase::OnCloseScreen().Add([this](ScreenType type) { events += "-" + EnumName(type) + " "; });
    }
    // The events are static and the handlers capture this, so they would outlive the fixture and
    // write into a destroyed string if they weren't cleared.
    ~ScreenServiceTest() override {
        ScreenBase::OnShowScreen().Clear();
        ScreenBase::OnCloseScreen().Clear();
    }
    std::string events;
};

TEST_F(ScreenServiceTest, ShowsNewScreenBeforeClosingOldOnes) {
    IScreenService& screens = hub.ScreenService();
    ScreenBase* first = screens.ShowScreen(ScreenType::Grinding);
    // A Ref turns false once its object is destroyed, which the raw pointer can't show.
    const Ref<ScreenBase> kept = first;
    // The filter returns false for the first screen, which keeps it open. The next call has no
    // filter and closes both.
    ScreenBase* second = screens.ShowScreen(ScreenType::ShootingGallery, [&](ScreenBase& screen) { return &screen != first; });
    RunFrames(1);
    EXPECT_TRUE(kept);
    screens.ShowScreen(ScreenType::Result_bonus);
    // The second screen is already closed here, but it can still be read: the events come during
    // the call, while the objects live until the next frame.
    EXPECT_EQ(second->ScreenType(), ScreenType::ShootingGallery);
    EXPECT_EQ(events, "+Grinding +ShootingGallery +Result_bonus -ShootingGallery -Grinding ");
    RunFrames(1);
    EXPECT_FALSE(kept);
}

TEST_F(ScreenServiceTest, DestroysAnimatedScreenAfterHideAnimation) {
    WriteContent("Prefabs/Gui/Screens/Gui_Screens_Menu.json", R"({ "rect": {}, "components": [
        { "class": "Mirovane.ScreenBase" }, { "class": "Engine.Animator", "controller": "Controller" },
        { "class": "Mirovane.ScreenAnimations", "screenAnimator": "", "showTrigger": "Show", "hideTrigger": "Hide" }] })");
    WriteContent("Controller.json", R"({ "class": "Engine.AnimatorController", "parameters": { "Show": "Trigger", "Hide": "Trigger" },
        "states": {
          "Rest": { "transitions": [{ "to": "Show", "when": ["Show"] }, { "to": "Hide", "when": ["Hide"] }] },
          "Show": { "ownClip": { "tracks": { "scale": [[0, 0.5], [0.2, 1]] }, "events": [[0.2, "Animator_OnShow_Internal"]] }, "transitions": [{ "to": "Rest" }] },
          "Hide": { "ownClip": { "tracks": { "scale": [[0, 1], [0.2, 0]] }, "events": [[0.2, "Animator_OnHide_Internal"]] } } } })");
    const Ref<ScreenBase> menu = hub.ScreenService().ShowScreen(ScreenType::Menu);
    // No frame has run yet, so the first key of the Show clip must be applied within ShowScreen
    // itself.
    EXPECT_FLOAT_EQ(menu->GetTransform().LocalScale().x, 0.5f);
    // Longer than the 0.2 seconds of the Show clip, so the animator is back in Rest, the only
    // state that leads to Hide.
    Run(0.5);
    hub.ScreenService().ShowScreen(ScreenType::Grinding);
    // Half of the 0.2 second Hide clip: the menu must still exist, and its close event must not
    // have come yet.
    Run(0.1);
    EXPECT_TRUE(menu);
    EXPECT_EQ(events, "+Menu +Grinding ");
    Run(0.3);
    EXPECT_FALSE(menu);
    EXPECT_EQ(events, "+Menu +Grinding -Menu ");
}

TEST_F(ScreenServiceTest, FadePanelReportsWhenOpaque) {
    std::string calls;
    FadePanel* panel = FadePanel::CreateAndRun(0.2f);
    panel->FadeInFinished.Add([&](FadePanel* sender) { calls += sender->GetComponent<CanvasGroup>()->alpha == 1 ? "in " : "early "; });
    panel->FadeOutFinished.Add([&](FadePanel* sender) { Destroy(&sender->Owner()), calls += "out"; });
    Run(0.5);
    EXPECT_EQ(calls, "in out");
}

TEST_F(ScreenServiceTest, ToastsUseFreePositionsAndDoNotRepeat) {
    SceneObject* left = SceneObject::CreateRect("Left", &GameManager::Instance()->GuiRoot()->GetTransform());
    SceneObject* right = SceneObject::CreateRect("Right", &GameManager::Instance()->GuiRoot()->GetTransform());
    RandomToastRoots roots({&left->GetTransform(), &right->GetTransform()});
    const auto smile = ToastPoolFactory::Create(ToastType::Smile);
    const auto fail = ToastPoolFactory::Create(ToastType::Fail);
    EXPECT_FALSE(ToastPoolFactory::Create(static_cast<ToastType>(5)));
    std::string last;
    for (int i = 0; i < 12; ++i) {
        const Transform* first = roots.Show(smile);
        // The first toast is still on display, so the second one has to take the other root.
        EXPECT_NE(roots.Show(fail), first);
        const std::string& text = first->Child(0)->GetComponentInChildren<Label>()->text;
        EXPECT_NE(text, last);
        // Has to be a copy, because the label that text refers to is gone after the next line.
        last = text;
        // Long enough for both toasts to disappear, so each round starts with two free positions.
        Run(1.6);
        EXPECT_EQ(left->GetTransform().ChildCount() + right->GetTransform().ChildCount(), 0);
    }
}
