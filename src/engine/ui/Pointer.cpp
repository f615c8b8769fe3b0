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
constexpr float HurryTime = 0.6f;      // by then, even impatient players have seen what appeared
constexpr float SurpriseTime = 0.45f;  // time until players notice what appeared under their finger
constexpr float ReadableShare = 0.8f;  // fraction of its size and opacity

struct Press {
    bool isDown = false;
    bool isWaiting = false;   // until the press can have been intentional
    bool isSecond = false;    // second click of a double click
    bool isInside = false;    // the finger is still over the pressed object
    Ref<SceneObject> target;  // the topmost hit
    Ref<SceneObject> owner;   // handles the press
    Ref<SceneObject> clickable;
    Ref<SceneObject> dragged;  // handles the drag
    bool hasMoved = false;     // farther than an unsteady finger
    Vector2 start{0, 0}, last{0, 0};
};
Press press;

struct LastClick {
    float time = -1;
    Vector2 position{0, 0};
    Ref<SceneObject> thing;
} lastClick;
float hurriesUntil = -1;  // after pressing something that wasn't readable yet

const Statics::Reset reset{[] {
    press = {};
    lastClick = {};
    hurriesUntil = -1;
}};

float TouchSlop() { return TouchSlopShare * static_cast<float>(Screen::Width()); }

/// A double click counts as one click.
bool IsSecondOfDoubleClick(const Graphic& hit, const Vector2& position, float time = DoubleClickTime) {
    return !hit.GetComponentInParent<Canvas>()->Root().countsEveryClick && lastClick.time >= 0 &&
           Time::UnscaledNow() - lastClick.time < time && glm::distance(position, lastClick.position) <= TouchSlop();
}

/// True if the last click has brought something else under the finger.
bool IsSurprise(const Graphic& hit, const Vector2& position) {
    const bool isSame = lastClick.thing && hit.GetTransform().IsChildOf(&lastClick.thing->GetTransform());
    return !isSame && IsSecondOfDoubleClick(hit, position, SurpriseTime);
}

/// Nobody intentionally presses something that is still fading or popping in.
bool CanBeRead(const SceneObject& thing) {
    const auto* canvas = thing.GetTransform().GetComponentInParent<Canvas>();
    if (!canvas) return true;  // it is above a canvas and handles events of everything on it
    const Vector3 size = glm::abs(thing.GetTransform().WorldScale() / canvas->Root().GetTransform().WorldScale());
    return std::min({size.x, size.y, CanvasGroup::AlphaOf(thing)}) >= ReadableShare;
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

/// Without an event, only checks whether anybody there would handle one.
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

/// Once the pointer has clearly moved, drags go to the nearest handler of BeginDrag. Until then, and if there is
/// none, a handler of Drag alone gets every movement.
void Drag(SceneObject* held, const Vector2& position) {
    if (!press.hasMoved && glm::distance(position, press.start) > TouchSlop()) {
        press.hasMoved = true;
        press.dragged = FindHandler(held, PointerEventKind::BeginDrag);
        if (press.dragged) {
            press.clickable = nullptr;
            if (press.isInside && press.dragged != held) Send(held, PointerEventKind::Exit, position);
            press.isInside = false;
            Send(press.dragged, PointerEventKind::BeginDrag, position);
        }
    }
    if (press.dragged) return Send(press.dragged, PointerEventKind::Drag, position);
    SceneObject* handler = FindHandler(held, PointerEventKind::Drag);
    if (handler && !Deliver(*handler, PointerEventKind::BeginDrag, nullptr)) Send(handler, PointerEventKind::Drag, position);
}

bool IsOver(const SceneObject* thing, const Vector2& position) {
    const Graphic* hit = Canvas::Hit(position);
    return thing && hit && hit->GetTransform().IsChildOf(&thing->GetTransform());
}

/// Determines what the finger presses, once that can have been intentional.
void Begin(const Vector2& position) {
    Graphic* hit = Canvas::Hit(position);
    press.start = press.last = position;
    press.target = hit ? &hit->Owner() : nullptr;
    press.isWaiting = hit && IsSurprise(*hit, position);
    press.isSecond = press.isSecond || press.isWaiting || (hit && IsSecondOfDoubleClick(*hit, position));
    if (!hit || press.isWaiting) return;

    press.owner = FindHandler(press.target, PointerEventKind::Down);
    press.clickable = FindHandler(press.target, PointerEventKind::Click);
    const float now = Time::UnscaledNow();
    const bool isUnread = press.clickable && !CanBeRead(*press.clickable);
    if (isUnread) hurriesUntil = now + HurryTime;
    if (isUnread || press.isSecond) {
        if (now < hurriesUntil) lastClick = {now, position, press.clickable};  // somebody who keeps tapping hasn't read it either
        press.clickable = nullptr;
    }
    Send(press.target, PointerEventKind::Down, position);
}

void End(SceneObject* held, const Vector2& position) {
    press.isDown = false;
    if (press.dragged) Send(press.dragged, PointerEventKind::EndDrag, position);
    const bool isCancelled = Input::FirstTouchPhase() == Input::TouchPhase::Canceled || !Input::PointerWentUp();
    SceneObject* clicked = press.clickable;
    const bool isClick = !isCancelled && clicked && IsOver(clicked, position) &&
                         FindHandler(&Canvas::Hit(position)->Owner(), PointerEventKind::Click) == clicked;
    if (held) Send(held, PointerEventKind::Up, position);
    // A handler of the release may have disabled or destroyed the button.
    if (isClick && press.clickable && clicked->IsActiveInHierarchy()) {
        lastClick = {Time::UnscaledNow(), position, clicked};
        Send(clicked, PointerEventKind::Click, position);
    }
    press.target = press.owner = press.clickable = press.dragged = nullptr;
}

}  // namespace

SceneObject* PointerEvents::Pressed() { return press.isDown ? press.target.Get() : nullptr; }

void PointerEvents::Run() {
    const Vector2 position = Input::PointerPosition();
    if (Input::PointerWentDown()) {
        press = {};
        press.isDown = press.isInside = press.isWaiting = true;
    }
    if (press.isWaiting) Begin(position);
    if (press.isWaiting && !Input::PointerIsDown()) press = {};
    if (!press.isDown || press.isWaiting) return;

    SceneObject* held = press.owner ? press.owner.Get() : press.target.Get();
    if (position != press.last) {
        if (held) Drag(held, position);
        if (press.isInside && held && !IsOver(held, position)) {
            press.isInside = false;
            Send(held, PointerEventKind::Exit, position);
        }
    }
    if (Input::PointerWentUp() || !Input::PointerIsDown()) End(held, position);
    press.last = position;
}

}  // namespace Engine
