#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace Engine {

/// A single line of editable text. Starts with a click; Enter or a click elsewhere confirms, Escape cancels.
class InputField : public CanvasElement, public PointerClickHandler {
public:
    bool interactable = true;
    int maxLength = 0;       // in characters; 0: unlimited
    bool isInteger = false;  // ignores typed letters
    Ref<Label> label;
    Ref<Label> placeholder;             // shown while empty
    Event<const std::string&> Changed;  // with each character
    Event<const std::string&> Ended;    // editing was confirmed or cancelled

    const std::string& Text() const { return text; }
    void SetText(std::string value, bool silently = false);

    bool IsEditing() const;
    void BeginEditing();
    void EndEditing(bool cancel = false);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void ShowText();

    std::string text;
    std::string originalText;

    REFLECT(InputField, CanvasElement, interactable, maxLength, isInteger, label, placeholder, text)
};

}  // namespace Engine
