#pragma once
#include "engine/ui/Pointer.h"

namespace DevMenu {

/// Resizes a panel by dragging its lower edge.
class AnchorResizeHandle final : public Engine::CanvasElement,
                                 public Engine::PointerDownHandler,
                                 public Engine::PointerBeginDragHandler,
                                 public Engine::PointerDragHandler {
public:
    Engine::Ref<Engine::RectTransform> RectTransform;

    void OnPointerDown(const Engine::PointerEvent&) override {}  // stops the list from scrolling
    void OnPointerBeginDrag(const Engine::PointerEvent&) override {}
    void OnPointerDrag(const Engine::PointerEvent& event) override;

    REFLECT(AnchorResizeHandle, Engine::CanvasElement, RectTransform)
};

}  // namespace DevMenu
