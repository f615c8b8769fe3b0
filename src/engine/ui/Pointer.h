#pragma once
#include "engine/base/Event.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

enum class PointerEventKind { Down, Up, Exit, Click, Drag, BeginDrag, EndDrag };
REFLECT_ENUM(PointerEventKind, Down, Up, Exit, Click, Drag, BeginDrag, EndDrag)

/// What a finger or the mouse does to an element. Places are pixels from the lower left corner.
struct PointerEvent {
    PointerEventKind kind = PointerEventKind::Down;
    Vector2 position{0, 0};
    Vector2 pressPosition{0, 0};
    Vector2 delta{0, 0};      // since the frame before
    Ref<SceneObject> target;  // the topmost thing that was pressed
};

/// What components implement to hear about the pointer. Each kind of event goes to the nearest object,
/// from the topmost hit upwards, that has a running component for it: to all of those there, and no
/// further. Up and drag go where the press went, wherever the finger is by then.
class PointerDownHandler {
public:
    virtual ~PointerDownHandler() = default;
    virtual void OnPointerDown(const PointerEvent& event) = 0;
};
class PointerUpHandler {
public:
    virtual ~PointerUpHandler() = default;
    virtual void OnPointerUp(const PointerEvent& event) = 0;
};
/// The finger has left the thing it pressed, or came up outside.
class PointerExitHandler {
public:
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(const PointerEvent& event) = 0;
};
/// Pressed and released on the same thing.
class PointerClickHandler {
public:
    virtual ~PointerClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent& event) = 0;
};
class PointerDragHandler {
public:
    virtual ~PointerDragHandler() = default;
    virtual void OnPointerDrag(const PointerEvent& event) = 0;
};
/// For what is dragged as a whole, like a list with buttons on it: a drag begins once the finger has
/// clearly moved. From then on the drags are its own, and what was pressed is not clicked any more.
class PointerBeginDragHandler {
public:
    virtual ~PointerBeginDragHandler() = default;
    virtual void OnPointerBeginDrag(const PointerEvent& event) = 0;
};
class PointerEndDragHandler {
public:
    virtual ~PointerEndDragHandler() = default;
    virtual void OnPointerEndDrag(const PointerEvent& event) = 0;
};

/// Brings the pointer to what it touches, once a frame and at any time scale. A double click is one click: its
/// second half clicks nothing, and where the first has put something else under the finger it presses nothing either,
/// unless the finger stays.
class PointerEvents {
public:
    static void Run();
    /// What is pressed now; none when nothing is.
    static SceneObject* Pressed();
};

}  // namespace Engine
