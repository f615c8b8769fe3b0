/*
 * Exercises popup management, screen fading and several small widgets against JSON templates that
 * the tests write themselves. Fixture constructors write the templates first and then load a
 * manager that refers to them by name. Tests then show and hide popups through its popup manager,
 * advance time with Run() or RunFrames(), and check state both right after a call and after the
 * transition. The manager member is shared state: a derived fixture or a test may point it at
 * another instance, and the Show() and Hide() helpers follow it. The widget tests at the end need
 * no manager.
 */
#include "engine/EngineTest.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/net/Internet.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/SafeArea.h"
#include "framework/Services.h"
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/AnimationEventsListener.h"
#include "uikit/ProgressBar.h"
#include "uikit/RateUsPopup.h"
#include "uikit/UiAdsController.h"
#include "uikit/UiKitTest.h"
#include "uikit/UiPopupMessage.h"
#include "uikit/flow/SequencerState.h"
#include "uikit/templates/UiPopupUnlock.h"

namespace KitTest {

/// Records its notifications.
class Popup final : public Modules::UiKit::UiPopup {
public:
    // Every entry ends with a space, so a whole sequence can be compared as one string, such as
    // "show shown hide hidden ".
    std::string events;

protected:
    // The comma operator appends the name before the base method runs, so whatever the base call
    // triggers is recorded after this entry.
    void OnShow() override { events += "show ", UiPopup::OnShow(); }
    void OnShown() override { events += "shown ", UiPopup::OnShown(); }
    void OnHide() override { events += "hide ", UiPopup::OnHide(); }
    void OnHidden() override { events += "hidden ", UiPopup::OnHidden(); }

private:
    REFLECT(Popup, Modules::UiKit::UiPopup)
};

}  // namespace KitTest

using namespace Engine;
using namespace Modules::UiKit;
using Modules::General::Services;

/// The kit with the templates that the game ships.
class UiManagerTest : public UiKitTest {
protected:
    // Unlock is written before Popups is opened because the manager's template refers to it as
    // @Unlock.
    UiManagerTest() {
        WriteContent(
            "Unlock.json",
            R"({ "rect": {}, "components": [{ "class": "Engine.Canvas" }, { "class": "Engine.Image" }, { "class": "Engine.ParticleSystem" },
            { "class": "Modules.UiKit.UiPopupUnlock", "itemType": "Unlock", "canvas": "", "contentImage": "", "confetti": "", "continueButton": "Panel/Button" }],
            "children": [{ "name": "Panel", "rect": {}, "children": [{ "name": "Button", "rect": {}, "components": [{ "class": "Engine.Button" }] }] }] })");
        // Extends the shipped manager and sets the map from type name to template on its Popups
        // child. The keys are the names that the tests pass to Show(), IsOpen() and Hide().
        WriteContent("Popups.json",
                     R"({ "extends": "Prefabs/Gui/Gui_UiManager", "set": { "Popups/Modules.UiKit.UiPopupManager.itemsPrefabs": {
            "NoInternet": "@Prefabs/Gui/Popups/Gui_Popups_NoInternet", "Message": "@Prefabs/Gui/Popups/Gui_Popups_Message",
            "RateUs": "@Prefabs/Gui/Popups/Gui_Popups_RateUs", "Unlock": "@Unlock" } } })");
        Open("Popups");
    }
};

// Uses the base fixture, so the UiManagerTest constructor, which opens the Popups template, does
// not run. The log has to be expected before the component is added, since adding it is what
// causes the report.
TEST_F(UiKitTest, ReportsPopupWithoutManager) {
    ExpectLog("There is no UiManager in the scene");
    SceneObject::Create("Popup")->AddComponent<KitTest::Popup>();
}

