/*
 * Exercises the parts of the interface that react during play: key slots, the settings popup, the
 * grinding progress and pulsing buttons. Most tests show a screen, raise game events through the
 * hub or press a button, let simulated time pass, and then look up objects by path to check
 * whether they are active, visible or scaled. The waits are chosen to fall just before and just
 * after an animation's end, so changing a duration in the game can break them.
 */
#include "engine/net/Internet.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/prefs/CustomPrefStore.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/base/VibrationService.h"
#include "game/grinding/GrindingScreen.h"
#include "game/gui/ButtonScaleBehaviour.h"
#include "game/gui/ScreensTest.h"
#include "game/gui/SettingsPopup.h"
#include "game/shooting/KeyBoxContainer.h"
#include "game/shooting/KeysProgressController.h"
#include "game/shooting/ShootingGalleryScreen.h"
#include "game/targets/TargetDef.h"

class HudTest : public ScreensTest {
protected:
    // Without a key box the target is a bare object. With one, it is loaded from a prefab written
    // here, which holds a particle system that doesn't play when enabled, so nothing is emitted
    // until the box asks for it.
    TargetDef* MakeTarget(TargetType type, bool withKey) {
        WriteContent("Box.json", R"({ "position": [0, 0, 12],
            "components": [{ "class": "Mirovane.KeyBoxContainer", "key": "Key", "keyVfx": "Key" }],
            "children": [{ "name": "Key", "components": [{ "class": "Engine.ParticleSystem", "playOnEnable": false }] }] })");
        SceneObject* object = withKey ? Instantiate(Resources::Load<SceneObject>("Box")) : SceneObject::Create("Target");
        auto* target = object->AddComponent<TargetDef>();
        target->Initialize(100, type, 1, false, 10, {});  // an index after all others
        return target;
    }
};

TEST_F(HudTest, KeyAppearsInSlotOnArrival) {
    auto* gallery = Show<ShootingGalleryScreen>(ScreenType::ShootingGallery);
    const Transform* keys = gallery->GetTransform().Find("Keys");
    // The handlers append to one string, so a single comparison checks both which events came and
    // in what order.
    std::string events;
    KeyEvents& keyEvents = hub.GameEventService().KeyEvents();
    keyEvents.KeyBoxDestroyed.Add([&] { events += "box "; });
    keyEvents.KeyFlying.Add([&] { events += "flies "; });
    keyEvents.KeyCollected.Add([&] { events += "there"; });

    hub.GameEventService().ShootEvents().DestroyTarget({.TargetDef = MakeTarget(TargetType::Common_PiggyBank, false)});
    EXPECT_EQ(events, "");
    // The key is credited before its target is destroyed, so the counter already includes it while
    // it is still flying. The slot must nevertheless wait for the arrival.
    hub.CurrencyService().EarnKeys(1);
    hub.GameEventService().ShootEvents().DestroyTarget({.TargetDef = MakeTarget(TargetType::Surprise_KeyBox, true)});
    // The key arrives between 1.9 and 2.2 seconds. The checks on either side of that moment show
    // that the slot lights up with the arrival and not earlier.
    Run(1.9);
    EXPECT_EQ(events, "box flies ");
    EXPECT_FALSE(keys->Find("Slot1/Key")->Owner().IsActive());
    Run(0.3);
    EXPECT_EQ(events, "box flies there");
    EXPECT_TRUE(keys->Find("Slot1/Key")->Owner().IsActive());

    hub.CurrencyService().EarnKeys(1);
    // A key without a box takes another way: a toast appears under its anchor, and has to be gone
    // after 1.7 seconds, when the second slot is filled.
    hub.GameEventService().ShootEvents().DestroyTarget({.TargetDef = MakeTarget(TargetType::Surprise_Key, false)});
    Run(0.5);
    EXPECT_EQ(keys->Find("ToastAnchor")->ChildCount(), 1);
    Run(1.2);
    EXPECT_TRUE(keys->Find("Slot2/Key")->Owner().IsActive());
    EXPECT_EQ(keys->Find("ToastAnchor")->ChildCount(), 0);

    // Another box breaks during the flight.
    const Transform& camera = GameManager::Instance()->GameCamera()->GetTransform();
    const int children = camera.ChildCount();
    // The second box breaks 0.3 seconds after the first, while that key is still on its way. The
    // following 2.2 seconds let both flights end, so the camera must be back to its earlier number
    // of children.
    for (const double wait : {0.3, 2.2}) {
        hub.GameEventService().ShootEvents().DestroyTarget({.TargetDef = MakeTarget(TargetType::Surprise_KeyBox, true)});
        Run(wait);
    }
    EXPECT_EQ(camera.ChildCount(), children);

    events.clear();
    // The first callback belongs to the largest size and the second to the return to normal, so
    // they must come one after the other, about half a second apart.
    keys->GetComponent<KeysProgressController>()->UiKeyBounceAnimation([&] { events += "large "; }, [&] { events += "normal"; });
    Run(0.6);
    EXPECT_EQ(events, "large ");
    Run(0.6);
    EXPECT_EQ(events, "large normal");
}

