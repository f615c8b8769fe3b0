#pragma once
#include "engine/effects/ParticleSystem.h"

namespace Modules::Meta {

using namespace Engine;

/// Those that have not gone yet.
void EndEffects(std::initializer_list<ParticleSystem*> effects);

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

}  // namespace Modules::Meta