TEST_F(UiManagerTest, StacksPopupsAndHidesTopmostFirst) {
    EXPECT_TRUE(isRegistered);
    UiPopupManager& popups = manager->PopupManager();
    UiPopup* offline = popups.Show("NoInternet");
    ASSERT_TRUE(offline);
    // A type that is already open isn't shown a second time; the call returns null.
    EXPECT_FALSE(popups.Show("NoInternet"));
    UiPopup* message = popups.Show("Message", std::make_shared<PopupMessageSettings>());
    ASSERT_TRUE(message);
    // Each popup opened on top of another gets an order 100 higher: 1000 for the first, 1100 for
    // the second.
    EXPECT_EQ(offline->SortingOrder(), 1000);
    EXPECT_EQ(message->SortingOrder(), 1100);
    // The settings were created without a text, so the label shows the default message.
    EXPECT_EQ(message->GetTransform().Find("Panel/Text")->GetComponent<Label>()->text, "Something went wrong!");
    Run(0.3);
    EXPECT_EQ(message->GetComponent<CanvasGroup>()->alpha, 1);

    // Message lies on top of NoInternet, so this request closes Message although it names the
    // popup beneath it.
    manager->Hide("NoInternet");
    EXPECT_TRUE(popups.IsOpen("NoInternet"));
    // A popup stops counting as open and stops taking input as soon as hiding begins, while its
    // object stays active until the fade ends. That is why activity is checked only after another
    // 0.3 s.
    EXPECT_FALSE(popups.IsOpen("Message"));
    EXPECT_FALSE(message->GetComponent<CanvasGroup>()->interactable);
    Run(0.3);
    EXPECT_FALSE(message->Owner().IsActive());
    // The map of templates has no such key, so there is nothing to show and the result is null.
    EXPECT_FALSE(popups.Show("Nothing"));

    popups.Show("Message", std::make_shared<PopupMessageSettings>());
    // Passing the instance closes exactly that popup, even beneath another one. When shown again
    // it goes on top instead of returning to its old place in the order.
    popups.Hide(*offline);
    EXPECT_GT(popups.Show("NoInternet")->SortingOrder(), message->SortingOrder());
}

TEST_F(UiManagerTest, DestroyedPopupDoesNotKeepOthersOpen) {
    UiPopupManager& popups = manager->PopupManager();
    popups.Show("NoInternet");
    // Destroys the topmost popup without hiding it. The manager has to drop it from its stack,
    // otherwise HideCurrent() would be spent on the destroyed popup and NoInternet would stay
    // open.
    DestroyNow(&popups.Show("Message", std::make_shared<PopupMessageSettings>())->Owner());
    popups.HideCurrent();
    EXPECT_FALSE(popups.IsOpen("NoInternet"));
}

TEST_F(UiManagerTest, ReopensPopupDuringFadeOut) {
    UiPopupManager& popups = manager->PopupManager();
    UiPopup* offline = popups.Show("NoInternet");
    Run(0.3);
    // The button closes the popup, and 0.1 s later the fade-out is still under way.
    Click(offline, "Panel/Button");
    Run(0.1);
    int hidden = 0;
    offline->AddHiddenCallback([&] { ++hidden; });
    // Showing it again reuses the same instance and ends the pending hide first: the hidden
    // callback has run once by the time Show() returns, without waiting for a frame.
    EXPECT_EQ(popups.Show("NoInternet"), offline);
    EXPECT_EQ(hidden, 1);
    // Runs past the moment when the interrupted fade-out would have ended. Its leftovers must not
    // deactivate the popup or lower its alpha.
    Run(0.5);
    EXPECT_TRUE(offline->Owner().IsActive());
    EXPECT_EQ(offline->GetComponent<CanvasGroup>()->alpha, 1);
    EXPECT_TRUE(offline->GetComponent<CanvasGroup>()->interactable);
    // Closing it a second time shows that the interruption left the popup in a state from which it
    // can still be hidden normally.
    Click(offline, "Panel/Button");
    Run(0.3);
    EXPECT_FALSE(offline->Owner().IsActive());
    EXPECT_FALSE(popups.IsOpen("NoInternet"));
}

