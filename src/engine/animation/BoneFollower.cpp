/*
 * Moves an object to a skeleton's bone in each late update, and once immediately when Follow picks
 * the bone, which throws if the name is unknown.
 */
#include "engine/animation/BoneFollower.h"

namespace Engine {

void BoneFollower::Follow(const Skeleton& skeleton, std::string_view boneName) {
    bone = skeleton.FindBone(boneName);
    if (!bone) throw ArgumentError(fmt::format("The skeleton {} has no bone '{}'", skeleton.Owner().Name(), boneName), "boneName");
    OnLateUpdate();
}

void BoneFollower::OnLateUpdate() {
    if (bone) GetTransform().SetPositionAndRotation(bone->Position(), bone->Rotation());
}

}  // namespace Engine
