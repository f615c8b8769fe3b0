#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Beside the one collider that counts as a target's surface. Without it all of them do.
class TargetHitCollider final : public Component {
    REFLECT(TargetHitCollider, Component)
};

}  // namespace Mirovane