TEST_F(UiManagerTest, KeepsCallbackIfNextOneIsShownMeanwhile) {
    std::string closed;
    // Captures the name by value, since the callback runs after this lambda has returned; only
    // closed is shared by reference.
    const auto message = [&](const char* name) {
        return std::make_shared<PopupMessageSettings>(name, [&closed, name] { closed += name; });
    };
    const auto unlock = [&](const char* name) {
        auto settings = std::make_shared<PopupUnlockSettings>();
        settings->SetOnScreenHide([&closed, name] { closed += name; });
        return settings;
    };
    // Closes a popup whose OnHide handler immediately shows the same type with other settings. The
    // new settings must not replace the first callback before it has run. The handler refers to
    // the parameters of this lambda, so it must run before closeFirst returns, as it does during
    // the first click.
    const auto closeFirst = [&](const char* type, const ScreenSettings& first, const ScreenSettings& next) {
        const auto events = std::make_shared<FlowKit::ScreenStateEvents>();
        events->OnHide().Add([&] { manager->PopupManager().Show(type, next); });
        // The events belong to this showing only. The handler's own Show() passes none, so the
        // second click closes the popup instead of opening it again.
        UiPopup* popup = manager->PopupManager().Show(type, first, events);
        Click(popup, "Panel/Button");
        EXPECT_TRUE(manager->PopupManager().IsOpen(type));
        // Taking the string out also empties it, so each check covers one click. A callback that
        // was lost, called twice or swapped with the next one would give a different string.
        EXPECT_EQ(std::exchange(closed, {}), "first") << type;
        Click(popup, "Panel/Button");
        EXPECT_EQ(std::exchange(closed, {}), "next") << type;
    };
    closeFirst("Message", message("first"), message("next"));
    closeFirst("Unlock", unlock("first"), unlock("next"));
}

/// Has two popups: one is shown and hidden by its animator, the other one fades.
class KitPopupTest : public UiManagerTest {
protected:
    // The templates are written before the manager that refers to them. Animated and Fading both
    // take 0.2 s to appear or disappear, which the pauses in the tests below rely on.
    KitPopupTest() {
        // Hidden and Shown wait for a trigger, while Appears and Disappears play a 0.2 s clip and
        // then move on by themselves. The behaviours attached to these two states connect the
        // animation with the popup.
        WriteContent("Steps.json", R"({ "class": "Engine.AnimatorController", "parameters": { "show": "Trigger", "hide": "Trigger" },
            "states": {
                "Hidden": { "transitions": [{ "to": "Appears", "when": ["show"] }] },
                "Appears": { "ownClip": { "length": 0.2 }, "behaviours": [{ "class": "Modules.UiKit.UiItemShowStateMachineBehaviour" }], "transitions": [{ "to": "Shown" }] },
                "Shown": { "transitions": [{ "to": "Disappears", "when": ["hide"] }] },
                "Disappears": { "ownClip": { "length": 0.2 }, "behaviours": [{ "class": "Modules.UiKit.UiItemHideStateMachineBehaviour" }], "transitions": [{ "to": "Hidden" }] } } })");
        // Leaves the components array open; each template below appends its own components and
        // closes it.
        const std::string start =
            R"({ "layer": "UI", "rect": {}, "components": [{ "class": "Engine.Canvas" }, { "class": "Engine.CanvasGroup" }, )";
        WriteContent("Animated.json", start + R"({ "class": "Engine.Animator", "controller": "@Steps" },
            { "class": "KitTest.Popup", "itemType": "Animated", "canvas": "", "animator": "" }] })");
        WriteContent("Fading.json", start + R"({ "class": "Modules.UiKit.CrossFadeTransitions", "fadeTime": 0.2 },
            { "class": "KitTest.Popup", "itemType": "Fading", "canvas": "" }],
            "children": [{ "name": "Sparks", "components": [{ "class": "Engine.ParticleSystem" }, { "class": "Modules.UiKit.RelativeSortingOrder", "order": 5 }] }] })");
        WriteContent("Kit.json", R"({ "extends": "Prefabs/Gui/Gui_UiManager", "set": {
            "Popups/Modules.UiKit.UiPopupManager.sortingLayerName": "Kit",
            "Popups/Modules.UiKit.UiPopupManager.itemsPrefabs": { "Animated": "@Animated", "Fading": "@Fading" } } })");
        // Replaces the manager that the base fixture opened, so that Show() and Hide() work with
        // the two recording popups.
        manager = Instantiate(Resources::Load<UiManager>("Kit"));
    }
    // Null if the manager shows nothing, but also if the popup shown is of another class.
    KitTest::Popup* Show(const char* type) { return dynamic_cast<KitTest::Popup*>(manager->PopupManager().Show(type)); }
    // Closes whichever popup is on top, so a test has to close one type before it goes on to the
    // next.
    void Hide() { manager->PopupManager().HideCurrent(); }
};

