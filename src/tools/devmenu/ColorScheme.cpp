/*
 * Applies presets of colours and gradients to the targets of a scheme and can put the first
 * colours back. The scheme's type selects a built-in access object, with the scheme's adapter as
 * the fallback, and the reads and writes go through it. Apply records the original state of a
 * target before changing it, and RevertChanges writes these records back.
 */
#include "tools/devmenu/ColorScheme.h"

#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/scene/Scene.h"
#include "tools/devmenu/ColorSchemeTargetMarker.h"

namespace ColorSchemeEditor {

using namespace Engine;

Engine::Gradient ColorSchemePreset::GradientBetweenColors() const {
    // Works on a copy, so the preset's own gradient stays as it is.
    Engine::Gradient gradient = Gradient;
    SetEnds(gradient, Colors);
    return gradient;
}

ColorScheme::ColorScheme(std::string name, int id) : schemeName(std::move(name)), schemeId(id) { Log::Info("add scheme with {}", id); }

SchemeType ColorScheme::SchemeType() {
    using enum ColorSchemeEditor::SchemeType;
    if (schemeType == None && dynamic_cast<Engine::Material*>(target.Get())) schemeType = Material;
    return schemeType;
}

const IColorAccess* ColorScheme::ColorAccess() {
    const IColorAccess* access = IColorAccess::Find(SchemeType());
    return access ? access : schemeAdapter.Get();
}

std::vector<Object*> ColorScheme::FindTargets() const {
    if (targetId == 0) return {target.Get()};
    std::vector<Object*> targets;
    for (const ColorSchemeTargetMarker* marker : Scene::FindComponents<ColorSchemeTargetMarker>())
        if (marker->Id() == targetId) targets.push_back(marker->Target());
    return targets;
}

void ColorScheme::Apply(const ColorSchemePreset& preset) {
    const IColorAccess* access = ColorAccess();
    if (!access) return;
    for (Object* each : FindTargets()) {
        const auto isSame = [&](const Original& original) { return original.target == each; };
        const auto colors = access->GetColor(each);
        // Only the first change is recorded: after preset A and then preset B, reverting still
        // gives the colours from before A.
        if (colors && std::none_of(originals.begin(), originals.end(), isSame))
            originals.push_back({each, *colors, access->GetGradient(each)});
        access->SetGradient(each, preset.Gradient);
        access->SetColor(each, preset.Colors);
    }
}

void ColorScheme::RevertChanges() {
    // The records are kept, so reverting can be repeated and a later Apply doesn't record these
    // targets again.
    for (const Original& original : originals) {
        ColorAccess()->SetColor(original.target, original.colors);
        if (original.gradient) ColorAccess()->SetGradient(original.target, *original.gradient);
    }
}

}  // namespace ColorSchemeEditor
