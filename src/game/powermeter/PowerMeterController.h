/*
 * Declares the game's side of the strength tester: the base machine runs the hit and calls the
 * overrides for counts, effects and the ends of animations.
 */
#pragma once
#include "game/base/GameEventService.h"
#include "game/powermeter/PowerMeterRewardSlot.h"
#include "meta/PowerMeterMachine.h"

namespace Hc::Services {
class IPowerMeterService;
}
namespace Mirovane::Services::Events {
class IGameEventService;
}

namespace Mirovane::PowerMeter {

/// The game's strength tester, with its rewards for one visit.
class PowerMeterController final : public Modules::Meta::PowerMeterMachine {
public:
    PowerMeterRewardSlot* GetSlot(int index) const;

protected:
    void OnWake() override;
    void OnEnable() override;

    int Hits() override;
    int MaxHits() override;
    void OnHammerHit() override;
    void OnHitAnimationEnd() override;
    void OnSlotAnimationEnd() override;

private:
    void FinishHit();

    // The order matters: GetSlot indexes this list, and OnWake assigns the rewards in the same
    // order.
    std::vector<Ref<PowerMeterRewardSlot>> slots;
    // Both services are null until OnWake, so the hit counts cannot be asked for earlier.
    IGameEventService* gameEventService = nullptr;
    IPowerMeterService* powerMeterService = nullptr;

    REFLECT(PowerMeterController, Modules::Meta::PowerMeterMachine, slots)
};

}  // namespace Mirovane::PowerMeter
