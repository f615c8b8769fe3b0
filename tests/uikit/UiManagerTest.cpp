#include "engine/EngineTest.h"
#include "engine/net/Internet.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/Services.h"
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/Chest.h"
#include "uikit/ProgressBar.h"
#include "uikit/RateUsPopup.h"
#include "uikit/UiAdsController.h"
#include "uikit/UiPopups.h"

using namespace Engine;
using namespace Modules::UiKit;
using Modules::General::Services;

/// The kit with the templates that the game ships.
class UiManagerTest : public EngineTest {
protected:
    UiManagerTest() {
        Screen::SetSize(540, 960);
        manager = Instantiate(Resources::Load<UiManager>("Prefabs/Gui/Gui_UiManager"));
        manager->Initialize(nullptr);
        manager->Register(Services::Container(), {[this] { isRegistered = true; }}, {});
    }
    static void Click(UiBaseItem* item, const char* path) { item->GetTransform().Find(path)->GetComponent<Button>()->Click.Raise(); }

    bool isRegistered = false;
    UiManager* manager;
};

TEST_F(UiManagerTest, PopupsStackUpAndTheTopmostGoesFirst) {
    EXPECT_TRUE(isRegistered);
    UiPopupManager& popups = manager->PopupManager();
    UiPopup* offline = popups.Show("NoInternet");
    ASSERT_TRUE(offline);
    EXPECT_FALSE(popups.Show("NoInternet"));
    UiPopup* message = popups.Show("Message", std::make_shared<PopupMessageSettings>());
    ASSERT_TRUE(message);
    EXPECT_EQ(offline->SortingOrder(), 1000);
    EXPECT_EQ(message->SortingOrder(), 1100);
    EXPECT_EQ(message->GetTransform().Find("Panel/Text")->GetComponent<Label>()->text, "Something went wrong!");
    Run(0.3);
    EXPECT_EQ(message->GetComponent<CanvasGroup>()->alpha, 1);

    manager->Hide("NoInternet");
    EXPECT_TRUE(popups.IsOpen("NoInternet"));
    EXPECT_FALSE(popups.IsOpen("Message"));
    EXPECT_FALSE(message->GetComponent<CanvasGroup>()->interactable);
    Run(0.3);
    EXPECT_FALSE(message->Owner().IsActive());
    EXPECT_FALSE(popups.Show("Nothing"));
}

TEST_F(UiManagerTest, APopupThatIsWantedWhileItFadesAwayStays) {
    UiPopupManager& popups = manager->PopupManager();
    UiPopup* offline = popups.Show("NoInternet");
    Run(0.3);
    Click(offline, "Panel/Button");
    Run(0.1);
    int hidden = 0;
    offline->AddHiddenCallback([&] { ++hidden; });
    EXPECT_EQ(popups.Show("NoInternet"), offline);
    EXPECT_EQ(hidden, 1);
    Run(0.5);
    EXPECT_TRUE(offline->Owner().IsActive());
    EXPECT_EQ(offline->GetComponent<CanvasGroup>()->alpha, 1);
    EXPECT_TRUE(offline->GetComponent<CanvasGroup>()->interactable);
    Click(offline, "Panel/Button");
    Run(0.3);
    EXPECT_FALSE(offline->Owner().IsActive());
    EXPECT_FALSE(popups.IsOpen("NoInternet"));
}

TEST_F(UiManagerTest, ARatingIsAskedForOnce) {
    EXPECT_TRUE(RateUsPopup::Show());
    RunFrames(2);
    auto* popup = manager->GetComponentInChildren<RateUsPopup>();
    Click(popup, "Panel/Stars/Star4");
    EXPECT_TRUE(popup->GetTransform().Find("Panel/Stars/Star4/Fill")->Owner().IsActive());
    EXPECT_FALSE(popup->GetTransform().Find("Panel/Stars/Star5/Fill")->Owner().IsActive());
    Click(popup, "Panel/Rate");
    EXPECT_EQ(Internet::OpenedAddresses().size(), 1u);
    EXPECT_TRUE(RateUsSettings::Instance().WasGameRated());
    Run(0.3);
    EXPECT_FALSE(popup->Owner().IsActive());
    EXPECT_FALSE(RateUsPopup::Show());
}

TEST_F(UiManagerTest, TheFadeTakesAllTouchesWhileItRuns) {
    std::string calls;
    auto* fade = manager->GetComponentInChildren<FadeComponent>();
    auto* picture = fade->GetComponent<Image>();
    RunFrames(1);
    EXPECT_FALSE(picture->touches);
    manager->FadeInOut([&] { calls += picture->color.a == 1 ? "in" : "early"; }, [&] { calls += " out"; });
    Run(0.2);
    EXPECT_TRUE(picture->touches);
    Run(0.6);
    EXPECT_EQ(calls, "in out");
    EXPECT_FALSE(picture->touches);
}

TEST(UiItemDefinition, NamesAreEqualByTheirLetters) {
    const UiPopupType::PopupDefinition popup("RateUs");
    EXPECT_EQ(popup, UiPopupType::PopupDefinition(std::string("RateUs")));
    EXPECT_NE(popup, UiPopupType::PopupDefinition("rateus"));
    EXPECT_NE(UiPopupType::PopupDefinition(), UiPopupType::PopupDefinition(""));
}

class KitWidgetsTest : public EngineTest {};

TEST_F(KitWidgetsTest, AListenerHearsOneEventOfAClip) {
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

TEST_F(KitWidgetsTest, FillAndNumberFollowTheProgress) {
    WriteContent("Bar.json", R"({ "rect": {},
      "components": [{ "class": "Modules.UiKit.ProgressBar", "fillTransform": "Fill", "fillImage": "Fill", "minAnchor": 0.1, "maxAnchor": 0.9,
                       "progressValueLabel": "Number", "maxProgressValue": 10, "isWholeProgressValue": true }],
      "children": [{ "name": "Fill", "rect": {}, "components": [{ "class": "Engine.Image" }] },
                   { "name": "Number", "rect": {}, "components": [{ "class": "Engine.Label" }] }] })");
    auto* bar = Instantiate(Resources::Load<ProgressBar>("Bar"));
    auto* fill = bar->GetTransform().Find("Fill");
    for (const auto& [asked, progress, anchor, text, isShown] : {std::tuple(-0.5f, 0.0f, 0.1f, "0", false),
                                                                 {0.5f, 0.5f, 0.5f, "5", true},
                                                                 {0.99f, 0.99f, 0.892f, "9", true},
                                                                 {2.0f, 1.0f, 0.9f, "10", true}}) {
        bar->SetProgress(asked);
        EXPECT_EQ(bar->Progress(), progress);
        EXPECT_FLOAT_EQ(fill->GetComponent<RectTransform>()->AnchorMax().x, anchor);
        EXPECT_EQ(bar->GetTransform().Find("Number")->GetComponent<Label>()->text, text);
        EXPECT_EQ(fill->GetComponent<Image>()->IsEnabled(), isShown);
    }
}
