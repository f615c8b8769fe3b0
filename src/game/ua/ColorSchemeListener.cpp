/*
 * Copies colours from a scheme's target to a component, once at the start and again after each
 * matching event of ColorSchemeManager. Both handlers filter by id and end in ApplyColorScheme,
 * which chooses the component by the target's type.
 */
#include "game/ua/ColorSchemeListener.h"

#include "engine/effects/LineRenderer.h"
#include "engine/effects/TrailRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Graphic.h"
#include "game/ua/ColorSchemeManager.h"

namespace UaMenu::ColorSchemeEditor {

using namespace Engine;

void ColorSchemeListener::OnStart() {
    ColorSchemeManager::OnColorChanged().Add(this, &ColorSchemeListener::ColorSchemeManager_OnColorChanged);
    ColorSchemeManager::OnPresetChanged().Add(this, &ColorSchemeListener::ColorSchemeManager_OnPresetChanged);
    // Null makes it look up the scheme with the changes made so far, so an object that starts
    // later also gets the current colours.
    ApplyColorScheme(nullptr);
}

void ColorSchemeListener::ColorSchemeManager_OnColorChanged(const ColorScheme& scheme, const std::string& targetId) {
    if (targetId == schemeTargetId) ColorSchemeManager_OnPresetChanged(scheme);
}

void ColorSchemeListener::ColorSchemeManager_OnPresetChanged(const ColorScheme& scheme) {
    if (scheme.id == colorSchemeId) ApplyColorScheme(&scheme);
}

void ColorSchemeListener::ApplyColorScheme(const ColorScheme* colorScheme) {
    if (!colorScheme) colorScheme = ColorSchemeManager::GetCurrentScheme(colorSchemeId);
    const Target* target = colorScheme ? colorScheme->GetTarget(schemeTargetId) : nullptr;
    // An unknown scheme or target leaves the component's colours untouched.
    if (!target) return;
    // The optional is dereferenced without a check, so the name must be a parameter of this
    // target. Each case below uses only the names that Target::ShaderParams lists for its type.
    const auto color = [&](const char* name) { return colorScheme->GetColor(*target->GetColorId(std::string_view(name))); };
    const auto colorRibbon = [&](Ribbon* ribbon) {
        if (ribbon) ribbon->colorAlong.keys = {{0, color("startColor")}, {1, color("endColor")}};
    };
    switch (target->type) {
        case TargetTypes::LineRenderer:
            return colorRibbon(GetComponent<LineRenderer>());
        case TargetTypes::TrailRenderer:
            return colorRibbon(GetComponent<TrailRenderer>());
        case TargetTypes::SpriteRenderer:
            if (auto* sprite = GetComponent<SpriteRenderer>()) sprite->color = color("color");
            return;
        case TargetTypes::UiGraphic:
            if (auto* graphic = GetComponent<Graphic>()) graphic->color = color("color");
            return;
        case TargetTypes::MaterialSet:
            return;  // handled by the manager
    }
}

}  // namespace UaMenu::ColorSchemeEditor