TEST_F(KitPopupTest, ShowsCopiedTemplatesUnderTheirNewNames) {
    WriteContent("Plain.json", R"({ "rect": {}, "components": [{ "class": "Engine.Canvas" }] })");
    WriteContent("Copy.json", R"({ "extends": "Kit", "set": { "Popups/Modules.UiKit.UiPopupManager.itemsPrefabs": {
        "Gift": "@Plain", "Offer": "@Fading" } } })");
    manager = Instantiate(Resources::Load<UiManager>("Copy"));
    // The Plain template has only a canvas, so Gift cannot be shown. The log is expected first,
    // because Show() writes it.
    ExpectLog("Popup Gift: its template is missing or has no component derived from UiPopup");
    EXPECT_FALSE(Show("Gift"));
    // Offer reuses the Fading template, whose itemType is still "Fading". The popup must be
    // tracked under the map's key, or IsOpen("Offer") would fail and a second Show() would not be
    // refused.
    EXPECT_TRUE(Show("Offer"));
    EXPECT_TRUE(manager->PopupManager().IsOpen("Offer")) << "its template still has the other's itemType";
    EXPECT_FALSE(Show("Offer"));
}

// Here no state machine behaviours are involved: events at the end of each 0.2 s clip, named
// OnShown and OnHidden, finish the transitions. At 0.1 s the popup has only begun to appear, and
// at 0.4 s the event has been raised. Hiding is checked at the same two moments.
TEST_F(KitPopupTest, ClipsCanEndTransitions) {
    WriteContent("Clips.json", R"({ "class": "Engine.AnimatorController", "parameters": { "show": "Trigger", "hide": "Trigger" },
        "states": {
            "Hidden": { "transitions": [{ "to": "Appears", "when": ["show"] }] },
            "Appears": { "ownClip": { "length": 0.2, "events": [[0.2, "OnShown"]] }, "transitions": [{ "to": "Disappears", "when": ["hide"] }] },
            "Disappears": { "ownClip": { "length": 0.2, "events": [[0.2, "OnHidden"]] }, "transitions": [{ "to": "Hidden" }] } } })");
    WriteContent("Moving.json",
                 R"({ "rect": {}, "components": [{ "class": "Engine.Canvas" }, { "class": "Engine.Animator", "controller": "@Clips" },
        { "class": "Modules.UiKit.UiItemTransition" }, { "class": "KitTest.Popup", "canvas": "", "animator": "" }] })");
    WriteContent("Copy.json",
                 R"({ "extends": "Kit", "set": { "Popups/Modules.UiKit.UiPopupManager.itemsPrefabs": { "Moving": "@Moving" } } })");
    manager = Instantiate(Resources::Load<UiManager>("Copy"));
    const KitTest::Popup* popup = Show("Moving");
    Run(0.1);
    EXPECT_EQ(popup->events, "show ");
    Run(0.3);
    EXPECT_EQ(popup->events, "show shown ");
    Hide();
    Run(0.1);
    EXPECT_TRUE(popup->Owner().IsActive());
    Run(0.3);
    EXPECT_EQ(popup->events, "show shown hide hidden ");
    EXPECT_FALSE(popup->Owner().IsActive());
}

// Tries every mix of two popup types, four pauses and one to four alternating calls. Only the last
// call may decide the outcome. Pauses of 0.05 and 0.15 s fall within the 0.2 s transition, 0
// leaves no time between calls, and 0.3 s lets each transition finish.
TEST_F(KitPopupTest, LastShowOrHideCallWins) {
    for (const char* type : {"Animated", "Fading"}) {
        KitTest::Popup* popup = Show(type);
        Run(0.5);
        EXPECT_EQ(popup->events, "show shown ") << type;
        for (const double pause : {0.0, 0.05, 0.15, 0.3}) {
            for (int calls = 1; calls <= 4; ++calls) {
                for (int call = 0; call < calls; ++call) {
                    // The popup is open when a round starts, so even calls hide it and odd ones
                    // show it. Three calls are Hide, Show, Hide and leave it hidden; four leave it
                    // shown.
                    if (call % 2 == 0) Hide();
                    else EXPECT_EQ(Show(type), popup);
                    // Skips the pause after the last call, so that events are cleared before the
                    // final transition gets any time.
                    if (call + 1 < calls) Run(pause);
                }
                const bool isShown = calls % 2 == 0;
                // Drops what was raised during the calls, leaving only the events that arrive
                // while the popup settles.
                popup->events.clear();
                Run(1);
                EXPECT_EQ(popup->Owner().IsActive(), isShown) << type << " after " << calls << " calls, " << pause;
                EXPECT_EQ(popup->GetComponent<CanvasGroup>()->interactable, isShown) << type << " after " << calls << " calls, " << pause;
                EXPECT_EQ(manager->PopupManager().IsOpen(type), isShown);
                // "hid" is found in both "hide " and "hidden ", so a late event from an earlier
                // hide fails the check. For a popup that ends hidden the list may be empty, as the
                // hide may have been completed before the events were cleared.
                if (isShown) EXPECT_EQ(popup->events.find("hid"), std::string::npos) << popup->events;
                else EXPECT_TRUE(popup->events.empty() || popup->events.ends_with("hidden ")) << popup->events;
                // Opens it again if needed, because the next round starts with a hide.
                if (!isShown) Show(type);
                Run(1);
            }
        }
        // Leaves nothing on top, so that HideCurrent() reaches the next type in its turn.
        Hide();
        Run(1);
    }
}

