#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// A trigger before a target that tells when a shot is about to reach it.
class TargetApproachZone final : public Component {
protected:
    void OnTriggerEnter(Collider& other) override;

private:
    REFLECT(TargetApproachZone, Component)
};

}  // namespace Mirovane
