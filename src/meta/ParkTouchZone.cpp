/*
 * Turns presses on a zone into touch events for the park, with a flag that keeps began and ended
 * alternating.
 */
#include "meta/ParkTouchZone.h"

namespace Modules::Meta {

void ParkTouchZone::OnEnable() {
    touchZoneEventTrigger->Add(PointerEventKind::Down, {this, [this](const PointerEvent&) { BeginTouch(); }});
    touchZoneEventTrigger->Add(PointerEventKind::Up, {this, [this](const PointerEvent&) { EndTouch(); }});
}

void ParkTouchZone::OnDisable() {
    if (touchZoneEventTrigger) touchZoneEventTrigger->Clear();
    // The handlers are gone, so a touch still in progress has to be ended here.
    EndTouch();
}

void ParkTouchZone::BeginTouch() {
    if (!std::exchange(isTouching, true)) Events().BeginTouch();
}
void ParkTouchZone::EndTouch() {
    if (std::exchange(isTouching, false)) Events().EndTouch();
}

}  // namespace Modules::Meta
