#pragma once
#include "engine/ui/Pointer.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Tells when a finger begins and ends to drag the scroll view on its object.
class ScrollRectHandler final : public Component, public PointerBeginDragHandler, public PointerEndDragHandler {
public:
    Event<bool> OnDragStateChanged;

    bool IsDragging() const { return isDragging; }
    void OnPointerBeginDrag(const PointerEvent&) override { SetDragging(true); }
    void OnPointerEndDrag(const PointerEvent&) override { SetDragging(false); }

private:
    void SetDragging(bool value) {
        if (std::exchange(isDragging, value) != value) OnDragStateChanged.Raise(value);
    }
    bool isDragging = false;
    REFLECT(ScrollRectHandler, Component)
};

}  // namespace Mirovane
