#pragma once
#include "engine/animation/Skeleton.h"

namespace Engine {

/// Keeps its object at the position and rotation of a skeleton's bone.
class BoneFollower final : public Component {
public:
    void Follow(const Skeleton& skeleton, std::string_view boneName);

protected:
    void OnLateUpdate() override;

private:
    Ref<Transform> bone;
    REFLECT(BoneFollower, Component)
};

}  // namespace Engine
