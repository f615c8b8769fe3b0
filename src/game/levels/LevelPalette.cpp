/*
 * Applies a level's colours in two ways: lighting is pushed while the component is enabled, and
 * scenery materials are replaced once, on waking, by copies belonging to this palette. ColorCopies
 * then runs on each update and repaints a copy when its original has changed. The sky is drawn
 * separately, as a backdrop.
 */
#include "game/levels/LevelPalette.h"

#include "engine/render/Backdrop.h"
#include "engine/render/Environment.h"
#include "engine/resources/Resources.h"
#include "game/base/Daylight.h"

namespace Mirovane {

void LevelPalette::OnEnable() {
    Environment environment = Environment::Of(sky, horizon, floor);
    // Fog begins at a quarter of its range, at 40 for the default end of 160.
    environment.fogStart = fogEnd / 4;
    environment.fogEnd = fogEnd;
    Daylight::Push(*this, {environment, sun, sunStrength});
}

void LevelPalette::OnDisable() { Daylight::Pop(*this); }

void LevelPalette::OnWake() {
    Renderer::OnWake();
    const std::pair<const char*, Color> colors[]{
        {"Floor", floor}, {"Wall", wall}, {"Light", Lerp(floor, horizon, 0.5f)}, {"Hill", Lerp(floor, horizon, 0.35f)}};
    for (const auto& [name, color] : colors) {
        const Material* original = Resources::Load<Material>(std::string("Materials/Levels/") + name);
        if (!original) continue;  // objects without a material are invisible anyway
        const std::shared_ptr<Material> copy = original->Copy();
        recolored.push_back({original, copy, color, 0});
        // Slots are matched by pointer to the shared original, and all matching slots get the same
        // copy, so one colour change reaches them together.
        for (Renderer* renderer : Owner().GetComponentsInChildren<Renderer>())
            for (size_t i = 0; i < renderer->materials.size(); ++i)
                if (renderer->materials[i] == original) renderer->SetMaterial(i, copy.get());
    }
    ColorCopies();
    skyMaterial = std::make_shared<Material>();
    skyMaterial->shader = "Sky";
    skyMaterial->SetColor("_Sky", sky);
    skyMaterial->SetColor("_Horizon", horizon);
    skyMaterial->SetColor("_Ground", horizon);
}

void LevelPalette::ColorCopies() {
    for (RecoloredMaterial& material : recolored) {
        // The version check limits repainting to originals that have changed since the last pass.
        if (!material.original || material.version == material.original->Version()) continue;
        material.version = material.original->Version();
        const Color* paint = material.original->colors.Find("_Paint");
        // A "_Paint" with zero alpha counts as unset, so the level's own colour applies.
        material.copy->SetColor(paint && paint->a > 0 ? *paint : material.levelColor);
    }
}

void LevelPalette::Draw(DrawList& list) {
    // Cameras in another clear mode, such as the one LevelSkybox pushes, get no backdrop.
    if (list.Camera().GetClearMode() == ClearMode::Color) list.Add(Backdrop(list.Camera(), *skyMaterial));
}

}  // namespace Mirovane
