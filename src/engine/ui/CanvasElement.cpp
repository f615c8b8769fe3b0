/*
 * Tells whether input may reach an object, judging by the groups on it and its ancestors, and
 * keeps a rectangle's anchors on the screen's safe area, when enabled and after each resize.
 */
#include "engine/ui/CanvasElement.h"

#include "engine/render/Screen.h"

namespace Engine {

bool CanvasGroup::IsInteractable(const SceneObject& object) {
    for (const Transform* at = &object.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->Owner().GetComponent<CanvasGroup>();
        if (!group || !group->IsRunning()) continue;
        if (!group->interactable) return false;
        if (group->ignoresParents) break;
    }
    return true;
}

void SafeArea::OnEnable() {
    CanvasElement::OnEnable();
    Listen(Screen::Resized(), &SafeArea::Apply);
    Apply();
}

void SafeArea::Apply() {
    RectTransform* rect = Owner().GetRectTransform();
    if (!rect) return;
    const Rect area = Screen::SafeArea();
    const Vector2 screen(Screen::Width(), Screen::Height());
    // Turns pixels into fractions of the screen: 100 of 2000 pixels becomes 0.05.
    rect->SetAnchors(area.Min() / screen, area.Max() / screen);
    rect->SetOffsets({0, 0}, {0, 0});
}

}  // namespace Engine
