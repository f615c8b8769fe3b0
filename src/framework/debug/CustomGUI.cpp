/*
 * Watches the input for a gesture in each update and flips the static flag that shows the overlay.
 * While that flag is set, the late update raises OnDebugGUI, where subscribers draw. The click
 * history belongs to the component, but the flags and the event are static and are cleared
 * together by a statics reset.
 */
#include "framework/debug/CustomGUI.h"

#include <limits>

#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Screen.h"

namespace Modules::General {

using namespace Engine;

Event<>& CustomGUI::OnDebugGUI() {
    static auto* event = new Event<>();
    static const Statics::Reset reset{[] {
        event->Clear();
        needShowDebugGui = needShowDebugSwitch = false;
    }};
    return *event;
}

bool CustomGUI::IsSimultaneousTouchesSwitchAvailable() { return IsDevicePlatform() && Input::TouchCount() == 4; }
bool CustomGUI::IsRightMouseButtonSwitchAvailable() { return !IsDevicePlatform() && Input::SecondaryWentDown(); }

bool CustomGUI::IsMultipleClicksSwitchAvailable() const {
    // With five clicks and two seconds, clicks at 10.0, 10.4, 10.8, 11.2 and 11.6 count at 11.6,
    // because all are later than 9.6.
    const float earliest = static_cast<float>(Time::RealSinceStart()) - secondsForClicks;
    return std::all_of(clickTimes.begin(), clickTimes.end(), [&](float time) { return time >= earliest; });
}

void CustomGUI::OnWake() {
    SingletonSceneBehaviour::OnWake();
    OnDebugGUI();  // registers its reset
    if (CustomDebug::Enable()) {
        ResetClicks();
    } else {
        SetEnabled(false);
        Destroy(this);
    }
}

// The filler must be lower than any real time: early on, "earliest" is negative, so zeros would
// pass as recent clicks. At least one slot is needed, since the index is taken modulo the size and
// an empty list would always count as a gesture.
void CustomGUI::ResetClicks() { clickTimes.assign(static_cast<size_t>(std::max(clicksCount, 1)), std::numeric_limits<float>::lowest()); }

void CustomGUI::RecordClick() {
    if (!Input::PointerWentDown()) return;
    const Vector2 screen(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    const Vector2 min = clicksRectMinRelativePosition * screen, max = clicksRectMaxRelativePosition * screen;
    const Vector2 at = Input::PointerPosition();
    if (at.x < min.x || at.y < min.y || at.x > max.x || at.y > max.y) return;
    clickTimes[static_cast<size_t>(clickTimesIndex)] = static_cast<float>(Time::RealSinceStart());
    // The slots form a ring, so each click overwrites the oldest one.
    clickTimesIndex = (clickTimesIndex + 1) % static_cast<int>(clickTimes.size());
}

void CustomGUI::OnUpdate() {
    RecordClick();
    const bool isGesture =
        IsSimultaneousTouchesSwitchAvailable() || IsRightMouseButtonSwitchAvailable() || IsMultipleClicksSwitchAvailable();
    // Toggles only in the first frame of a gesture; otherwise four resting fingers would flip the
    // overlay in every frame.
    if (isGesture && !needShowDebugSwitch) {
        needShowDebugGui = !needShowDebugGui;
        ResetClicks();
    }
    needShowDebugSwitch = isGesture;
    // Comes last because the gesture checks above need this frame's input.
    if (needShowDebugGui && shouldStopTouches) Input::Reset();
}

void CustomGUI::OnLateUpdate() {
    if (needShowDebugGui) OnDebugGUI().Raise();
}

}  // namespace Modules::General
