#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/render/Skybox.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ILevelService;
}

namespace Mirovane {

/// Shows the level's sky, if its data has one, and removes it with the level.
class LevelSkybox final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    Hc::Services::ILevelService* levelService = nullptr;
    Ref<Camera> gameCamera;
    Ref<Skybox> skybox;
    REFLECT(LevelSkybox, Component)
};

}  // namespace Mirovane
