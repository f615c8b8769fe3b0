/*
 * Moves the content within its parent by changing its anchored position. Drag events move it
 * directly and add up the finger's movement, from which OnLateUpdate derives a velocity. After the
 * release, the same method applies that velocity, slows it down and springs back from beyond an
 * end. The extents are calculated anew for each query, so changes of layout count at once.
 */
#include "engine/ui/ScrollView.h"

#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"

namespace Engine {

namespace {

constexpr float WheelStep = 120;
constexpr float MinSpeed = 1;  // units per second; anything slower stops

/// Viewport and content in the viewport's local space.
struct Extents {
    Vector2 low, high;
    Vector2 contentLow, contentHigh;
};

// Null without content or if its parent isn't a rectangle; callers then treat the range and the
// overscroll as 0.
std::optional<Extents> ExtentsOf(const RectTransform* content) {
    const auto* viewport = content ? dynamic_cast<const RectTransform*>(content->Parent()) : nullptr;
    if (!viewport) return std::nullopt;
    const Vector2 position(content->LocalPosition()), scale(content->LocalScale());
    return Extents{viewport->Rect().Min(), viewport->Rect().Max(), position + content->Rect().Min() * scale,
                   position + content->Rect().Max() * scale};
}

}  // namespace

// Content 1000 high in a viewport 400 high can move by 600.
Vector2 ScrollView::ScrollRange() const {
    const auto extents = ExtentsOf(content);
    return extents ? glm::max(extents->contentHigh - extents->contentLow - (extents->high - extents->low), Vector2(0)) : Vector2(0);
}

// Positive if there is a gap at the left or lower end, negative for one at the right or upper end.
// Moving the content by the negated value closes the gap.
Vector2 ScrollView::Overscroll() const {
    const auto extents = ExtentsOf(content);
    if (!extents) return {0, 0};
    Vector2 overscroll(0);
    for (int axis = 0; axis < 2; ++axis) {
        // Content that fits is aligned to the left and the top.
        const float low = extents->contentLow[axis] - extents->low[axis], high = extents->contentHigh[axis] - extents->high[axis];
        const bool fits = ScrollRange()[axis] <= 0;
        if (fits) overscroll[axis] = axis == 0 ? low : high;
        else overscroll[axis] = low > 0 ? low : std::min(high, 0.0f);
    }
    return overscroll;
}

Vector2 ScrollView::ScrollPosition() const {
    const auto extents = ExtentsOf(content);
    const Vector2 range = ScrollRange();
    Vector2 position(0);
    // A range above 0 implies that there are extents. If it is 600 and the content begins 150
    // below the viewport, the position is 0.25.
    for (int axis = 0; axis < 2; ++axis)
        if (range[axis] > 0) position[axis] = (extents->low[axis] - extents->contentLow[axis]) / range[axis];
    return position;
}

void ScrollView::SetPosition(int axis, float value) {
    StopMovement();
    Vector2 movement(0);
    // The content moves against the scroll position: from 0.25 to 1 with a range of 600, it goes
    // down by 450.
    if (const float range = ScrollRange()[axis]; range > 0) movement[axis] = (ScrollPosition()[axis] - value) * range;
    else movement[axis] = -Overscroll()[axis];  // content that fits can't be scrolled
    MoveBy(movement);
}

void ScrollView::MoveBy(const Vector2& movement) {
    if (content && movement != Vector2(0)) content->SetAnchoredPosition(content->AnchoredPosition() + movement);
}

void ScrollView::OnPointerBeginDrag(const PointerEvent&) {
    isDragging = true;
    StopMovement();
}

void ScrollView::OnPointerDrag(const PointerEvent& event) {
    // If the view was disabled during a drag, the rest of that drag is ignored.
    if (!isDragging || !content || !content->Parent()) return;
    const Transform& viewport = *content->Parent();
    const auto from = event.ToLocal(event.position - event.delta, viewport), to = event.ToLocal(event.position, viewport);
    if (!from || !to) return;
    Vector2 movement = *to - *from;
    if (!horizontal) movement.x = 0;
    if (!vertical) movement.y = 0;
    // Added before the resistance, so that the velocity is that of the finger.
    dragged += movement;
    // Beyond an end, there is increasing resistance.
    const Vector2 overscroll = Overscroll();
    // Slows movement outwards but not back: 200 beyond an end, a quarter of it remains.
    for (int axis = 0; axis < 2; ++axis)
        if (overscroll[axis] * movement[axis] > 0) movement[axis] /= 2 + std::abs(overscroll[axis]) / 100;
    MoveBy(movement);
}

void ScrollView::OnPointerEndDrag(const PointerEvent&) { isDragging = false; }

void ScrollView::OnDisable() {
    CanvasElement::OnDisable();
    // Pointer events skip components that aren't running, so the end of the drag might not arrive.
    isDragging = false;
    StopMovement();
}

void ScrollView::OnLateUpdate() {
    const float delta = Time::UnscaledDelta();
    if (Input::Scroll() != 0 && vertical) {
        const Graphic* hit = Canvas::HitTest(Input::PointerPosition());
        // Limits the wheel to what is left: at 0.25 of 600, the content can go down by 450 or up
        // by 150.
        const float at = Clamp01(VerticalPosition());
        if (hit && hit->GetComponentInParent<ScrollView>() == this)
            MoveBy({0, std::clamp(-Input::Scroll() * WheelStep, -ScrollRange().y * (1 - at), ScrollRange().y * at)});
    }
    if (isDragging) {
        // Blended over several frames, so that a single uneven one doesn't determine the speed at
        // the release.
        velocity = Lerp(velocity, dragged / delta, std::min(delta * 20, 1.0f));
        dragged = {0, 0};
    } else {
        const Vector2 overscroll = Overscroll();
        Vector2 movement = velocity * delta;
        // A power of the frame time makes the slowdown independent of the frame rate.
        velocity *= std::pow(inertia, delta);
        for (int axis = 0; axis < 2; ++axis) {
            if (!(axis == 0 ? horizontal : vertical)) movement[axis] = 0;
            else if (overscroll[axis] != 0) {
                velocity[axis] *= std::pow(0.001f, delta * 4);
                // The last half unit is closed at once, since the exponential approach would never
                // quite end.
                movement[axis] -=
                    std::abs(overscroll[axis]) < 0.5f ? overscroll[axis] : overscroll[axis] * (1 - std::exp2(-delta / springTime));
            }
            if (std::abs(velocity[axis]) < MinSpeed) velocity[axis] = 0;
        }
        MoveBy(movement);
    }
    // Content that fits can move, too, although the scroll position stays 0.
    const auto state = [this] { return Vector4(ScrollPosition(), content ? Vector2(content->LocalPosition()) : Vector2(0)); };
    if (state() != reported) {
        Moved.Raise(ScrollPosition());
        reported = state();  // handlers may have moved it again
    }
}

}  // namespace Engine
