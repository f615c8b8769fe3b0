/*
 * Holds the size and safe area of the screen in one state object and raises a single event when
 * either changes.
 */
#include "engine/render/Screen.h"

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/ui/SafeArea.h"

namespace Engine {

namespace {

struct ScreenState {
    int width = 540, height = 960;
    std::optional<Rect> safeArea;
    Event<> resized;
};
ScreenState& State() {
    static auto* state = new ScreenState();
    return *state;
}

// Listeners are dropped as well, and the event isn't raised.
const Statics::Reset reset{[] {
    State().width = 540;
    State().height = 960;
    State().safeArea.reset();
    State().resized.Clear();
}};

}  // namespace

int Screen::Width() { return State().width; }
int Screen::Height() { return State().height; }

Rect Screen::SafeArea() {
    // Computed on each call, so until an area is set the result follows every resize.
    return State().safeArea.value_or(Rect{0, 0, static_cast<float>(State().width), static_cast<float>(State().height)});
}

Event<>& Screen::Resized() { return State().resized; }

void Screen::SetSize(int width, int height) {
    width = std::max(width, 1);
    height = std::max(height, 1);
    if (width == State().width && height == State().height) return;
    // Both sides are stored before the event is raised, so that listeners read the new size, never
    // a mix of old and new.
    State().width = width;
    State().height = height;
    Guarded("resize", nullptr, [] { State().resized.Raise(); });
}

void Screen::SetSafeArea(const Rect& area) {
    if (State().safeArea == area) return;
    State().safeArea = area;
    Guarded("resize", nullptr, [] { State().resized.Raise(); });
}

}  // namespace Engine
