#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Marks the only collider that counts as the target's surface. Without it, all colliders do.
class TargetHitCollider final : public Component {
    REFLECT(TargetHitCollider, Component)
};

}  // namespace Mirovane
