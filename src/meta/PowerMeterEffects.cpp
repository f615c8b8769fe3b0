/*
 * Ends groups of particle effects, skipping those that aren't set.
 */
#include "meta/PowerMeterEffects.h"

namespace Modules::Meta {

void EndEffects(std::initializer_list<ParticleSystem*> effects) {
    for (ParticleSystem* effect : effects) {
        if (!effect) continue;
        effect->Stop();
        // Stopping alone would leave particles already emitted on screen.
        effect->Clear();
    }
}

void PowerMeterEffects::StopAll() { EndEffects({idleFrame, wiresSign, idleSign}); }

}  // namespace Modules::Meta
