#pragma once
#include "engine/base/Event.h"
#include "engine/ui/CanvasElement.h"

namespace Engine {

enum class PointerEventKind { Down, Up, Exit, Click, Drag, BeginDrag, EndDrag };
REFLECT_ENUM(PointerEventKind, Down, Up, Exit, Click, Drag, BeginDrag, EndDrag)

/// A pointer event on an element. Positions are in pixels from the lower left corner.
struct PointerEvent {
    PointerEventKind kind = PointerEventKind::Down;
    Vector2 position{0, 0};
    Vector2 pressPosition{0, 0};
    Vector2 delta{0, 0};      // since the last frame
    Ref<SceneObject> target;  // the topmost object that was pressed

    /// Converts a screen position to the local space of an object on a canvas, also if that is tilted in the world.
    /// Nullopt if the position is beyond the horizon of its plane.
    std::optional<Vector2> ToLocal(const Vector2& screen, const Transform& object) const;
};

/// Interfaces for components that handle pointer input. From the topmost hit upwards, an event goes to the
/// nearest object with an active component for it: to all such components there, and no further. Up and drag
/// events go to the object that was pressed, wherever the pointer is.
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
/// The pointer left the pressed object or was released outside it.
class PointerExitHandler {
public:
    virtual ~PointerExitHandler() = default;
    virtual void OnPointerExit(const PointerEvent& event) = 0;
};
/// Pressed and released on the same object.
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
/// For draggable containers, like a list with buttons on it. Once the pointer has clearly moved, the container
/// receives the drag, and the pressed object no longer gets a click.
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

/// Dispatches pointer events once per frame, even while the game is paused.
///
/// A double click counts as one click: its second half clicks nothing. If the first half brought up something
/// new under the pointer, that isn't even pressed, unless the pointer stays down. Elements that are still
/// fading or scaling in can't be clicked.
class PointerEvents {
public:
    static void Run();
    /// The object that is being pressed; null if there is none.
    static SceneObject* Pressed();
};

}  // namespace Engine
