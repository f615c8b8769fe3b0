/*
 * Provides a component for a camera's shakes and a helper that attaches it on first use.
 */
#pragma once
#include "engine/render/Camera.h"
#include "game/core/Game.h"

namespace Mirovane {

/// All that shakes a camera.
class CameraShakesContainer final : public Component {
public:
    void StopAll() {}
    REFLECT(CameraShakesContainer, Component)
};

namespace CameraExtension {
// Later calls find the container added by the first, so a camera does not collect several.
inline CameraShakesContainer* GetOrAddShakesContainer(Camera& camera) {
    CameraShakesContainer* container = camera.GetComponent<CameraShakesContainer>();
    return container ? container : camera.Owner().AddComponent<CameraShakesContainer>();
}
}  // namespace CameraExtension

}  // namespace Mirovane
