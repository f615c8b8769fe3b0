/*
 * Connects the three kinds of choice with their controls: a dropdown list, two arrows and a row of
 * toggles. ShowModel brings the control in line with the model, and user input goes back through
 * the model's SetValue. An index without a text can be held and shown, so the views have to cope
 * with one.
 */
#include "tools/menu/ChoiceWidgets.h"

namespace UaMenu::V2 {

using namespace Engine;

void ChoiceModel::SetOptions(OptionList value) {
    options = std::move(value);
    Show();
}

void ChoiceModel::TellValue() {
    // Checked before the base class is called, so neither callback hears of an index without a
    // text.
    if (Value() < 0 || Value() >= static_cast<int>(options.size())) return;
    ValueModel::TellValue();
    onOptionChange.Call(Value(), options[static_cast<size_t>(Value())]);
}

// ---- a list

void DropdownView::ShowModel(const DropdownModel& model) {
    // The list is replaced only if it differs, and before the value, which is an index into it.
    if (dropdown->options != model.Options()) dropdown->SetOptions(model.Options());
    dropdown->SetValue(model.Value(), true);
}

void DropdownView::ListenToControls() {
    dropdown->Changed.Add({this, [this](int index) { model->SetValue(index); }});
}

// ---- two arrows

void SwitchModel::SetValue(const int& newValue) {
    const int count = static_cast<int>(Options().size());
    if (count == 0) return ChoiceModel::SetValue(newValue);
    // Stepping past an end leads to the other one: with three options, -1 becomes 2 and 3 becomes
    // 0. This is no modulo, so 5 becomes 0 as well.
    ChoiceModel::SetValue(newValue < 0 ? count - 1 : newValue >= count ? 0 : newValue);
}

void SwitchView::ShowModel(const SwitchModel& model) {
    // A negative index turns into a huge unsigned number, so the one comparison below catches both
    // ends.
    const auto index = static_cast<size_t>(model.Value());
    value->text = index < model.Options().size() ? model.Options()[index] : "";
}

void SwitchView::ListenToControls() {
    leftButton->Click.Add({this, [this] { model->SetValue(model->Value() - 1); }});
    rightButton->Click.Add({this, [this] { model->SetValue(model->Value() + 1); }});
}

// ---- side by side

void RadioView::ShowModel(const RadioModel& model) {
    const auto& options = model.Options();
    for (; toggles.size() > options.size(); toggles.pop_back()) Destroy(&toggles.back()->Owner());
    // Existing toggles are reused and only new ones get a listener, so none is added twice to the
    // same toggle.
    while (toggles.size() < options.size()) {
        Toggle* toggle = Instantiate(togglePrefab.Get(), &toggleGroup->GetTransform());
        toggle->Owner().SetActive(true);
        toggle->SetGroup(toggleGroup);
        toggle->Changed.Add(this, &RadioView::Toggle_OnChanged);
        toggles.emplace_back(toggle);
    }
    for (size_t i = 0; i < options.size(); ++i) {
        toggles[i]->GetComponentInChildren<Label>(true)->text = options[i];
        toggles[i]->SetOn(static_cast<int>(i) == model.Value(), true);
    }
}

void RadioView::Toggle_OnChanged(bool isOn) {
    if (!isOn) return;  // another one is about to be on
    // The event doesn't say which toggle it came from, so the first one that is on gives the
    // index.
    for (size_t i = 0; i < toggles.size(); ++i)
        if (toggles[i]->IsOn()) return model->SetValue(static_cast<int>(i));
}

}  // namespace UaMenu::V2
