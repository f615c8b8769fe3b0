#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Puts the game's camera into a room of prizes while that room is active, with a backdrop before it.
class RewardSceneCamera : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    /// When it wakes.
    void Prepare(Transform* anchor, SceneObject* background, const Vector3& backgroundPosition);

private:
    Ref<Transform> cameraAnchor, cameraTransform;
    Ref<SceneObject> cameraBackground;
    REFLECT(RewardSceneCamera, Component)
};

}  // namespace Mirovane
