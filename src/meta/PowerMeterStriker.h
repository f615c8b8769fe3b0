#pragma once
#include "engine/animation/Animator.h"
#include "meta/PowerMeterCharacterEffects.h"

namespace Modules::Meta {

/// The character who swings the hammer: gently, harder, and with full force.
class PowerMeterStriker : public Component {
public:
    // Called by the animation clips: on the wind-up, and when the hammer hits.
    virtual void Charging();
    virtual void Discharge();

protected:
    void OnWake() override;
    void OnDestroy() override;
    void StartHit(int hits);
    /// Ends the hit with its lights and particles.
    void StopAll();

private:
    Ref<Animator> animator;
    Ref<PowerMeterCharacterEffects> effects;
    Ref<SceneObject> hitEffectPrefab;
    Ref<SceneObject> hitEffect;

    REFLECT(PowerMeterStriker, Component)
};

}  // namespace Modules::Meta
