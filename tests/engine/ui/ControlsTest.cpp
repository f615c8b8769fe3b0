#include "engine/render/Graphics.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "engine/ui/UiTest.h"

using namespace Engine;
using testing::ElementsAre;

class ControlsTest : public UiTest {
protected:
    template <class T>
    T* Put(const char* part, float y) {
        T* made = Instantiate(Resources::Load<T>(std::string("Prefabs/UI/") + part), &canvas->GetTransform());
        made->Owner().GetRectTransform()->SetAnchoredPosition({0, y});
        RunFrames(1);
        return made;
    }
};

TEST_F(ControlsTest, ToggleGroupKeepsOneToggleOn) {
    auto* group = canvas->Owner().AddComponent<ToggleGroup>();
    std::vector<std::string> heard;
    Toggle* toggles[2];
    for (int i = 0; i < 2; ++i) {
        toggles[i] = Put<Toggle>("Toggle", static_cast<float>(i) * 200);
        toggles[i]->SetGroup(group);
        toggles[i]->Changed.Add([&heard, i](bool on) { heard.push_back(std::to_string(i) + (on ? " on" : " off")); });
    }
    Tap(0, 0);
    Tap(0, 200);
    Run(0.3);
    Tap(0, 200);
    EXPECT_THAT(heard, ElementsAre("0 on", "0 off", "1 on"));
    EXPECT_EQ(group->Chosen(), toggles[1]);
    group->allowsNone = true;
    Run(0.3);
    Tap(0, 200);
    EXPECT_EQ(group->Chosen(), nullptr);
}

TEST_F(ControlsTest, SliderFollowsPointer) {
    auto* slider = Put<Slider>("Slider", 0);
    slider->max = 10;
    slider->wholeNumbers = true;
    std::vector<float> heard;
    slider->Changed.Add([&](float value) { heard.push_back(value); });
    Press(0, 0);
    Move(4, 0);
    Move(140, 300);
    Move(900, 0);
    Release();
    EXPECT_THAT(heard, ElementsAre(5, 7, 10));
    slider->interactable = false;
    Tap(0, 0);
    EXPECT_EQ(slider->Value(), 10);
}

TEST_F(ControlsTest, InputFieldAcceptsTextUntilEditingEnds) {
    auto* field = Put<InputField>("InputField", 0);
    field->longest = 6;
    std::vector<std::string> ended;
    field->Ended.Add([&](const std::string& text) { ended.push_back(text); });
    Input::Type("lost");
    RunFrames(1);
    Tap(0, 0);
    Input::Type("Юля!");
    RunFrames(1);
    const auto key = [&](const char* name) {
        Input::KeyDown(name);
        RunFrames(1);
        Input::KeyUp(name);
        RunFrames(1);
    };
    key("Backspace");
    key("Backspace");
    EXPECT_EQ(field->Text(), "Юл");
    key("Return");
    Run(0.3);
    Tap(0, 0);
    Input::Type("12345678");
    RunFrames(1);
    EXPECT_EQ(field->Text(), "Юл1234");
    key("Escape");
    Run(0.3);
    Tap(0, 0);
    Tap(0, 300);
    EXPECT_FALSE(field->IsEditing());
    EXPECT_THAT(ended, ElementsAre("Юл", "Юл", "Юл"));
}

TEST_F(ControlsTest, DropdownOpensAndSelectsOnce) {
    auto* dropdown = Put<Dropdown>("Dropdown", 0);
    dropdown->noneText = "none";
    dropdown->SetOptions({"first", "second", "third"});
    EXPECT_EQ(dropdown->caption->text, "none");
    std::vector<int> heard;
    dropdown->Changed.Add([&](int value) { heard.push_back(value); });
    Put<Toggle>("Toggle", -150);  // covered by the open list
    Tap(0, 0);
    RunFrames(1);
    Put<Toggle>("Toggle", 300)->SetOn(true);
    Put<Slider>("Slider", 450)->SetValue(0.4f);
    Put<InputField>("InputField", 600);
    Graphics::SavePicture("build/pictures/ui_controls.png");
    Tap(0, -48 - 12 - 24 - 84 - 42);
    EXPECT_THAT(heard, ElementsAre(1));
    EXPECT_EQ(dropdown->caption->text, "second");
    Tap(0, 0);
    EXPECT_TRUE(dropdown->IsOpen());
    Tap(0, 800);
    EXPECT_FALSE(dropdown->IsOpen());
    EXPECT_THAT(heard, ElementsAre(1));
}
