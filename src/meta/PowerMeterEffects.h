#pragma once
#include "engine/effects/ParticleSystem.h"

namespace Modules::Meta {

using namespace Engine;

/// Stops the effects and removes their particles. Ignores null.
void EndEffects(std::initializer_list<ParticleSystem*> effects);

/// The tower's decorative lights: around the frame and the sign while it is idle, along the wires after the last hit.
class PowerMeterEffects final : public Component {
public:
    ParticleSystem* IdleFrame() const { return idleFrame; }
    ParticleSystem* IdleSign() const { return idleSign; }
    ParticleSystem* WiresSign() const { return wiresSign; }
    /// Also removes all visible particles.
    void StopAll();

private:
    Ref<ParticleSystem> idleFrame, idleSign, wiresSign;
    REFLECT(PowerMeterEffects, Component, idleFrame, idleSign, wiresSign)
};

}  // namespace Modules::Meta
