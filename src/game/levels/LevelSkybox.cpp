/*
 * Adds a skybox to the game camera while the component is enabled and takes it off again
 * afterwards. The material comes from the active level's data, so a level must be active when
 * OnEnable runs.
 */
#include "game/levels/LevelSkybox.h"

#include "engine/render/Skybox.h"
#include "game/DataHub.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void LevelSkybox::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    gameCamera = GameManager::Instance()->GameCamera();
}

void LevelSkybox::OnEnable() {
    // Only some kinds of level data implement ISkyboxProvider; for the others, or without a
    // material, the camera stays as it is.
    const auto* provider = dynamic_cast<Data::ISkyboxProvider*>(levelService->ActiveLevel()->LevelInfo().LevelData());
    Material* material = provider ? provider->GetSkyboxMaterial() : nullptr;
    if (!material || !gameCamera) return;
    gameCamera->PushClearMode(*this, ClearMode::Skybox);
    skybox = gameCamera->Owner().AddComponent<Skybox>();
    skybox->material = material;
}

void LevelSkybox::OnDisable() {
    if (gameCamera) gameCamera->PopClearMode(*this);
    Destroy(skybox);
    skybox = nullptr;
}

}  // namespace Mirovane
