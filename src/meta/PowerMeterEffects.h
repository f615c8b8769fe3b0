#pragma once
#include "engine/effects/ParticleSystem.h"

namespace Modules::Meta {

using namespace Engine;

/// The lights of a power meter that run by themselves: round the frame and the sign while it waits, along
/// the wires once the bell has rung.
class PowerMeterEffects final : public Component {
public:
    ParticleSystem* IdleFrame() const { return idleFrame; }
    ParticleSystem* IdleSign() const { return idleSign; }
    ParticleSystem* WiresSign() const { return wiresSign; }
    /// Nothing of them is left to be seen.
    void StopAll();

private:
    Ref<ParticleSystem> idleFrame, idleSign, wiresSign;
    REFLECT(PowerMeterEffects, Component, idleFrame, idleSign, wiresSign)
};

/// What one blow throws up.
class PowerMeterCharacterEffectState {
public:
    SceneObject* HitEffectPrefab() const { return hitEffectPrefab; }

private:
    Ref<SceneObject> hitEffectPrefab;
    REFLECT_RECORD(PowerMeterCharacterEffectState, hitEffectPrefab)
};

/// The strong man's lights, and what each of his blows throws up.
class PowerMeterCharacterEffects final : public Component {
public:
    ParticleSystem* Charging() const { return charging; }
    Transform* HitEffectRoot() const { return hitEffectRoot; }
    ParticleSystem* GodRays() const { return godRays; }
    const std::vector<PowerMeterCharacterEffectState>& States() const { return states; }
    void StopAll();

private:
    Ref<ParticleSystem> charging;
    Ref<Transform> hitEffectRoot;
    Ref<ParticleSystem> godRays;
    std::vector<PowerMeterCharacterEffectState> states;
    REFLECT(PowerMeterCharacterEffects, Component, charging, hitEffectRoot, godRays, states)
};

}  // namespace Modules::Meta
