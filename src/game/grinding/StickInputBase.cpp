/*
 * Holds the touch state shared by sticks and turns it into begin and end events. Derived classes
 * report touches and fill in power and direction, which can be read only during a drag.
 */
#include "game/grinding/StickInputBase.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/StickInputRepository.h"

namespace Mirovane {

void StickInputBase::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    // Comes after the service is set, because registering shows or hides the stick, which can
    // begin or end a touch.
    StickInputRepository::Instance().Add(*this);
}

void StickInputBase::OnDestroy() { StickInputRepository::Instance().Remove(*this); }

float StickInputBase::SidePower() const {
    if (!IsDragging()) throw InvalidOperationError();
    return sidePower;
}

Vector2 StickInputBase::Direction() const {
    if (!IsDragging()) throw InvalidOperationError();
    return direction;
}

void StickInputBase::BeginTouch() {
    if (isTouching) return;
    isTouching = true;
    // EndTouch leaves the old values behind; without this a new touch would count as a drag at
    // once.
    sidePower = 0;
    direction = Vector2(0);
    gameEventService->GrindEvents().BeginTouch();
}

void StickInputBase::EndTouch() {
    if (!isTouching) return;
    isTouching = false;
    gameEventService->GrindEvents().EndTouch();
}

}  // namespace Mirovane
