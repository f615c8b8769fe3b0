/*
 * Turns a rectangle in pixels into anchors, which are shares of the screen.
 */
#include "engine/ui/SafeArea.h"

#include "engine/render/Screen.h"

namespace Engine {

void SafeArea::OnEnable() {
    CanvasElement::OnEnable();
    Refresh();
}

void SafeArea::Refresh() { ApplySafeArea(Screen::SafeArea()); }

void SafeArea::ApplySafeArea(const Rect& area) {
    RectTransform* rect = Owner().GetRectTransform();
    if (!rect) return;
    const Vector2 screen(Screen::Width(), Screen::Height());
    if (keepsSize) {
        // Kept from the first call, since SetAnchors overwrites them and fitting the result again
        // would move it further inwards.
        if (!anchors) anchors = Vector4(rect->AnchorMin(), rect->AnchorMax());
        // If the area goes from 100 to 900 on a screen 1000 wide, an anchor at 1 moves to 0.9.
        rect->SetAnchors((area.Min() + Vector2(anchors->x, anchors->y) * area.Size()) / screen,
                         (area.Min() + Vector2(anchors->z, anchors->w) * area.Size()) / screen);
        return;
    }
    rect->SetAnchors(area.Min() / screen, area.Max() / screen);
}

}  // namespace Engine