// Hides the popup halfway through its 0.2 s fade-in. OnShown is still raised before OnHide, so
// code that pairs the notifications sees complete sequences.
TEST_F(KitPopupTest, InterruptedFadeRaisesAllEvents) {
    KitTest::Popup* popup = Show("Fading");
    Run(0.1);
    Hide();
    Run(0.5);
    EXPECT_EQ(popup->events, "show shown hide hidden ");
}

TEST_F(KitPopupTest, CallbacksCanHideAndReopenIt) {
    for (const char* type : {"Animated", "Fading"}) {
        const auto hiding = std::make_shared<FlowKit::ScreenStateEvents>();
        // Calls Hide() from within the showing itself; the popup must still end up inactive.
        hiding->OnShow().Add([&] { Hide(); });
        UiPopup* popup = manager->PopupManager().Show(type, {}, hiding);
        Run(1);
        EXPECT_FALSE(popup->Owner().IsActive()) << type;

        // Reopens the popup from within its own closing, once at the start of the hide and once at
        // its end.
        for (const bool isHidden : {false, true}) {
            SCOPED_TRACE(fmt::format("{} reopened by {}", type, isHidden ? "OnHidden" : "OnHide"));
            const auto reopening = std::make_shared<FlowKit::ScreenStateEvents>();
            if (!isHidden) reopening->OnHide().Add([&] { Show(type); });
            manager->PopupManager().Show(type, {}, reopening);
            // The callback is added once the popup has been shown, so it belongs to the closing
            // that follows.
            if (isHidden) popup->AddHiddenCallback([&] { Show(type); });
            Run(1);
            Hide();
            Run(1);
            EXPECT_TRUE(popup->Owner().IsActive());
            EXPECT_TRUE(popup->GetComponent<CanvasGroup>()->interactable);
            EXPECT_TRUE(manager->PopupManager().IsOpen(type));
            // The reopening call passed no events and added no callback, so this hide is final.
            Hide();
            Run(1);
            EXPECT_FALSE(popup->Owner().IsActive());
        }
    }
}

TEST_F(KitPopupTest, CallbackThatReopensItCanWaitForNextHide) {
    UiPopup* popup = Show("Fading");
    int hidden = 0;
    // A std::function rather than auto, because the callback has to refer to itself in order to
    // register again.
    const std::function<void()> reopen = [&] {
        // The third hide doesn't reopen the popup, which ends the chain.
        if (++hidden == 3) return;
        Show("Fading");
        popup->AddHiddenCallback(reopen);
    };
    popup->AddHiddenCallback(reopen);
    // Each hide must run the callback once. If a callback added during the notification ran in the
    // same round, hidden would already be 3 after the first hide.
    for (int i = 1; i <= 3; ++i) {
        Run(0.5);
        Hide();
        Run(0.5);
        EXPECT_EQ(hidden, i);
    }
}

TEST_F(KitPopupTest, SortsParticlesAbovePopup) {
    KitTest::Popup* popup = Show("Fading");
    const auto* sparks = popup->GetTransform().Find("Sparks")->GetComponent<ParticleSystem>();
    // The template's order of 5 counts from the popup's own: for a popup at 1000 the particles are
    // at 1005.
    EXPECT_EQ(sparks->sortingOrder, popup->SortingOrder() + 5);
    EXPECT_EQ(sparks->sortingLayer, popup->GetComponent<Canvas>()->sortingLayer);
    // Without this check the layers would also match if the "Kit" layer name had been ignored and
    // both had stayed at 0.
    EXPECT_NE(sparks->sortingLayer, 0);
}

