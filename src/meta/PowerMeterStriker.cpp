/*
 * Starts the character's swing and shows the effects that belong to it. StartHit chooses the
 * effect's prefab and sets the animator's trigger; the clip then calls Charging and Discharge, and
 * the latter creates the chosen effect. The effect stays until the next StartHit or StopAll.
 */
#include "meta/PowerMeterStriker.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

static const int HitLight = Animator::Hash("HitLight"), HitMedium = Animator::Hash("HitMedium"), HitHeavy = Animator::Hash("HitHeavy");

void PowerMeterStriker::OnWake() {
    animator = GetComponent<Animator>();
    effects = GetComponent<PowerMeterCharacterEffects>();
    effects->StopAll();
}

void PowerMeterStriker::StopAll() {
    Tweens::Kill(this);
    if (effects) effects->StopAll();
    Destroy(hitEffect);
}

void PowerMeterStriker::OnDestroy() { StopAll(); }

void PowerMeterStriker::StartHit(int hits) {
    const auto& states = effects->States();
    // With three states, hits 1 to 3 are accepted and use the indexes 0 to 2.
    if (hits < 1 || hits > static_cast<int>(states.size())) throw ArgumentOutOfRangeError("hits");
    hitEffectPrefab = states[static_cast<size_t>(hits - 1)].HitEffectPrefab();
    Destroy(hitEffect);
    if (hits == 1) animator->SetTrigger(HitLight);
    if (hits == 2) {
        animator->SetTrigger(HitMedium);
        effects->GodRays()->Play();
    }
    if (hits == 3) animator->SetTrigger(HitHeavy);
}

void PowerMeterStriker::Charging() { effects->Charging()->Play(); }

void PowerMeterStriker::Discharge() {
    // Null before the first StartHit, or if the state has no effect.
    if (!hitEffectPrefab) return;
    hitEffect = Instantiate(hitEffectPrefab.Get(), effects->HitEffectRoot());
    hitEffect->SetLayerRecursively(Owner().Layer());
}

}  // namespace Modules::Meta
