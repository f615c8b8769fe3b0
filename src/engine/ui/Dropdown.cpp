/*
 * Shows the selected option in a caption and, on a click, fills a list with one button per option.
 * Each button is a copy of the template that closes the list and selects its own index; Close
 * destroys the copies. While the list is open, OnUpdate watches for presses elsewhere.
 */
#include "engine/ui/Dropdown.h"

#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Engine {

void Dropdown::OnEnable() {
    CanvasElement::OnEnable();
    Close();
    ShowValue();
}

void Dropdown::ShowValue() {
    if (caption)
        caption->text = value >= 0 && value < static_cast<int>(options.size()) ? options[static_cast<size_t>(value)] : placeholderText;
}

void Dropdown::SetValue(int newValue, bool silently) {
    // Without options both limits are -1, so that nothing is selected.
    newValue = std::clamp(newValue, None, static_cast<int>(options.size()) - 1);
    if (value == newValue) return;
    value = newValue;
    ShowValue();
    if (!silently) Changed.Raise(value);
}

void Dropdown::SetOptions(std::vector<std::string> newOptions) {
    // The open buttons hold indices into the old options.
    Close();
    options = std::move(newOptions);
    SetValue(value, true);  // there may be fewer options
    // SetValue returns early if the index stays, though its text may be new.
    ShowValue();
}

void Dropdown::Open() {
    if (IsOpen() || !list || !item) return;
    for (size_t i = 0; i < options.size(); ++i) {
        Button* button = Instantiate(item.Get(), item->GetTransform().Parent());
        button->Owner().SetActive(true);
        if (auto* label = button->GetComponentInChildren<Label>()) label->text = options[i];
        button->Click.Add(Delegate<void()>(this, [this, i] {
            Close();
            SetValue(static_cast<int>(i));
        }));
        items.emplace_back(&button->Owner());
    }
    list->SetActive(true);
}

void Dropdown::Close() {
    for (const Ref<SceneObject>& each : items) Destroy(each);
    items.clear();
    if (list) list->SetActive(false);
    if (item) item->Owner().SetActive(false);
}

void Dropdown::OnPointerClick(const PointerEvent&) {
    if (!interactable || !CanvasGroup::IsInteractable(Owner())) return;
    if (IsOpen()) Close();
    else Open();
}

void Dropdown::OnUpdate() {
    if (!IsOpen() || !Input::PointerWentDown()) return;
    const Graphic* hit = Canvas::HitTest(Input::PointerPosition());
    // A press on the dropdown itself must not close the list here, or the click that follows would
    // open it again.
    const bool isInside = hit && (hit->GetTransform().IsChildOf(&GetTransform()) || hit->GetTransform().IsChildOf(&list->GetTransform()));
    if (!isInside) Close();
}

}  // namespace Engine
