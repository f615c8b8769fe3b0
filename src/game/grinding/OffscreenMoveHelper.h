#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// How things come to the grinder.
namespace OffscreenMoveHelper {
/// From far back along a direction, straight to its place.
inline TweenSequence MoveFromOffscreen(Transform& transform, const Vector3& endPosition, const Vector3& motionDirection) {
    transform.SetPosition(endPosition - 5.0f * motionDirection);
    return Tweens::Sequence().Append(Tweens::Move(transform, endPosition, 0.2f));
}
}  // namespace OffscreenMoveHelper

}  // namespace Mirovane
