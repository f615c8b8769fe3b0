/*
 * Turns the event that starts a hit into the meter's animation and announces when the slot's
 * animation has ended. Between OnEnable and OnDisable it passes the hit number to StartHit, and
 * OnSlotAnimationEnd publishes the current count. That count lives in the service given to
 * Initialize, so Initialize has to come before the first hit.
 */
#include "uikit/templates/PowerMeterController.h"

#include <algorithm>

#include "framework/events/EventDispatcher.h"
#include "uikit/templates/PowerMeterEvents.h"

namespace Modules::UiKit {

using General::EventDispatcher;

PowerMeterRewardSlot* PowerMeterController::GetSlot(int index) const {
    if (index < 0 || index >= static_cast<int>(slots.size())) throw Engine::ArgumentOutOfRangeError("index");
    return slots[static_cast<size_t>(index)];
}

void PowerMeterController::OnEnable() {
    onHitStartToken =
        EventDispatcher::Subscribe<PowerMeterOnHitStart>({this, [this](const PowerMeterOnHitStart& info) { StartHit(info.hitCount); }});
}

void PowerMeterController::OnDisable() {
    EventDispatcher::Unsubscribe(onHitStartToken);
    StopAll();
}

void PowerMeterController::Initialize(const PowerMeterRewardList& rewards, std::shared_ptr<PowerMeterService> service) {
    // The old service must be asked before it is replaced: a new one starts at 0, and the rewind
    // would be skipped.
    const bool wasUsed = powerMeterService && powerMeterService->Hits() > 0;
    powerMeterService = std::move(service);
    if (wasUsed) Rewind();
    Prepare();
    // The shorter list sets the limit: with 3 slots and 5 rewards, the last two rewards are
    // ignored.
    for (size_t i = 0; i < std::min(slots.size(), rewards.size()); ++i) slots[i]->Initialize(rewards[i]);
}

void PowerMeterController::OnSlotAnimationEnd() {
    if (Hits() <= MaxHits()) EventDispatcher::Dispatch(PowerMeterOnHitFinish(Hits()));
}

}  // namespace Modules::UiKit
