#pragma once
#include "game/base/GameEventService.h"
#include "meta/PowerMeterStriker.h"

namespace Mirovane::PowerMeter {

/// The strong man at the game's strength tester.
class PowerMeterCharacterController final : public Modules::Meta::PowerMeterStriker {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    IGameEventService* gameEventService = nullptr;

    REFLECT_METHODS(Charging, Discharge)
    REFLECT(PowerMeterCharacterController, Modules::Meta::PowerMeterStriker)
};

}  // namespace Mirovane::PowerMeter