TEST_F(UiManagerTest, AsksForRatingOnce) {
    manager->Show(UiPopupType::RateUs);  // the program may also show it directly
    RunFrames(2);
    auto* popup = manager->GetComponentInChildren<RateUsPopup>();
    // Choosing a star fills the stars up to it, so the fourth is filled and the fifth is not.
    Click(popup, "Panel/Stars/Star4");
    EXPECT_TRUE(popup->GetTransform().Find("Panel/Stars/Star4/Fill")->Owner().IsActive());
    EXPECT_FALSE(popup->GetTransform().Find("Panel/Stars/Star5/Fill")->Owner().IsActive());
    Click(popup, "Panel/Rate");
    EXPECT_EQ(Internet::OpenedAddresses().size(), 1u);
    EXPECT_TRUE(RateUsSettings::Instance().WasGameRated());
    Run(0.3);
    EXPECT_FALSE(popup->Owner().IsActive());
    // Showing the popup directly and rating the game don't use up this call: it still succeeds
    // once, and the next one is refused.
    EXPECT_TRUE(RateUsPopup::Show());
    EXPECT_FALSE(RateUsPopup::Show());
}

TEST_F(UiManagerTest, FadeBlocksTouches) {
    std::string calls;
    auto* fade = manager->GetComponentInChildren<FadeComponent>();
    auto* image = fade->GetComponent<Image>();
    RunFrames(1);
    EXPECT_FALSE(image->receivesTouches);
    // The first callback must come when the image is fully opaque, so that what changes behind it
    // stays unseen; "early" would reveal a call before that.
    manager->FadeInOut([&] { calls += image->color.a == 1 ? "in" : "early"; }, [&] { calls += " out"; });
    Run(0.2);
    EXPECT_TRUE(image->receivesTouches);
    Run(0.6);
    EXPECT_EQ(calls, "in out");
    EXPECT_FALSE(image->receivesTouches);

    // The second one interrupts the first, which still calls back.
    const auto fadeInOut = [&](const char* in, const char* out) {
        // The names are captured by value because the callbacks run after this lambda has
        // returned.
        manager->FadeInOut([&calls, in] { calls += in; }, [&calls, out] { calls += out; });
    };
    calls.clear();
    fadeInOut("1", "2");
    Run(0.1);
    fadeInOut("3", "4");
    Run(0.8);
    // Both callbacks of the interrupted fade come before those of the new one, so code that waits
    // for either isn't left hanging.
    EXPECT_EQ(calls, "1234");
    EXPECT_EQ(image->color.a, 0);
}

TEST(UiItemDefinition, ComparesByName) {
    const UiPopupType::PopupDefinition popup("RateUs");
    // Built from a separate std::string, so equality depends on the characters and not on the
    // address of a literal. The next check shows that case matters.
    EXPECT_EQ(popup, UiPopupType::PopupDefinition(std::string("RateUs")));
    EXPECT_NE(popup, UiPopupType::PopupDefinition("rateus"));
    EXPECT_NE(UiPopupType::PopupDefinition(), UiPopupType::PopupDefinition(""));
}

class KitWidgetsTest : public EngineTest {};

