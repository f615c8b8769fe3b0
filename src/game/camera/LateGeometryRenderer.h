#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Draws an object on top of the user interface, using a second camera that follows the game's. Destroy its
/// object to stop.
class LateGeometryRenderer final : public Component {
public:
    static LateGeometryRenderer* Create(SceneObject* target);
    /// Moves the target and everything below it to that layer.
    void Initialize(SceneObject* target, int layer);

protected:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnDestroy() override;

private:
    Ref<Transform> gameCameraTransform;
    Ref<Camera> renderCamera;
    Ref<SceneObject> targetGo;
    int targetLayerBackup = 0;

    REFLECT(LateGeometryRenderer, Component)
};

}  // namespace Mirovane
