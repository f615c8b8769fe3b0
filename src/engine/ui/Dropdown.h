#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Engine {

/// Selects one of several options from a list that opens on a click.
class Dropdown : public CanvasElement, public PointerClickHandler {
public:
    static constexpr int None = -1;

    bool interactable = true;
    std::vector<std::string> options;
    std::string placeholderText;  // shown if nothing is selected
    Ref<Label> caption;           // shows the selected option
    Ref<SceneObject> list;        // activated while open
    Ref<Button> item;             // inactive child of the list, copied for each option; its first label shows the text
    Event<int> Changed;

    int Value() const { return value; }
    /// None clears the selection. Raises Changed if the value is new, unless `silently` is set.
    void SetValue(int value, bool silently = false);
    void SetOptions(std::vector<std::string> value);

    bool IsOpen() const { return list && list->IsActive(); }
    void Open();
    void Close();

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;

private:
    void ShowValue();
    int value = None;
    std::vector<Ref<SceneObject>> items;

    REFLECT(Dropdown, CanvasElement, interactable, options, placeholderText, caption, list, item, value)
};

}  // namespace Engine
