#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Shows one object of the scene on top of the user interface, by a camera of its own that goes with the
/// game's. Destroy its object to end it.
class LateGeometryRenderer final : public Component {
public:
    static LateGeometryRenderer* Create(SceneObject* target);
    /// Puts the target with everything below it on that layer.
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
