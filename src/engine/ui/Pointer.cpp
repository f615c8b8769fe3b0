#include "engine/ui/Pointer.h"

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventTrigger.h"

namespace Engine {

namespace {

constexpr float TouchSlopShare = 0.02f;  // fraction of the window's width
constexpr float DoubleClickTime = 0.3f;
constexpr float RapidTappingTime = 0.6f;  // after this time, even players who keep tapping have seen what appeared
constexpr float ReactionTime = 0.45f;     // until players notice that something has appeared under their finger
constexpr float ReadableShare = 0.8f;     // of the full size and opacity
constexpr float MinGrowth = 1.05f;        // during a press, of elements that are still appearing

struct Press {
    bool isDown = false;
    bool isWaiting = false;      // not dispatched yet, since it may not be meant for what has just appeared there
    bool isSecond = false;       // second click of a double click
    bool isInside = false;       // the finger is still over the pressed object
    Ref<SceneObject> target;     // the topmost object hit
    Ref<SceneObject> owner;      // handles the press
    Ref<SceneObject> clickable;  // gets the click; null if the press doesn't count as one
    Ref<SceneObject> dragged;    // handles the drag
    float visibility = 1;        // of `clickable`, at the start
    bool hasMoved = false;       // farther than by an unsteady finger
    Vector2 start{0, 0}, last{0, 0};
};
Press press;

struct LastClick {
    float time = -1;
    Vector2 position{0, 0};
    Ref<SceneObject> target;
} lastClick;
float rapidTappingUntil = -1;  // set after a tap on something that wasn't readable yet

const Statics::Reset reset{[] {
    press = {};
    lastClick = {};
    rapidTappingUntil = -1;
}};

float TouchSlop() { return TouchSlopShare * static_cast<float>(Screen::Width()); }

bool IsSecondOfDoubleClick(const Graphic& hit, const Vector2& position, float time = DoubleClickTime) {
    return !hit.GetComponentInParent<Canvas>()->Root().countsEveryClick && lastClick.time >= 0 &&
           Time::UnscaledNow() - lastClick.time < time && glm::distance(position, lastClick.position) <= TouchSlop();
}

/// True if the last click, just before, has brought up something else at this position.
bool HasJustAppeared(const Graphic& hit, const Vector2& position) {
    const bool isSame = lastClick.target && hit.GetTransform().IsChildOf(&lastClick.target->GetTransform());
    return !isSame && IsSecondOfDoubleClick(hit, position, ReactionTime);
}

/// The smaller of its scale and opacity.
float VisibilityOf(const SceneObject& object) {
    const auto* canvas = object.GetTransform().GetComponentInParent<Canvas>();
    if (!canvas) return 1;  // it is above a canvas and handles events of everything on it
    const Vector3 size = glm::abs(object.GetTransform().WorldScale() / canvas->Root().GetTransform().WorldScale());
    return std::min({size.x, size.y, CanvasGroup::AlphaOf(object)});
}

/// True if the pressed object is invisible or still fading or scaling in, since players never press that
/// intentionally. Others may be small or transparent for good.
bool IsAppearing(const SceneObject& object) {
    return press.visibility < ReadableShare && VisibilityOf(object) >= press.visibility * MinGrowth;
}

template <class Handler>
void CallOn(Component& component, PointerEventKind kind, const PointerEvent* event, void (Handler::*method)(const PointerEvent&),
            bool& handled) {
    if (auto* trigger = dynamic_cast<EventTrigger*>(&component)) {
        if (!trigger->Handles(kind)) return;
        handled = true;
        if (event) trigger->Call(*event);
    } else if (auto* handler = dynamic_cast<Handler*>(&component)) {
        handled = true;
        if (event) Guarded("pointer event", &component, [&] { (handler->*method)(*event); });
    }
}

/// Returns true if the object has a handler. With a null event, handlers aren't called.
bool Deliver(SceneObject& object, PointerEventKind kind, const PointerEvent* event) {
    bool handled = false;
    // Handlers may add and destroy components, including their own; memory is kept until the end of the frame.
    for (size_t i = 0; i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        if (!component.IsAlive() || !component.IsRunning()) continue;
        switch (kind) {
            case PointerEventKind::Down:
                CallOn(component, kind, event, &PointerDownHandler::OnPointerDown, handled);
                break;
            case PointerEventKind::Up:
                CallOn(component, kind, event, &PointerUpHandler::OnPointerUp, handled);
                break;
            case PointerEventKind::Exit:
                CallOn(component, kind, event, &PointerExitHandler::OnPointerExit, handled);
                break;
            case PointerEventKind::Click:
                CallOn(component, kind, event, &PointerClickHandler::OnPointerClick, handled);
                break;
            case PointerEventKind::Drag:
                CallOn(component, kind, event, &PointerDragHandler::OnPointerDrag, handled);
                break;
            case PointerEventKind::BeginDrag:
                CallOn(component, kind, event, &PointerBeginDragHandler::OnPointerBeginDrag, handled);
                break;
            case PointerEventKind::EndDrag:
                CallOn(component, kind, event, &PointerEndDragHandler::OnPointerEndDrag, handled);
                break;
        }
    }
    return handled;
}

SceneObject* FindHandler(SceneObject* from, PointerEventKind kind) {
    for (Transform* at = from ? &from->GetTransform() : nullptr; at; at = at->Parent())
        if (Deliver(at->Owner(), kind, nullptr)) return &at->Owner();
    return nullptr;
}

void Send(SceneObject* from, PointerEventKind kind, const Vector2& position) {
    SceneObject* object = FindHandler(from, kind);
    if (!object) return;
    const PointerEvent event{kind, position, press.start, position - press.last, press.target};
    Deliver(*object, kind, &event);
}

/// Once the pointer has clearly moved, the nearest handler of BeginDrag gets the drag. Until then, or if there
/// is none, the nearest handler of Drag gets every movement, provided that it doesn't handle BeginDrag, too.
void Drag(SceneObject* pressed, const Vector2& position) {
    SceneObject* from = press.target ? press.target.Get() : pressed;  // a card may be draggable although its list handles the press
    if (!press.hasMoved && glm::distance(position, press.start) > TouchSlop()) {
        press.hasMoved = true;
        press.dragged = FindHandler(from, PointerEventKind::BeginDrag);
        if (press.dragged) {
            press.clickable = nullptr;
            if (press.isInside && press.dragged != pressed) Send(pressed, PointerEventKind::Exit, position);
            press.isInside = false;
            Send(press.dragged, PointerEventKind::BeginDrag, position);
        }
    }
    if (press.dragged) return Send(press.dragged, PointerEventKind::Drag, position);
    SceneObject* handler = FindHandler(from, PointerEventKind::Drag);
    if (handler && !Deliver(*handler, PointerEventKind::BeginDrag, nullptr)) Send(handler, PointerEventKind::Drag, position);
}

bool IsOver(const SceneObject* object, const Vector2& position) {
    const Graphic* hit = Canvas::HitTest(position);
    return object && hit && hit->GetTransform().IsChildOf(&object->GetTransform());
}

/// Determines what the finger presses. If that has only just appeared, the press has to wait; called again in
/// the next frame.
void Begin(const Vector2& position) {
    Graphic* hit = Canvas::HitTest(position);
    press.start = press.last = position;
    press.target = hit ? &hit->Owner() : nullptr;
    press.isWaiting = hit && HasJustAppeared(*hit, position);
    press.isSecond = press.isSecond || press.isWaiting || (hit && IsSecondOfDoubleClick(*hit, position));
    if (!hit || press.isWaiting) return;

    press.owner = FindHandler(press.target, PointerEventKind::Down);
    press.clickable = FindHandler(press.target, PointerEventKind::Click);
    if (press.clickable) press.visibility = VisibilityOf(*press.clickable);
    if (press.isSecond) {
        // Players who keep tapping rapidly haven't read what appeared either: each tap then counts as part of a
        // double click.
        if (const float now = Time::UnscaledNow(); now < rapidTappingUntil) lastClick = {now, position, press.clickable};
        press.clickable = nullptr;
    }
    Send(press.target, PointerEventKind::Down, position);
}

void End(SceneObject* pressed, const Vector2& position) {
    press.isDown = false;
    if (press.dragged) Send(press.dragged, PointerEventKind::EndDrag, position);
    const bool isCancelled = Input::WasReset() || Input::FirstTouchPhase() != Input::TouchPhase::Ended;
    SceneObject* clicked = press.clickable;
    if (clicked && IsAppearing(*clicked)) {
        lastClick = {Time::UnscaledNow(), position, clicked};
        rapidTappingUntil = lastClick.time + RapidTappingTime;
        clicked = nullptr;
    }
    const bool isClick = !isCancelled && clicked && IsOver(clicked, position) &&
                         FindHandler(&Canvas::HitTest(position)->Owner(), PointerEventKind::Click) == clicked;
    if (pressed) Send(pressed, PointerEventKind::Up, position);
    // A handler of the release may have disabled or destroyed the button.
    if (isClick && press.clickable && clicked->IsActiveInHierarchy()) {
        lastClick = {Time::UnscaledNow(), position, clicked};
        Send(clicked, PointerEventKind::Click, position);
    }
    press.target = press.owner = press.clickable = press.dragged = nullptr;
}

}  // namespace

std::optional<Vector2> PointerEvent::ToLocal(const Vector2& screen, const Transform& object) const {
    const auto* canvas = object.GetComponentInParent<Canvas>();
    const Camera* view = canvas ? canvas->ViewCamera(pressPosition) : nullptr;  // also if the pointer has left its part of the screen
    if (!view) return std::nullopt;
    const Ray ray = view->ScreenRay(screen);
    float distance = 0;
    if (!Plane(object.Forward(), object.Position()).Raycast(ray, distance) || distance < 0) return std::nullopt;
    return Vector2(object.InverseTransformPoint(ray.At(distance)));
}

SceneObject* PointerEvents::Pressed() { return press.isDown ? press.target.Get() : nullptr; }

void PointerEvents::Run() {
    const Vector2 position = Input::PointerPosition();
    const bool isDown = Input::PointerIsDown() && !Input::WasReset();
    if (isDown && Input::PointerWentDown()) {
        press = {};
        press.isDown = press.isInside = press.isWaiting = true;
    }
    if (press.isWaiting) Begin(position);
    if (press.isWaiting && !isDown) press = {};
    if (!press.isDown || press.isWaiting) return;

    SceneObject* pressed = press.owner ? press.owner.Get() : press.target.Get();
    if (position != press.last) {
        if (pressed) Drag(pressed, position);
        if (press.isInside && pressed && !IsOver(pressed, position)) {
            press.isInside = false;
            Send(pressed, PointerEventKind::Exit, position);
        }
    }
    if (!isDown) End(pressed, position);
    press.last = position;
}

}  // namespace Engine
