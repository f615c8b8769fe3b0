#pragma once
#include "engine/ui/Pointer.h"
#include "engine/ui/ToggleGroup.h"

namespace Engine {

/// A switch that a click turns on and off.
class Toggle : public CanvasElement, public PointerClickHandler {
public:
    bool interactable = true;
    Ref<SceneObject> onObject;   // only active while the toggle is on
    Ref<SceneObject> offObject;  // only active while it is off
    Ref<ToggleGroup> group;
    Event<bool> Changed;

    bool IsOn() const { return isOn; }
    /// Raises Changed if the value is new, unless `silently` is set.
    void SetOn(bool value, bool silently = false);
    void SetGroup(ToggleGroup* value);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;

private:
    void ShowState();
    bool isOn = false;

    REFLECT(Toggle, CanvasElement, interactable, onObject, offObject, group, isOn)
};

}  // namespace Engine
