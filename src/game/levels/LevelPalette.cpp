#include "game/levels/LevelPalette.h"

#include "engine/render/Backdrop.h"
#include "engine/resources/Resources.h"
#include "game/base/Daylight.h"

namespace Mirovane {

void LevelPalette::OnDestroy() {
    Renderer::OnDestroy();
    Daylight::Pop(*this);
}

void LevelPalette::OnWake() {
    Renderer::OnWake();
    Environment environment = Environment::Of(sky, horizon, floor);
    environment.fogStart = sight / 4;
    environment.fogEnd = sight;
    Daylight::Push(*this, {environment, sun, sunStrength});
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
    if (list.Camera().GetClearMode() == ClearMode::Color) list.Add(Backdrop(list.Camera(), *skyMaterial));
}

}  // namespace Mirovane
