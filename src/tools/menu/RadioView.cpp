/*
 * Keeps one toggle per option: showing the model adds or removes toggles, sets their texts and
 * switches on the chosen one, and a toggle that is switched on sends its index back to the model.
 */
#include "tools/menu/RadioView.h"

namespace UaMenu::V2 {

using namespace Engine;

void RadioModel::SetOptions(OptionList value) {
    options = std::move(value);
    Show();
}

void RadioView::ShowModel(const RadioModel& model) {
    const auto& options = model.Options();
    // Surplus toggles go from the end, so those that stay keep their indices and their single
    // Changed subscription.
    for (; toggles.size() > options.size(); toggles.pop_back()) Destroy(&toggles.back()->Owner());
    while (toggles.size() < options.size()) {
        Toggle* toggle = Instantiate(togglePrefab.Get(), &toggleGroup->GetTransform());
        toggle->Owner().SetActive(true);
        toggle->SetGroup(toggleGroup);
        toggle->Changed.Add(this, &RadioView::Toggle_OnChanged);
        toggles.emplace_back(toggle);
    }
    for (size_t i = 0; i < options.size(); ++i) toggles[i]->GetComponentInChildren<Label>(true)->text = options[i];
    // A negative value turns into a huge size_t, so one comparison rejects both -1 and an index
    // past the end.
    if (const auto index = static_cast<size_t>(model.Value()); index < toggles.size()) toggles[index]->SetOn(true, true);
}

void RadioView::Toggle_OnChanged(bool isOn) {
    if (!isOn) return;  // another one is about to be selected
    for (size_t i = 0; i < toggles.size(); ++i)
        if (toggles[i]->IsOn()) return model->SetValue(static_cast<int>(i));
}

}  // namespace UaMenu::V2
