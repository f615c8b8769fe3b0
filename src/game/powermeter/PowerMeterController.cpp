/*
 * Connects the strength tester machine to the game: it fills the slots with rewards on waking,
 * starts a hit on the event, adds vibration and camera shake to the blow, and reports when the hit
 * is finished. The hit counts come from the power meter service, and they also decide which
 * animation ends a hit.
 */
#include "game/powermeter/PowerMeterController.h"

#include <array>

#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/VibrationService.h"
#include "game/camera/CameraShakesContainer.h"
#include "game/powermeter/PowerMeterRewardsFactory.h"
#include "game/powermeter/PowerMeterService.h"

namespace Mirovane::PowerMeter {

PowerMeterRewardSlot* PowerMeterController::GetSlot(int index) const {
    // Indices start at 0. The negative case is tested before the cast, which would turn -1 into a
    // huge number.
    if (index < 0 || index >= static_cast<int>(slots.size())) throw ArgumentOutOfRangeError("index");
    return slots[static_cast<size_t>(index)];
}

void PowerMeterController::OnWake() {
    ServicesHub& hub = ServicesHub::Instance();
    gameEventService = &hub.GameEventService();
    powerMeterService = &hub.PowerMeterService();
    Prepare();
    const std::vector<Data::RewardItemPtr> rewards = PowerMeterRewardsFactory(hub.PrefsService(), hub.ShopService()).GenerateRewards();
    // Pairs slots and rewards by position; whatever is left over on either side is ignored.
    for (size_t i = 0; i < std::min(slots.size(), rewards.size()); ++i) slots[i]->Initialize(rewards[i]);
}

void PowerMeterController::OnEnable() { Listen(gameEventService->PowerMeterEvents().OnHitStart, &PowerMeterController::StartHit); }

int PowerMeterController::Hits() { return powerMeterService->Hits(); }
int PowerMeterController::MaxHits() { return powerMeterService->MaxHits(); }

/// Each hit shakes the room harder than the previous one.
void PowerMeterController::OnHammerHit() {
    static constexpr std::array Vibrations = {HapticType::LightImpact, HapticType::MediumImpact, HapticType::HeavyImpact};
    static constexpr std::array Strengths = {0.05f, 0.09f, 0.16f};
    // Hits 1, 2 and 3 select entries 0, 1 and 2. The clamp keeps other counts inside the arrays: 0
    // uses the first entry, 5 the last.
    const auto index = static_cast<size_t>(std::clamp(Hits(), 1, 3) - 1);
    ServicesHub::Instance().VibrationService().PlayVibration(Vibrations[index]);
    CameraExtension::GetOrAddShakesContainer(*GameManager::Instance()->GameCamera())
        ->Punch(0.4f, Vector3(0, -Strengths[index], 0), 10, 0.7f);
}

// The last hit ends with the bell, which continues after the reward was presented.
void PowerMeterController::OnSlotAnimationEnd() {
    // This test and the one in OnHitAnimationEnd exclude each other, so a hit is not reported from
    // both. With a maximum of 3, hits 1 and 2 finish here and hit 3 finishes there.
    if (Hits() != MaxHits()) FinishHit();
}
void PowerMeterController::OnHitAnimationEnd() {
    if (Hits() == MaxHits()) FinishHit();
}
void PowerMeterController::FinishHit() { gameEventService->PowerMeterEvents().FinishHit(Hits()); }

}  // namespace Mirovane::PowerMeter
