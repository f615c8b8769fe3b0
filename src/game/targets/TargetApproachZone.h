#pragma once
#include "game/base/Game.h"

namespace Mirovane {

class CannonShot;

/// A trigger in front of a target that reports an approaching shot.
class TargetApproachZone final : public Component {
protected:
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<CannonShot> approaching;  // reported once, however many colliders it has
    REFLECT(TargetApproachZone, Component)
};

}  // namespace Mirovane
