/*
 * Exercises the debugging aids: an overlay opened by corner clicks or a secondary click,
 * assertions, build information and a collider that follows its rectangle. The overlay tests share
 * a fixture that loads it from JSON and sends simulated input frame by frame; the others set up
 * what they need themselves.
 */
#include "engine/base/Program.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "engine/render/Screen.h"
#include "engine/ui/UiTest.h"
#include "framework/debug/Assertions.h"
#include "framework/debug/Box2dColliderScaler.h"
#include "framework/debug/BuildInfo.h"
#include "framework/debug/CustomGUI.h"

using namespace Engine;
using namespace Modules::General;

class CustomGUITest : public UiTest {
protected:
    CustomGUITest() {
        // Replaces the size set by the base fixture. The click area then spans x from 0 to 100 and
        // y from 1800 to 2000, so (50, 1950) lies inside and (500, 1950) outside.
        Screen::SetSize(1000, 2000);
        WriteContent("Overlay.json", R"({ "components": [{ "class": "Modules.General.CustomGUI", "shouldStopTouches": true,
            "clicksRectMinRelativePosition": [0, 0.9], "clicksRectMaxRelativePosition": [0.1, 1] }] })");
        Instantiate(Resources::Load<SceneObject>("Overlay"));
        CustomGUI::OnDebugGUI().Add([this] { ++drawn; });
    }
    // Press and release each get a frame, so that consecutive clicks are seen as separate ones.
    void Click(const Vector2& at) {
        Input::Press(at);
        RunFrames(1);
        Input::Release();
        RunFrames(1);
    }
    int drawn = 0;
};

TEST_F(CustomGUITest, OpensAfterQuickClicksInTheCorner) {
    // Clicks outside the corner do not count, however many there are, and four inside are one
    // short of the five needed.
    for (int i = 0; i < 8; ++i) Click({500, 1950});
    for (int i = 0; i < 4; ++i) Click({50, 1950});
    EXPECT_FALSE(CustomGUI::IsShown());
    Run(2);
    // After the pause this click is the first of a new series, not the fifth of the old one; the
    // next four complete it.
    Click({50, 1950});
    EXPECT_FALSE(CustomGUI::IsShown()) << "too slow";
    for (int i = 0; i < 4; ++i) Click({50, 1950});
    EXPECT_TRUE(CustomGUI::IsShown());
    Click({50, 1950});
    EXPECT_TRUE(CustomGUI::IsShown()) << "the count restarts";
    EXPECT_GT(drawn, 0);
}

TEST_F(CustomGUITest, TogglesOncePerRightClick) {
    Input::PressSecondary();
    // Several frames pass after one press to show that it toggles once, not once per frame.
    RunFrames(3);
    EXPECT_TRUE(CustomGUI::IsShown());
    Input::PressSecondary();
    RunFrames(3);
    EXPECT_FALSE(CustomGUI::IsShown());
}

TEST_F(CustomGUITest, StopsTouchesWhileShown) {
    int clicks = 0;
    Add<Image>("button", canvas)->Owner().AddComponent<Button>()->Click.Add([&] { ++clicks; });
    // The overlay is hidden for the first tap, which counts. It is shown for the second, which is
    // swallowed, and hidden again for the third.
    for (const int expected : {1, 1, 2}) {
        Tap(0, 0);
        EXPECT_EQ(clicks, expected);
        Input::PressSecondary();
        Run(1);
    }
}

TEST_F(EngineTest, CustomGUIRemovesItselfInReleaseBuilds) {
    Program::SetDevelopmentBuild(false);
    auto* overlay = SceneObject::Create("Overlay")->AddComponent<CustomGUI>();
    // The component destroys itself, so the test watches it through a reference that turns false
    // instead of using the raw pointer.
    const Ref<CustomGUI> reference(overlay);
    RunFrames(2);
    EXPECT_FALSE(reference);
}

TEST(Assert, ReportsExpectedAndActualValues) {
    using Assertions::Assert;
    Assert::AreEquals(3, 3);
    try {
        Assert::AreEquals(3, 4);
        FAIL();
    } catch (const Assertions::AssertionException& exception) {
        EXPECT_EQ(exception.Message(), "Assertion exception.\nExpected: '3'\nBut was: '4'");
        // The trace leaves out the assertion's own frames but keeps the caller; TestBody is the
        // method that GoogleTest generates for a test.
        EXPECT_EQ(exception.StackTrace().find("Assertions::Assert"), std::string::npos);
        EXPECT_NE(exception.StackTrace().find("TestBody"), std::string::npos) << exception.StackTrace();
    }
    EXPECT_THROW(Assert::IsNotNull(nullptr, "no service"), Assertions::AssertionException);
}

TEST_F(EngineTest, BuildInfoIsReadFromFile) {
    EXPECT_EQ(BuildInfo::GetInfoByKey(BuildInfo::BuildNumberKey), "");
    // Resets static state, so that the next lookup does not depend on the earlier one made without
    // a file.
    Statics::ResetAll();
    WriteContent("Resources/jenkins_build_info.json", R"({"BuildNumber":"12"})");
    EXPECT_EQ(BuildInfo::GetInfoByKey(BuildInfo::BuildNumberKey), "12");
    Statics::ResetAll();
    WriteContent("Resources/jenkins_build_info.json", R"({"BuildNumber":[1]})");
    EXPECT_EQ(BuildInfo::GetInfoByKey(BuildInfo::BuildNumberKey), "");
}

TEST_F(EngineTest, Box2dColliderScalerFollowsRectTransform) {
    SceneObject* object = SceneObject::CreateRect("Panel");
    RectTransform& rect = *object->GetRectTransform();
    // With the pivot in the corner, the rectangle extends from 0 to 40 and 0 to 60, which puts the
    // box centre at (20, 30). No frame runs between the resize and the checks.
    rect.SetPivot({0, 0});
    auto* box = object->AddComponent<BoxCollider>();
    object->AddComponent<Box2dColliderScaler>();
    rect.SetSize({40, 60});
    EXPECT_EQ(box->Size(), Vector3(40, 60, 1));
    EXPECT_EQ(box->Center(), Vector3(20, 30, 0));
}
