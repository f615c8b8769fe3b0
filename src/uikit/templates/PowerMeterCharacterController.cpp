/*
 * Makes the character strike whenever a blow starts on the event bus, for as long as the component
 * is enabled.
 */
#include "uikit/templates/PowerMeterCharacterController.h"

#include "framework/events/EventDispatcher.h"
#include "uikit/templates/PowerMeterEvents.h"

namespace Modules::UiKit {

using General::EventDispatcher;

void PowerMeterCharacterController::OnEnable() {
    onHitStartToken =
        EventDispatcher::Subscribe<PowerMeterOnHitStart>({this, [this](const PowerMeterOnHitStart& info) { StartHit(info.hitCount); }});
}

void PowerMeterCharacterController::OnDisable() {
    // Unsubscribing comes first, so no new blow can start once everything has been stopped.
    EventDispatcher::Unsubscribe(onHitStartToken);
    StopAll();
}

}  // namespace Modules::UiKit
