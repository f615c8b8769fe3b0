/*
 * Operates the control prefabs as a player would, with taps, drags and typed keys, and records the
 * events they send. Pointer positions use the same coordinates as AddControl, so a control added
 * at a height of 200 is tapped at (0, 200). Input takes effect in frames, which is why typing and
 * key presses are followed by RunFrames before anything is checked.
 */
#include "engine/render/Graphics.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/ToggleGroup.h"
#include "engine/ui/UiTest.h"

using namespace Engine;
using testing::ElementsAre;

class ControlsTest : public UiTest {
protected:
    // Loads the prefab by name and puts it on the canvas. The frame at the end lays it out, so it
    // can be tapped right away.
    template <class T>
    T* AddControl(const char* name, float y) {
        T* control = Instantiate(Resources::Load<T>(std::string("Prefabs/UI/") + name), &canvas->GetTransform());
        control->Owner().GetRectTransform()->SetAnchoredPosition({0, y});
        RunFrames(1);
        return control;
    }
};

TEST_F(ControlsTest, ToggleGroupKeepsOneToggleOn) {
    auto* group = canvas->Owner().AddComponent<ToggleGroup>();
    std::vector<std::string> changes;
    Toggle* toggles[2];
    for (int i = 0; i < 2; ++i) {
        toggles[i] = AddControl<Toggle>("Toggle", static_cast<float>(i) * 200);
        toggles[i]->SetGroup(group);
        toggles[i]->Changed.Add([&changes, i](bool on) { changes.push_back(std::to_string(i) + (on ? " on" : " off")); });
    }
    Tap(0, 0);
    Tap(0, 200);
    Run(0.3);
    // This toggle is on already. While the group doesn't allow none, tapping it changes nothing
    // and sends no event.
    Tap(0, 200);
    // The old toggle goes off before the new one reports on, so listeners never see two at once.
    EXPECT_THAT(changes, ElementsAre("0 on", "0 off", "1 on"));
    EXPECT_EQ(group->Selected(), toggles[1]);
    group->allowsNone = true;
    Run(0.3);
    Tap(0, 200);
    EXPECT_EQ(group->Selected(), nullptr);
}

TEST_F(ControlsTest, SliderFollowsPointer) {
    auto* slider = AddControl<Slider>("Slider", 0);
    slider->max = 10;
    slider->wholeNumbers = true;
    std::vector<float> changes;
    slider->Changed.Add([&](float value) { changes.push_back(value); });
    Press(0, 0);
    Move(4, 0);
    Move(140, 300);
    Move(900, 0);
    Release();
    // The press in the middle gives 5. Moving by 4 still rounds to 5 and sends nothing, 140 gives
    // 7 although the pointer has left the slider vertically, and 900 is limited to the maximum.
    EXPECT_THAT(changes, ElementsAre(5, 7, 10));
    slider->interactable = false;
    Tap(0, 0);
    EXPECT_EQ(slider->Value(), 10);
}

TEST_F(ControlsTest, SliderCanBeDraggedInList) {
    auto* list = canvas->Owner().AddComponent<ScrollView>();
    auto* slider = AddControl<Slider>("Slider", 0);
    slider->min = 10;
    slider->max = 20;
    EXPECT_EQ(slider->Value(), 10);
    Press(0, 0);
    Move(100, 0);
    Move(900, 50);
    // The slider keeps the drag, although it lies inside a list that could scroll.
    EXPECT_FALSE(list->IsDragging());
    EXPECT_EQ(slider->Value(), 20);
    slider->max = 50;
    slider->SetValue(20);
    // A new range moves the knob even if the value stays: (20 - 10) / (50 - 10) = 0.25.
    EXPECT_EQ(slider->knob->AnchorMin().x, 0.25f);
}

TEST_F(ControlsTest, InputFieldAcceptsTextUntilEditingEnds) {
    auto* field = AddControl<InputField>("InputField", 0);
    field->maxLength = 6;
    std::vector<std::string> ended;
    field->Ended.Add([&](const std::string& text) { ended.push_back(text); });
    // Nothing is being edited yet, so this text must not turn up in the field later.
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
    // Removes whole characters, not bytes: "я" takes two bytes in UTF-8.
    key("Backspace");
    key("Backspace");
    EXPECT_EQ(field->Text(), "Юл");
    key("Return");
    Run(0.3);
    Tap(0, 0);
    Input::Type("12345678");
    RunFrames(1);
    // The limit of 6 counts characters. The two Cyrillic letters and four digits are 8 bytes.
    EXPECT_EQ(field->Text(), "Юл1234");
    // Drops what was typed since the tap and still reports the end of editing, with the old text.
    key("Escape");
    Run(0.3);
    Tap(0, 0);
    Tap(0, 300);
    EXPECT_FALSE(field->IsEditing());
    EXPECT_THAT(ended, ElementsAre("Юл", "Юл", "Юл"));
}

TEST_F(ControlsTest, LongTextFitsIntoInputField) {
    Label* label = AddControl<InputField>("InputField", 0)->label;
    for (int i = 0; i < 10; ++i) label->text += "ten letters ";
    // Checks the worst case: 120 characters at the smallest size the label may shrink to.
    label->style.size = label->minSize;
    const Vector2 area = label->GetComponent<RectTransform>()->Size(), size = label->PreferredSize(area.x);
    EXPECT_TRUE(size.x <= area.x && size.y <= area.y) << size.x << " x " << size.y;
}

TEST_F(ControlsTest, DropdownOpensAndSelectsOnce) {
    auto* dropdown = AddControl<Dropdown>("Dropdown", 0);
    dropdown->placeholderText = "none";
    dropdown->SetOptions({"first", "second", "third"});
    EXPECT_EQ(dropdown->caption->text, "none");
    std::vector<int> changes;
    dropdown->Changed.Add([&](int value) { changes.push_back(value); });
    AddControl<Toggle>("Toggle", -150);  // covered by the open list
    Tap(0, 0);
    RunFrames(1);
    AddControl<Toggle>("Toggle", 300)->SetOn(true);
    AddControl<Slider>("Slider", 450)->SetValue(0.4f);
    AddControl<InputField>("InputField", 600);
    Graphics::SavePicture("build/pictures/ui_controls.png");
    // Adds up to -210, which is on the second option of the open list.
    Tap(0, -48 - 12 - 24 - 84 - 42);
    EXPECT_THAT(changes, ElementsAre(1));
    EXPECT_EQ(dropdown->caption->text, "second");
    Tap(0, 0);
    EXPECT_TRUE(dropdown->IsOpen());
    Tap(0, 800);
    EXPECT_FALSE(dropdown->IsOpen());
    // Tapping elsewhere closes the list without choosing, so no second event is sent.
    EXPECT_THAT(changes, ElementsAre(1));
}
