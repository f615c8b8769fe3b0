#include "meta/PowerMeterEffects.h"

namespace Modules::Meta {

/// The objects may have gone before it.
static void End(ParticleSystem* system) {
    if (!system) return;
    system->Stop();
    system->Clear();
}

void PowerMeterEffects::StopAll() {
    for (ParticleSystem* system : {idleFrame.Get(), wiresSign.Get(), idleSign.Get()}) End(system);
}

void PowerMeterCharacterEffects::StopAll() {
    for (ParticleSystem* system : {charging.Get(), godRays.Get()}) End(system);
}

}  // namespace Modules::Meta
