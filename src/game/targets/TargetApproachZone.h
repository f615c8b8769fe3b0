#pragma once
#include "game/base/Game.h"

namespace Mirovane {

class CannonShot;

/// A trigger before a target that tells when a shot is about to reach it.
class TargetApproachZone final : public Component {
protected:
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<CannonShot> approaching;  // told of once, however many colliders it has
    REFLECT(TargetApproachZone, Component)
};

}  // namespace Mirovane
