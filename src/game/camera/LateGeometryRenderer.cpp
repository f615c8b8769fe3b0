/*
 * Draws one object over the finished picture by moving it to a layer of its own and rendering that
 * layer with an extra camera. Create builds the helper, OnWake makes the camera, and Initialize
 * then assigns the target. Destroying the helper restores the layer and removes the camera.
 */
#include "game/camera/LateGeometryRenderer.h"

#include "framework/extensions/SceneObjectExtension.h"
#include "game/GameManager.h"
#include "game/base/LayerManager.h"

namespace Mirovane {

using Hc::HelperClasses::LayerManager;
using Modules::General::SceneObjectExtension;

LateGeometryRenderer* LateGeometryRenderer::Create(SceneObject* target) {
    auto* renderer = SceneObject::Create("LateGeometryRenderer")->AddComponent<LateGeometryRenderer>();
    renderer->Initialize(target, LayerManager::LateGeometryLayer);
    return renderer;
}

void LateGeometryRenderer::OnWake() {
    const Camera& gameCamera = *GameManager::Instance()->GameCamera();
    gameCameraTransform = &gameCamera.GetTransform();
    renderCamera = SceneObject::Create(Owner().Name() + "_camera")->AddComponent<Camera>();
    // Copy first: the clear mode and depth set below must override the copied values.
    renderCamera->CopySettings(gameCamera);
    // Clearing would erase what the cameras before this one have drawn.
    renderCamera->SetClearMode(ClearMode::Nothing);
    renderCamera->depth = 10;
    renderCamera->GetTransform().SetParent(&GetTransform(), false);
}

void LateGeometryRenderer::Initialize(SceneObject* target, int layer) {
    targetGo = target;
    targetLayerBackup = target->Layer();
    SceneObjectExtension::SetLayerRecursively(target, layer);
    // A mask with a single bit: layer 5 gives 32, so this camera draws nothing from other layers.
    renderCamera->layerMask = 1u << layer;
}

void LateGeometryRenderer::OnLateUpdate() {
    // Done in the late update so that movement of the game camera in the normal update is already
    // included.
    renderCamera->GetTransform().SetPositionAndRotation(gameCameraTransform->Position(), gameCameraTransform->Rotation());
}

void LateGeometryRenderer::OnDestroy() {
    // The target may have been destroyed before this helper.
    if (targetGo) SceneObjectExtension::SetLayerRecursively(targetGo, targetLayerBackup);
    if (renderCamera) Destroy(&renderCamera->Owner());
}

}  // namespace Mirovane
