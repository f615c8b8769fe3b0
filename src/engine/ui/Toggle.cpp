/*
 * Switches between two objects to show an on or off state, and turns off the rest of its group
 * when turned on. Clicks pass through SetOn, which raises Changed.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ToggleGroup.h"

namespace Engine {

void Toggle::OnEnable() {
    CanvasElement::OnEnable();
    SetGroup(group);
    ShowState();
}

void Toggle::ShowState() {
    if (onObject) onObject->SetActive(isOn);
    if (offObject) offObject->SetActive(!isOn);
}

void Toggle::SetGroup(ToggleGroup* value) {
    // Removing itself first prevents a duplicate entry when OnEnable registers the same group
    // again.
    if (group) std::erase_if(group->toggles, [this](const Ref<Toggle>& each) { return !each || each == this; });
    group = value;
    if (group) group->toggles.emplace_back(this);
}

void Toggle::SetOn(bool value, bool silently) {
    if (isOn == value) return;
    isOn = value;
    ShowState();
    if (isOn && group) {
        // A copy, since Changed handlers of the others may alter the group during the loop.
        const std::vector<Ref<Toggle>> others = group->toggles;
        for (const Ref<Toggle>& other : others)
            if (other && other != this) other->SetOn(false, silently);
    }
    if (!silently) Changed.Raise(isOn);
}

void Toggle::OnPointerClick(const PointerEvent&) {
    if (!interactable || !CanvasGroup::IsInteractable(Owner())) return;
    if (isOn && group && !group->allowsNone) return;
    SetOn(!isOn);
}

}  // namespace Engine
