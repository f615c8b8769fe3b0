/*
 * Moves a button along with the pointer and passes clicks of its Button component on to OnClick.
 */
#include "tools/devmenu/DraggableButton.h"

#include "engine/ui/Canvas.h"

namespace DevMenu {

using namespace Engine;

void DraggableButton::OnWake() {
    image = GetComponent<Image>();
    // HideImage overwrites the colour, so ShowImage needs this copy.
    imageStartColor = image->color;
    GetComponent<Button>()->Click.Add({this, [this] { OnClick.Raise(); }});
}

void DraggableButton::OnPointerDrag(const PointerEvent& event) {
    const Camera* view = GetComponentInParent<Canvas>()->ViewCamera();
    Transform& transform = GetTransform();
    // A pointer position has no depth, so the button keeps its own.
    const float depth = view->WorldToScreen(transform.Position()).z;
    transform.SetPosition(view->ScreenToWorld(Vector3(event.position, depth)));
}

}  // namespace DevMenu