// Anchors are fractions of the screen. The area starts at 100 of 2340, which is 0.0427, and ends
// at 100 + 2140 = 2240, which is 0.9573. The width is unrestricted, so the size is 1080 less the
// template's margin of 40.
TEST_F(KitWidgetsTest, SafeAreaExcludesNotch) {
    Screen::SetSize(1080, 2340);
    Screen::SetSafeArea({0, 100, 1080, 2140});
    WriteContent("Hud.json", R"({ "rect": {}, "components": [{ "class": "Engine.Canvas" }],
                                  "children": [{ "name": "Area", "rect": { "sizeDelta": [-40, -40] }, "components": [{ "class": "Engine.SafeArea" }] },
                                               { "name": "Close", "rect": { "anchorMin": [0, 1], "anchorMax": [0, 1], "anchoredPosition": [50, -50] },
                                                 "components": [{ "class": "Engine.SafeArea", "keepsSize": true }] }] })");
    const Transform& hud = Instantiate(Resources::Load<SceneObject>("Hud"))->GetTransform();
    const auto* area = hud.Find("Area")->GetComponent<RectTransform>();
    EXPECT_EQ(area->AnchorMin().x, 0);
    EXPECT_NEAR(area->AnchorMin().y, 0.0427f, 1e-4f);
    EXPECT_EQ(area->AnchorMax().x, 1);
    EXPECT_NEAR(area->AnchorMax().y, 0.9573f, 1e-4f);
    EXPECT_EQ(area->Size().x, 1040);  // keeps its margins
    const auto* close = hud.Find("Close")->GetComponent<RectTransform>();
    // With keepsSize only the anchor moves to the edge of the area; the offset of (50, -50) from
    // it stays as it was.
    EXPECT_EQ(close->AnchorMin(), Vector2(0, area->AnchorMax().y));
    EXPECT_EQ(close->AnchoredPosition(), Vector2(50, -50));

    Screen::SetSafeArea({0, 0, 1080, 1170});
    // The test applies the new area explicitly. It ends at 1170 of 2340, exactly 0.5.
    hud.Find("Area")->GetComponent<SafeArea>()->Refresh();
    EXPECT_EQ(area->AnchorMax().y, 0.5f);
}

// Adding first again moves it behind the other listener instead of duplicating it, hence "ba" and
// not "aba". Listeners are dropped once called. The one added during the call waits for the second
// event, which adds one "a", and the third event finds nobody.
TEST_F(KitWidgetsTest, AnimationEventCallsListenersOnce) {
    auto* events = SceneObject::Create("Chest")->AddComponent<AnimationEventsListener>();
    std::string calls;
    const Action first([&] { calls += "a"; });
    events->AddListener(first);
    events->AddListener([&] {
        calls += "b";
        events->AddListener(first);
    });
    events->AddListener(first);
    events->AnimationEvent();
    EXPECT_EQ(calls, "ba");
    events->AnimationEvent();
    events->AnimationEvent();
    EXPECT_EQ(calls, "baa");
}

TEST_F(KitWidgetsTest, ProgressBarUpdatesFillAndNumber) {
    WriteContent("Bar.json", R"({ "rect": {},
      "components": [{ "class": "Modules.UiKit.ProgressBar", "fillTransform": "Fill", "fillImage": "Fill", "minAnchor": 0.1, "maxAnchor": 0.9,
                       "progressValueLabel": "Number", "maxProgressValue": 10, "isWholeProgressValue": true, "progress": 0.5 }],
      "children": [{ "name": "Fill", "rect": {}, "components": [{ "class": "Engine.Image" }] },
                   { "name": "Number", "rect": {}, "components": [{ "class": "Engine.Label" }] }] })");
    auto* bar = Instantiate(Resources::Load<ProgressBar>("Bar"));
    auto* fill = bar->GetTransform().Find("Fill");
    // The progress of 0.5 from the template is already applied on loading, before any
    // SetProgress().
    EXPECT_FLOAT_EQ(fill->GetComponent<RectTransform>()->AnchorMax().x, 0.5f) << "before it is set for the first time";
    // Values are clamped to 0..1 and mapped between the two anchors: 0.1 + 0.99 * 0.8 = 0.892. The
    // number is cut off, not rounded, so 0.99 * 10 = 9.9 shows "9". At zero progress the fill
    // image is switched off.
    for (const auto& [value, progress, anchor, text, isShown] : {std::tuple(-0.5f, 0.0f, 0.1f, "0", false),
                                                                 {0.5f, 0.5f, 0.5f, "5", true},
                                                                 {0.99f, 0.99f, 0.892f, "9", true},
                                                                 {2.0f, 1.0f, 0.9f, "10", true}}) {
        bar->SetProgress(value);
        EXPECT_EQ(bar->Progress(), progress);
        EXPECT_FLOAT_EQ(fill->GetComponent<RectTransform>()->AnchorMax().x, anchor);
        EXPECT_EQ(bar->GetTransform().Find("Number")->GetComponent<Label>()->text, text);
        EXPECT_EQ(fill->GetComponent<Image>()->IsEnabled(), isShown);
    }
}
