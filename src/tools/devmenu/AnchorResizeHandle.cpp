/*
 * Moves a panel's lower anchor to the pointer's height during a drag.
 */
#include "tools/devmenu/AnchorResizeHandle.h"

#include "engine/render/Screen.h"

namespace DevMenu {

using namespace Engine;

void AnchorResizeHandle::OnPointerDrag(const PointerEvent& event) {
    // Anchors are fractions of the height: y 270 on a screen 1080 high gives 0.25.
    const float height = event.position.y / static_cast<float>(Screen::Height());
    RectTransform->SetAnchors({RectTransform->AnchorMin().x, height}, RectTransform->AnchorMax());
}

}  // namespace DevMenu
