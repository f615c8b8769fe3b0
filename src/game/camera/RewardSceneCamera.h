#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// Places the game's camera in a prize room while the room is active, with a backdrop.
class RewardSceneCamera : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;

    /// Must be called in OnWake.
    void Prepare(Transform* anchor, SceneObject* background, const Vector3& backgroundPosition);

private:
    Ref<Transform> cameraAnchor, cameraTransform;
    Ref<SceneObject> cameraBackground;
    REFLECT(RewardSceneCamera, Component)
};

}  // namespace Mirovane
