#pragma once
#include "engine/ui/Pointer.h"

namespace Engine {

/// Moves its content under the finger, lets it glide on, and springs back at the ends. The content is a
/// rectangle below it, usually inside a RectMask; what it lies in is the window one looks through.
class ScrollView : public CanvasElement,
                   public PointerDownHandler,
                   public PointerBeginDragHandler,
                   public PointerDragHandler,
                   public PointerEndDragHandler {
public:
    Ref<RectTransform> content;
    bool horizontal = false;
    bool vertical = true;
    float slowing = 0.135f;    // how much of its speed is left after a second
    float springTime = 0.12f;  // for half of the way back from beyond an end

    /// Where one looks, for each direction: 0 at the left and lower end, 1 at the other; beyond them while
    /// it springs. 0 when everything fits in. Setting it ends its glide.
    Vector2 ScrollPosition() const;
    float HorizontalPosition() const { return ScrollPosition().x; }
    void SetHorizontalPosition(float value) { SetPosition(0, value); }
    float VerticalPosition() const { return ScrollPosition().y; }
    void SetVerticalPosition(float value) { SetPosition(1, value); }

    /// Units of the canvas in a second.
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
    Vector2 Room() const;    // how far the content can go
    Vector2 Beyond() const;  // how far it is beyond its ends
    void SetPosition(int axis, float value);
    void MoveBy(const Vector2& way);

    bool isDragging = false;
    Vector2 velocity{0, 0};
    Vector2 dragged{0, 0};  // in this frame
    Vector2 seen{0, 0};     // position last reported

    REFLECT(ScrollView, CanvasElement, content, horizontal, vertical, slowing, springTime)
};

}  // namespace Engine
