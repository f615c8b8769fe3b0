#pragma once
#include "engine/animation/Animator.h"
#include "meta/PowerMeterCharacterEffects.h"

namespace Modules::Meta {

/// Whoever swings the hammer at a power meter: lightly, harder, and with all his might.
class PowerMeterStriker : public Component {
public:
    // Called by his clips: when he draws back, and when the hammer is down.
    void Charging();
    void Discharge();

protected:
    void OnWake() override;
    void OnDestroy() override;
    void StartHit(int hits);
    /// Puts the hammer down, lights and all.
    void Rest();

private:
    Ref<Animator> animator;
    Ref<PowerMeterCharacterEffects> effects;
    Ref<SceneObject> hitEffectPrefab;
    Ref<SceneObject> hitEffect;

    REFLECT(PowerMeterStriker, Component)
};

}  // namespace Modules::Meta
