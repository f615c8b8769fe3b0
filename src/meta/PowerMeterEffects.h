#pragma once
#include "engine/effects/ParticleSystem.h"

namespace Modules::Meta {

using namespace Engine;

/// Stops those that still exist and clears their particles.
void EndEffects(std::initializer_list<ParticleSystem*> effects);

/// The tower's decorative lights: around the frame and the sign
/// while it is idle, along the wires once the bell has rung.
class PowerMeterEffects final : public Component {
public:
    ParticleSystem* IdleFrame() const { return idleFrame; }
    ParticleSystem* IdleSign() const { return idleSign; }
    ParticleSystem* WiresSign() const { return wiresSign; }
    /// Also removes what is still visible.
    void StopAll();

private:
    Ref<ParticleSystem> idleFrame, idleSign, wiresSign;
    REFLECT(PowerMeterEffects, Component, idleFrame, idleSign, wiresSign)
};

}  // namespace Modules::Meta
