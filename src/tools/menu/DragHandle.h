#pragma once
#include "engine/ui/Pointer.h"

namespace UaMenu::V2 {

/// Reports finger movement from the press on. The surrounding list doesn't scroll meanwhile.
class DragHandle final : public Engine::CanvasElement,
                         public Engine::PointerDownHandler,
                         public Engine::PointerBeginDragHandler,
                         public Engine::PointerDragHandler,
                         public Engine::PointerClickHandler {
public:
    Engine::Event<const Engine::PointerEvent&> Pressed, Dragged;

    void OnPointerDown(const Engine::PointerEvent& event) override { Pressed.Raise(event); }
    void OnPointerBeginDrag(const Engine::PointerEvent&) override {}
    void OnPointerDrag(const Engine::PointerEvent& event) override { Dragged.Raise(event); }
    void OnPointerClick(const Engine::PointerEvent&) override {}  // keeps the click from whatever is behind

    REFLECT(DragHandle, Engine::CanvasElement)
};

}  // namespace UaMenu::V2
