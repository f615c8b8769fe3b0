#include "game/levels/LevelPalette.h"

#include "engine/render/Camera.h"
#include "engine/render/Environment.h"
#include "engine/render/Light.h"
#include "engine/resources/Resources.h"

namespace Mirovane {

void LevelPalette::OnWake() {
    Renderer::OnWake();
    Environment& environment = Environment::Current();
    environment = Environment::Of(sky, horizon, floor);
    environment.fogStart = sight / 4;
    environment.fogEnd = sight;
    if (Light* light = Light::Current()) {
        light->color = sun;
        light->strength = sunStrength;
    }
    const std::pair<const char*, Color> tones[]{
        {"Floor", floor}, {"Wall", wall}, {"Light", Lerp(floor, horizon, 0.5f)}, {"Hill", Lerp(floor, horizon, 0.35f)}};
    for (const auto& [name, color] : tones) {
        const Material* original = Resources::Load<Material>(std::string("Materials/Levels/") + name);
        const std::shared_ptr<Material>& copy = coloured.emplace_back(original->Copy());
        copy->SetColor(color);
        for (Renderer* renderer : Owner().GetComponentsInChildren<Renderer>())
            for (size_t i = 0; i < renderer->materials.size(); ++i)
                if (renderer->materials[i] == original) renderer->SetMaterial(i, copy.get());
    }
    skyMaterial = std::make_shared<Material>();
    skyMaterial->shader = "Sky";
    skyMaterial->SetColor("_Sky", sky);
    skyMaterial->SetColor("_Horizon", horizon);
    skyMaterial->SetColor("_Ground", horizon);
}

void LevelPalette::Draw(DrawList& list) {
    const Camera& camera = list.Camera();
    if (camera.GetClearMode() != ClearMode::Color) return;
    static const std::shared_ptr<Mesh> wholePicture = [] {
        auto mesh = std::make_shared<Mesh>();  // one triangle around it, at the far end
        mesh->vertices = {{{-1, -1, 1}}, {{-1, 3, 1}}, {{3, -1, 1}}};
        mesh->AddTriangle(0, 1, 2);
        return mesh;
    }();
    DrawList::Item item;
    item.mesh = wholePicture.get();
    item.material = skyMaterial.get();
    // Skies are drawn without a place; the list wants one that the camera sees.
    const Transform& eye = camera.GetTransform();
    item.matrix = ComposeMatrix(eye.Position() + eye.Forward() * camera.nearPlane * 2.0f, {}, Vector3(camera.nearPlane * 0.01f));
    item.distance = 1e9f;  // behind all other solids
    item.castsShadow = item.receivesShadow = false;
    list.Add(item);
}

}  // namespace Mirovane
