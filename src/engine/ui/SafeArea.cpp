#include "engine/ui/SafeArea.h"

#include "engine/render/Screen.h"

namespace Engine {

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
    rect->SetAnchors(area.Min() / screen, area.Max() / screen);
    rect->SetOffsets({0, 0}, {0, 0});
}

}  // namespace Engine
