/*
 * Declares a striker that listens for the start of a blow only while enabled; the striking itself
 * is inherited.
 */
#pragma once
#include "framework/events/EventDispatcher.h"
#include "meta/PowerMeterStriker.h"

namespace Modules::UiKit {

/// The character with the hammer.
class PowerMeterCharacterController : public Meta::PowerMeterStriker {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    // Set in OnEnable and needed in OnDisable to end that same subscription.
    General::SubscriptionTokenPtr onHitStartToken;
    REFLECT_METHODS(Charging, Discharge)
    REFLECT(PowerMeterCharacterController, Meta::PowerMeterStriker)
};

}  // namespace Modules::UiKit
