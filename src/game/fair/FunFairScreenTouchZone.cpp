#include "game/fair/FunFairScreenTouchZone.h"

#include "game/base/FunFairEvents.h"
#include "game/base/GameEventService.h"

namespace Mirovane {

void FunFairScreenTouchZone::OnEnable() {
    touchZoneEventTrigger->Add(PointerEventKind::Down, {this, [this](const PointerEvent&) { BeginTouch(); }});
    touchZoneEventTrigger->Add(PointerEventKind::Up, {this, [this](const PointerEvent&) { EndTouch(); }});
}

void FunFairScreenTouchZone::OnDisable() {
    if (touchZoneEventTrigger) touchZoneEventTrigger->Clear();
    EndTouch();
}

void FunFairScreenTouchZone::BeginTouch() {
    if (!std::exchange(isTouching, true)) ServicesHub::Instance().GameEventService().FunFairEvents().BeginTouch();
}

void FunFairScreenTouchZone::EndTouch() {
    if (std::exchange(isTouching, false)) ServicesHub::Instance().GameEventService().FunFairEvents().EndTouch();
}

}  // namespace Mirovane
