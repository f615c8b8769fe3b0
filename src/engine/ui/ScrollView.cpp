#include "engine/ui/ScrollView.h"

#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"

namespace Engine {

namespace {

constexpr float WheelStep = 120;
constexpr float Still = 1;  // units per second

struct Window {
    Vector2 low, high;                // of the viewport, relative to its pivot
    Vector2 contentLow, contentHigh;  // in the same units
};

std::optional<Window> WindowOf(const RectTransform* content) {
    const auto* frame = content ? dynamic_cast<const RectTransform*>(content->Parent()) : nullptr;
    if (!frame) return std::nullopt;
    const Vector2 place(content->LocalPosition()), scale(content->LocalScale());
    return Window{frame->Rect().Min(), frame->Rect().Max(), place + content->Rect().Min() * scale, place + content->Rect().Max() * scale};
}

}  // namespace

Vector2 ScrollView::Room() const {
    const auto window = WindowOf(content);
    return window ? glm::max(window->contentHigh - window->contentLow - (window->high - window->low), Vector2(0)) : Vector2(0);
}

Vector2 ScrollView::Beyond() const {
    const auto window = WindowOf(content);
    if (!window) return {0, 0};
    Vector2 beyond(0);
    for (int axis = 0; axis < 2; ++axis) {
        // Content that fits is aligned to the left and the top.
        const float low = window->contentLow[axis] - window->low[axis], high = window->contentHigh[axis] - window->high[axis];
        const bool fits = Room()[axis] <= 0;
        if (fits) beyond[axis] = axis == 0 ? low : high;
        else beyond[axis] = low > 0 ? low : std::min(high, 0.0f);
    }
    return beyond;
}

Vector2 ScrollView::ScrollPosition() const {
    const auto window = WindowOf(content);
    const Vector2 room = Room();
    Vector2 position(0);
    for (int axis = 0; axis < 2; ++axis)
        if (room[axis] > 0) position[axis] = (window->low[axis] - window->contentLow[axis]) / room[axis];
    return position;
}

void ScrollView::SetPosition(int axis, float value) {
    StopMovement();
    Vector2 way(0);
    if (const float room = Room()[axis]; room > 0) way[axis] = (ScrollPosition()[axis] - value) * room;
    else way[axis] = -Beyond()[axis];  // content that fits can't be scrolled
    MoveBy(way);
}

void ScrollView::MoveBy(const Vector2& way) {
    if (content && way != Vector2(0)) content->SetAnchoredPosition(content->AnchoredPosition() + way);
}

void ScrollView::OnPointerBeginDrag(const PointerEvent&) {
    isDragging = true;
    StopMovement();
}

void ScrollView::OnPointerDrag(const PointerEvent& event) {
    const auto* canvas = GetComponentInParent<Canvas>();
    if (!isDragging || !canvas) return;
    Vector2 way = event.delta / canvas->Root().PixelsPerUnit();
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    dragged += way;
    // Beyond an end, it follows the finger more and more slowly.
    const Vector2 beyond = Beyond();
    for (int axis = 0; axis < 2; ++axis)
        if (beyond[axis] * way[axis] > 0) way[axis] /= 2 + std::abs(beyond[axis]) / 100;
    MoveBy(way);
}

void ScrollView::OnPointerEndDrag(const PointerEvent&) { isDragging = false; }

void ScrollView::OnDisable() {
    CanvasElement::OnDisable();
    isDragging = false;
    StopMovement();
}

void ScrollView::OnLateUpdate() {
    const float delta = Time::UnscaledDelta();
    if (Input::Scroll() != 0 && vertical) {
        const Graphic* hit = Canvas::Hit(Input::PointerPosition());
        const float at = Clamp01(VerticalPosition());
        if (hit && hit->GetComponentInParent<ScrollView>() == this)
            MoveBy({0, std::clamp(-Input::Scroll() * WheelStep, -Room().y * (1 - at), Room().y * at)});
    }
    if (isDragging) {
        velocity = Lerp(velocity, dragged / delta, std::min(delta * 20, 1.0f));
        dragged = {0, 0};
    } else {
        const Vector2 beyond = Beyond();
        Vector2 way = velocity * delta;
        velocity *= std::pow(slowing, delta);
        for (int axis = 0; axis < 2; ++axis) {
            if (!(axis == 0 ? horizontal : vertical)) way[axis] = 0;
            else if (beyond[axis] != 0) {
                velocity[axis] *= std::pow(0.001f, delta * 4);
                way[axis] -= std::abs(beyond[axis]) < 0.5f ? beyond[axis] : beyond[axis] * (1 - std::exp2(-delta / springTime));
            }
            if (std::abs(velocity[axis]) < Still) velocity[axis] = 0;
        }
        MoveBy(way);
    }
    if (const Vector2 now = ScrollPosition(); now != seen) {
        Moved.Raise(now);
        seen = ScrollPosition();  // a listener may have moved it back
    }
}

}  // namespace Engine
