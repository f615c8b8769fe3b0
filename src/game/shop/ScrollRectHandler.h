#pragma once
#include "engine/ui/Pointer.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Reports the start and end of a drag on its object's scroll view.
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
