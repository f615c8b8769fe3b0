/*
 * Connects the inherited meter machine to a shared hit counter and to the slots that hold the
 * rewards. Initialize supplies both the service and the rewards, and the overrides of Hits and
 * MaxHits answer from that service.
 */
#pragma once
#include "framework/events/EventDispatcher.h"
#include "meta/PowerMeterMachine.h"
#include "uikit/templates/PowerMeterRewardSlot.h"
#include "uikit/templates/PowerMeterService.h"

namespace Modules::UiKit {

/// The tower. A hit is over once its reward has been presented.
class PowerMeterController : public Meta::PowerMeterMachine {
public:
    // Throws for an index outside the slots. Hit n belongs to slot n - 1.
    virtual PowerMeterRewardSlot* GetSlot(int index) const;
    virtual void Initialize(const PowerMeterRewardList& rewards, std::shared_ptr<PowerMeterService> service);
    using PowerMeterMachine::PlayAnimation;
    static void SetLayer(Engine::SceneObject& instantiatedObject, int layer) { instantiatedObject.SetLayerRecursively(layer); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    int Hits() override { return powerMeterService->Hits(); }
    // Gives 0 without a service, whereas Hits needs Initialize to have run.
    int MaxHits() override { return powerMeterService ? powerMeterService->MaxHits() : 0; }
    void OnSlotAnimationEnd() override;

private:
    std::vector<Ref<PowerMeterRewardSlot>> slots;
    std::shared_ptr<PowerMeterService> powerMeterService;
    General::SubscriptionTokenPtr onHitStartToken;
    REFLECT(PowerMeterController, Meta::PowerMeterMachine, slots)
};

}  // namespace Modules::UiKit
