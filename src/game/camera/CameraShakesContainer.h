#pragma once
#include "engine/render/Camera.h"
#include "game/base/Game.h"
#include "meta/CameraShakes.h"

namespace Mirovane {

class IUaService;

/// Camera shake for the game's camera. The shakes root is at the top level of the scene.
class CameraShakesContainer final : public Modules::Meta::CameraShakes {
public:
    CameraShakesContainer() : CameraShakes(TweenClock::Late) {}

protected:
    void OnWake() override;
    bool CanShake() const override;

private:
    IUaService* uaService = nullptr;
    REFLECT(CameraShakesContainer, Component)
};

namespace CameraExtension {
inline CameraShakesContainer* GetOrAddShakesContainer(Camera& camera) {
    CameraShakesContainer* container = camera.GetComponent<CameraShakesContainer>();
    return container ? container : camera.Owner().AddComponent<CameraShakesContainer>();
}
}  // namespace CameraExtension

}  // namespace Mirovane
