#pragma once
#include "engine/ui/Pointer.h"
#include "engine/ui/ToggleGroup.h"

namespace Engine {

/// A switch that a click turns on and off.
class Toggle : public CanvasElement, public PointerClickHandler {
public:
    bool interactable = true;
    Ref<SceneObject> onLook;   // active while it is on
    Ref<SceneObject> offLook;  // active while it is off
    Ref<ToggleGroup> group;
    Event<bool> Changed;

    bool IsOn() const { return isOn; }
    /// Notifies listeners of a change unless `silently` is set.
    void SetOn(bool value, bool silently = false);
    void SetGroup(ToggleGroup* value);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;

private:
    void ShowLook();
    bool isOn = false;

    REFLECT(Toggle, CanvasElement, interactable, onLook, offLook, group, isOn)
};

}  // namespace Engine
