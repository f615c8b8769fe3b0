/*
 * Applies scheme changes to materials and passes them on to listeners through two static events.
 * Each change first stores a copy of the scheme by id, then recolours the materials and then
 * raises the event, so a listener that asks for the current scheme meanwhile finds the new state.
 * The stored copies take precedence over the schemes in the asset.
 */
#include "game/ua/ColorSchemeManager.h"

#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"

namespace UaMenu::ColorSchemeEditor {

using namespace Engine;

// Created on first use and never deleted, so other static objects can use the event regardless of
// the order in which they are built or destroyed.
static auto& ColorChangedEvent() {
    static auto* event = new Event<const ColorScheme&, const std::string&>();
    return *event;
}
static auto& PresetChangedEvent() {
    static auto* event = new Event<const ColorScheme&>();
    return *event;
}
/// By id.
static auto& ChangedSchemes() {
    static auto* schemes = new OrderedMap<std::string, ColorScheme>();
    return *schemes;
}
static const Statics::Reset reset{[] {
    ColorChangedEvent().Clear();
    PresetChangedEvent().Clear();
    ChangedSchemes() = {};
}};

Event<const ColorScheme&, const std::string&>& ColorSchemeManager::OnColorChanged() { return ColorChangedEvent(); }
Event<const ColorScheme&>& ColorSchemeManager::OnPresetChanged() { return PresetChangedEvent(); }

ColorSchemeManager* ColorSchemeManager::Instance() {
    static const char* const path = "ColorSchemeManager";
    return Resources::Exists(path) ? Resources::Load<ColorSchemeManager>(path) : nullptr;
}

ColorScheme* ColorSchemeManager::GetScheme(const std::string& colorSchemeId) {
    if (ColorSchemeManager* manager = Instance())
        for (ColorScheme& scheme : manager->colorSchemes)
            if (scheme.id == colorSchemeId) return &scheme;
    return nullptr;
}

const ColorScheme* ColorSchemeManager::GetCurrentScheme(const std::string& colorSchemeId) {
    const ColorScheme* changed = ChangedSchemes().Find(colorSchemeId);
    return changed ? changed : GetScheme(colorSchemeId);
}

void ColorSchemeManager::PresetChanged(const ColorScheme& colorScheme) {
    if (!Instance()) return;
    // The copy has its own presets and colours, but its targets are shared pointers, so both
    // schemes refer to the same Target objects.
    ChangedSchemes()[colorScheme.id] = colorScheme;
    ApplyColorToMaterials(colorScheme, "");
    OnPresetChanged().Raise(colorScheme);
}

void ColorSchemeManager::ColorChanged(const ColorScheme& colorScheme, const std::string& targetId) {
    if (!Instance()) return;
    ChangedSchemes()[colorScheme.id] = colorScheme;
    ApplyColorToMaterials(colorScheme, targetId);
    OnColorChanged().Raise(colorScheme, targetId);
}

void ColorSchemeManager::ApplyColorToMaterials(const ColorScheme& colorScheme, const std::string& targetId) {
    for (const TargetPtr& target : colorScheme.targets) {
        if (target->type != TargetTypes::MaterialSet || (!targetId.empty() && targetId != target->id)) continue;
        for (size_t i = 0; i < target->materialSet.displayParams.size(); ++i) {
            // Index i is common to all adapters, each with its own name for it. With the lists {x}
            // and {y, z}, colour 0 goes to x and y, and colour 1 to z only.
            const Color& color = colorScheme.GetColor(*target->GetColorId(static_cast<int>(i)));
            for (const MaterialAdapter& adapter : target->materialSet.adapters)
                if (adapter.material && i < adapter.shaderParams.size()) adapter.material->SetColor(adapter.shaderParams[i], color);
        }
    }
}

}  // namespace UaMenu::ColorSchemeEditor
