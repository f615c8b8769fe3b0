#pragma once
#include "engine/ui/Pointer.h"

namespace Engine {

/// Scrolls its content with the finger, with inertia and a spring at the ends. The content is a rectangle below
/// it, usually inside a RectMask; the content's parent is the viewport.
class ScrollView : public CanvasElement,
                   public PointerDownHandler,
                   public PointerBeginDragHandler,
                   public PointerDragHandler,
                   public PointerEndDragHandler {
public:
    Ref<RectTransform> content;
    bool horizontal = false;
    bool vertical = true;
    float inertia = 0.135f;    // fraction of the speed left after a second
    float springTime = 0.12f;  // seconds until it has sprung half the way back from beyond its end

    /// From 0, at the left and lower end, to 1; outside this range while dragged beyond an end. 0 if everything
    /// fits. Setting it stops the movement. New entries only count after the next layout: to keep a growing list at its
    /// end, set it whenever the content is Resized.
    Vector2 ScrollPosition() const;
    float HorizontalPosition() const { return ScrollPosition().x; }
    void SetHorizontalPosition(float value) { SetPosition(0, value); }
    float VerticalPosition() const { return ScrollPosition().y; }
    void SetVerticalPosition(float value) { SetPosition(1, value); }

    /// In canvas units per second.
    const Vector2& Velocity() const { return velocity; }
    void StopMovement() { velocity = {0, 0}; }
    bool IsDragging() const { return isDragging; }

    /// Raised with the new position whenever the content has moved.
    Event<const Vector2&> Moved;

    void OnPointerDown(const PointerEvent&) override { StopMovement(); }
    void OnPointerBeginDrag(const PointerEvent& event) override;
    void OnPointerDrag(const PointerEvent& event) override;
    void OnPointerEndDrag(const PointerEvent& event) override;

protected:
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    Vector2 ScrollRange() const;  // how far the content can move
    Vector2 Overscroll() const;   // how far it is beyond an end
    void SetPosition(int axis, float value);
    void MoveBy(const Vector2& movement);

    bool isDragging = false;
    Vector2 velocity{0, 0};
    Vector2 dragged{0, 0};         // in this frame
    Vector4 reported{0, 0, 0, 0};  // scroll position and the content's own when Moved was last raised

    REFLECT(ScrollView, CanvasElement, content, horizontal, vertical, inertia, springTime)
};

}  // namespace Engine
