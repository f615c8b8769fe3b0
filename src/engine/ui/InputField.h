#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/Pointer.h"

namespace Engine {

/// A line of text to write in. A click begins, Enter or a click elsewhere ends, Escape takes it back.
class InputField : public CanvasElement, public PointerClickHandler {
public:
    bool interactable = true;
    int longest = 0;  // letters; 0 for any number
    Ref<Label> label;
    Ref<Label> placeholder;  // shown while there is nothing
    Event<const std::string&> Changed;
    Event<const std::string&> Ended;

    const std::string& Text() const { return text; }
    void SetText(std::string value, bool silently = false);

    bool IsWriting() const;
    void BeginWriting();
    void EndWriting(bool takeBack = false);

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void ShowText();

    std::string text;
    std::string before;

    REFLECT(InputField, CanvasElement, interactable, longest, label, placeholder, text)
};

}  // namespace Engine