TEST_F(HudTest, SettingsPopupTogglesAndCloses) {
    Modules::General::CustomPrefStore::SetInt("current_level", 2);  // the first level has no menu
    auto* grinding = Show<GrindingScreen>(ScreenType::Grinding);
    std::string events;
    PopupBase::OnShowPopup().Add([&](PopupType type) { events += "+" + EnumName(type); });
    PopupBase::OnClosePopup().Add([&](PopupType type) { events += "-" + EnumName(type); });
    grinding->GetTransform().Find("MenuLeft/Settings")->GetComponent<Button>()->Click.Raise();
    RunFrames(2);
    auto* popup = GameManager::Instance()->LateGuiRoot()->GetComponentInChildren<SettingsPopup>();
    ASSERT_TRUE(popup);
    const Transform* vibration = popup->GetTransform().Find("Panel/Row/Vibration");
    EXPECT_TRUE(vibration->Find("On")->Owner().IsActive());
    vibration->GetComponent<Button>()->Press();
    EXPECT_TRUE(vibration->Find("Off")->Owner().IsActive());
    EXPECT_TRUE(hub.VibrationService().IsVibrationDisabled());
    // Switching vibration off must not close the popup. That is left to the close button.
    EXPECT_TRUE(hub.ScreenService().IsShowingPopup());
    popup->GetTransform().Find("Panel/Close")->GetComponent<Button>()->Press();
    RunFrames(1);
    EXPECT_FALSE(hub.ScreenService().IsShowingPopup());
    EXPECT_EQ(events, "+Settings-Settings");
    // These events are static and their handlers refer to a local string, so they have to be
    // removed before the test returns.
    PopupBase::OnShowPopup().Clear();
    PopupBase::OnClosePopup().Clear();
}

TEST_F(HudTest, FirstTouchShowsProgress) {
    auto* grinding = Show<GrindingScreen>(ScreenType::Grinding);
    // Reads the value afresh at each call, so the same helper works before, during and after a
    // fade.
    const auto alpha = [&](const char* path) { return grinding->GetTransform().Find(path)->GetComponent<CanvasGroup>()->alpha; };
    EXPECT_FALSE(grinding->GetTransform().Find("MenuLeft")->Owner().IsActive());  // hidden in the first level
    EXPECT_EQ(alpha("Progress"), 0);
    hub.GameEventService().GrindEvents().BeginTouch();
    Run(0.5);
    EXPECT_FALSE(grinding->GetTransform().Find("Hold")->Owner().IsActive());
    EXPECT_EQ(alpha("Progress"), 1);
    hub.GameEventService().GrindEvents().FinishGrind({});
    Run(0.3);
    EXPECT_EQ(alpha("Progress"), 0);
    // A touch after the finish must not bring the progress back, so the display reacts to the
    // first touch alone.
    hub.GameEventService().GrindEvents().BeginTouch();
    Run(0.5);
    EXPECT_EQ(alpha("Progress"), 0);
}

TEST_F(HudTest, ButtonsPulseUntilPressed) {
    SceneObject* button = Instantiate(Resources::Load<SceneObject>("Prefabs/Gui/Common/Gui_Common_OfferButton"),
                                      &GameManager::Instance()->GuiRoot()->GetTransform());
    auto* behaviour = button->GetComponent<ButtonScaleBehaviour>();
    const auto scale = [&] { return button->GetTransform().LocalScale().x; };
    // After 0.55 seconds the pulse is near its largest size, 1.06.
    Run(0.55);
    EXPECT_NEAR(scale(), 1.06f, 0.01f);
    behaviour->OnPointerDown({});
    Run(0.1);
    EXPECT_FLOAT_EQ(scale(), 0.92f);
    behaviour->OnPointerUp({});
    // 0.2 seconds for returning from the pressed size, then 0.55 for the pulse to grow again.
    Run(0.2 + 0.55);
    EXPECT_GT(scale(), 1.03f);
    // A button that can't be pressed must rest at its normal size. It is checked twice, half a
    // second apart, because a pulse could pass through 1 by chance.
    button->GetComponent<Button>()->interactable = false;
    Run(0.1);
    EXPECT_FLOAT_EQ(scale(), 1);
    Run(0.5);
    EXPECT_FLOAT_EQ(scale(), 1);
}
