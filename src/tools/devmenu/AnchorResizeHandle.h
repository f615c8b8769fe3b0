#pragma once
#include "engine/ui/Pointer.h"

namespace DevMenu {

/// Pulls the lower edge of a panel to the finger.
class AnchorResizeHandle final : public Engine::CanvasElement,
                                 public Engine::PointerDownHandler,
                                 public Engine::PointerBeginDragHandler,
                                 public Engine::PointerDragHandler {
public:
    Engine::Ref<Engine::RectTransform> RectTransform;

    void OnPointerDown(const Engine::PointerEvent&) override {}  // and not the list, which would be pulled then
    void OnPointerBeginDrag(const Engine::PointerEvent&) override {}
    void OnPointerDrag(const Engine::PointerEvent& event) override;

    REFLECT(AnchorResizeHandle, Engine::CanvasElement, RectTransform)
};

}  // namespace DevMenu
