/*
 * Looks up a hit's animation data and the place of its reward.
 */
#include "meta/PowerMeterAnimations.h"

namespace Modules::Meta {

const PowerMeterAnimationState& PowerMeterAnimations::State(int hits) const {
    if (hits < 1 || hits > static_cast<int>(states.size())) throw ArgumentOutOfRangeError("hits");
    return states[static_cast<size_t>(hits - 1)];
}

Vector3 PowerMeterAnimations::FindRewardElementWorldPosition(int index, const Skeleton& skeleton) const {
    const Transform& space = skeleton.GetTransform();
    // The index counts from 0 but State from 1, so index 0 means hit 1.
    const Transform* bone = skeleton.FindBone(State(index + 1).RewardBone());
    if (!bone) return space.Position();
    // Depth is removed in the skeleton's own space, which puts the result on its plane even if it
    // is rotated.
    const Vector3 position = space.InverseTransformPoint(bone->Position());
    return space.TransformPoint({position.x, position.y, 0});
}

}  // namespace Modules::Meta
