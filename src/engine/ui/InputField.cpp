/*
 * Edits a text with the keyboard. A click starts editing, which ends it in the field that was
 * edited before. Each frame OnUpdate then collects the typed input and passes it to SetText, which
 * applies the length limit and reports changes. A press elsewhere, Return, or disabling the
 * component ends editing, and Escape also restores the text from its start.
 */
#include "engine/ui/InputField.h"

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Engine {

namespace {
Ref<InputField> editing;  // only one at a time
const Statics::Reset reset{[] { editing = nullptr; }};
}  // namespace

bool InputField::IsEditing() const { return editing == this; }

void InputField::OnEnable() {
    CanvasElement::OnEnable();
    ShowText();
}

void InputField::OnDisable() {
    CanvasElement::OnDisable();
    EndEditing();
}

void InputField::ShowText() {
    const bool hasCaret = IsEditing() && std::fmod(Time::UnscaledNow(), 1.0f) < 0.5f;
    if (label) label->text = hasCaret ? text + "|" : text;
    if (placeholder) placeholder->Owner().SetActive(text.empty() && !IsEditing());
}

void InputField::SetText(std::string value, bool silently) {
    if (maxLength > 0) {
        // Counts characters, not bytes, so that the cut can't split one.
        const std::u32string letters = DecodeUtf8(value);
        if (letters.size() > static_cast<size_t>(maxLength)) {
            value.clear();
            for (int i = 0; i < maxLength; ++i) AppendUtf8(value, letters[static_cast<size_t>(i)]);
        }
    }
    if (text == value) return;
    text = std::move(value);
    ShowText();
    if (!silently) Changed.Raise(text);
}

void InputField::OnPointerClick(const PointerEvent&) {
    if (interactable && CanvasGroup::IsInteractable(Owner())) BeginEditing();
}

void InputField::BeginEditing() {
    if (IsEditing()) return;
    // Has to come before the assignment, since EndEditing does nothing for a field that isn't
    // being edited.
    if (editing) editing->EndEditing();
    editing = this;
    originalText = text;
    ShowText();
}

void InputField::EndEditing(bool cancel) {
    if (!IsEditing()) return;
    // Cleared first, so that ShowText draws no caret and a handler that calls EndEditing again
    // returns at once.
    editing = nullptr;
    if (cancel) SetText(originalText);
    ShowText();
    Ended.Raise(text);
}

void InputField::OnUpdate() {
    if (!IsEditing()) return;
    if (Input::PointerWentDown()) {
        const Graphic* hit = Canvas::HitTest(Input::PointerPosition());
        if (!hit || !hit->GetTransform().IsChildOf(&GetTransform())) return EndEditing();
    }
    std::string newText = text;
    for (const char typed : Input::TypedText())
        if (!isInteger || (typed >= '0' && typed <= '9') || (typed == '-' && newText.empty())) newText += typed;
    if (Input::KeyWentDown("Backspace"))
        while (!newText.empty()) {
            // The two bytes of é are C3 A9: A9 has the top bits 10, so the loop goes on; C3 hasn't
            // and is the last to be removed.
            const bool isFirstByte = (newText.back() & 0xC0) != 0x80;  // of a character in UTF-8
            newText.pop_back();
            if (isFirstByte) break;
        }
    // Comes before the keys that end editing, so that Ended reports what was typed in this frame.
    SetText(std::move(newText));
    if (Input::KeyWentDown("Return") || Input::KeyWentDown("Keypad Enter")) EndEditing();
    else if (Input::KeyWentDown("Escape")) EndEditing(true);
    else ShowText();
}

}  // namespace Engine
