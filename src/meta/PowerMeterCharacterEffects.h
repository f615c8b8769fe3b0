/*
 * Keeps the particle systems and prefabs that belong to the strong man and his hits, and hands
 * them out to whoever plays them.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"

namespace Modules::Meta {

using namespace Engine;

/// The particles of a hit.
class PowerMeterCharacterEffectState {
public:
    SceneObject* HitEffectPrefab() const { return hitEffectPrefab; }

private:
    Ref<SceneObject> hitEffectPrefab;
    REFLECT_RECORD(PowerMeterCharacterEffectState, hitEffectPrefab)
};

/// The strong man's lights, and the particles of each hit.
class PowerMeterCharacterEffects final : public Component {
public:
    ParticleSystem* Charging() const { return charging; }
    Transform* HitEffectRoot() const { return hitEffectRoot; }
    ParticleSystem* GodRays() const { return godRays; }
    const std::vector<PowerMeterCharacterEffectState>& States() const { return states; }
    // Ends the charging and god ray effects, either of which may be null. Effects already created
    // from the hit prefabs are not touched.
    void StopAll();

private:
    Ref<ParticleSystem> charging;
    Ref<Transform> hitEffectRoot;
    Ref<ParticleSystem> godRays;
    std::vector<PowerMeterCharacterEffectState> states;
    REFLECT(PowerMeterCharacterEffects, Component, charging, hitEffectRoot, godRays, states)
};

}  // namespace Modules::Meta
