#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// How objects arrive at the grinder.
namespace OffscreenMoveHelper {
/// Moves in a straight line from far away to the end position.
inline TweenSequence MoveFromOffscreen(Transform& transform, const Vector3& endPosition, const Vector3& motionDirection) {
    transform.SetPosition(endPosition - 5.0f * motionDirection);
    return Tweens::Sequence().Append(Tweens::Move(transform, endPosition, 0.2f));
}
}  // namespace OffscreenMoveHelper

}  // namespace Mirovane
