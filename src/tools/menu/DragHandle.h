#pragma once
#include "engine/ui/Pointer.h"

namespace UaMenu::V2 {

/// Reports finger movement after a press, during which the surrounding list doesn't scroll.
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
    void OnPointerClick(const Engine::PointerEvent&) override {}  // keeps the click from objects behind it

    REFLECT(DragHandle, Engine::CanvasElement)
};

}  // namespace UaMenu::V2
