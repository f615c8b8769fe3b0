/*
 * Keeps the colours in a scheme's presets in step with its targets and reports visible changes to
 * ColorSchemeManager. A colour's id contains the index of its parameter, so the entries of the
 * presets depend on how many parameters each target has at the moment. Adding or removing targets
 * and parameters updates every preset, while SetColor and SetActivePreset change values and notify
 * the manager. AfterRead fills the gaps in schemes that were read from data, and must run before
 * their colours are looked up.
 */
#include "game/ua/ColorScheme.h"

#include <glm/gtx/norm.hpp>

#include "engine/base/Random.h"
#include "engine/effects/LineRenderer.h"
#include "engine/effects/TrailRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "game/ua/ColorSchemeManager.h"

namespace UaMenu::ColorSchemeEditor {

using namespace Engine;

// Compares the squared distance over all four channels, so the limit is a distance of 0.00001. A
// step of 1/255 in one channel gives about 0.000015 squared and counts as a change.
static bool AreSame(const Color& a, const Color& b) {
    constexpr float tolerance = 1e-10f;
    return glm::length2(Vector4(a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a)) < tolerance;
}

std::vector<std::string> MaterialSet::DisplayNames() const {
    std::vector<std::string> names = displayParams;
    // The first adapter with a non-empty name at index i wins, since names[i] is then no longer
    // empty for the next ones.
    for (size_t i = 0; i < names.size(); ++i)
        for (const MaterialAdapter& adapter : adapters)
            if (names[i].empty() && i < adapter.shaderParams.size()) names[i] = adapter.shaderParams[i];
    return names;
}

std::vector<Material*> MaterialSet::Materials() const {
    std::vector<Material*> materials;
    for (const MaterialAdapter& adapter : adapters)
        if (adapter.material) materials.push_back(adapter.material);
    return materials;
}

Target::Target() : id(Random::NewGuid()) {}

std::vector<std::string> Target::ShaderParams() const {
    switch (type) {
        case TargetTypes::LineRenderer:
        case TargetTypes::TrailRenderer:
            return TrailParams;
        case TargetTypes::SpriteRenderer:
        case TargetTypes::UiGraphic:
            return SpriteParams;
        default:
            return materialSet.DisplayNames();
    }
}

// For the id "ab" and index 1 this gives "ab.1". The index isn't compared with the number of
// parameters.
std::optional<std::string> Target::GetColorId(int paramIndex) const {
    if (paramIndex < 0) return std::nullopt;
    return id + IdClue + std::to_string(paramIndex);
}

std::optional<std::string> Target::GetColorId(std::string_view paramName) const {
    const std::vector<std::string> names = ShaderParams();
    const auto found = std::find(names.begin(), names.end(), paramName);
    return GetColorId(found != names.end() ? static_cast<int>(found - names.begin()) : -1);
}

ColorSchemePreset::ColorSchemePreset() : id(Random::NewGuid()) {}
ColorScheme::ColorScheme() : id(Random::NewGuid()) {}

Target* ColorScheme::GetTarget(const std::string& targetId) const {
    const auto found = std::find_if(targets.begin(), targets.end(), [&](const TargetPtr& each) { return each->id == targetId; });
    return found != targets.end() ? found->get() : nullptr;
}

const Color& ColorScheme::GetColor(const std::string& colorId) const {
    return presets.at(static_cast<size_t>(activePreset)).GetColor(colorId);
}

void ColorScheme::SetActivePreset(int index) {
    // Checked before the assignment, so a failed call leaves the scheme as it was.
    if (index < 0 || index >= static_cast<int>(presets.size())) throw ArgumentOutOfRangeError("index");
    activePreset = index;
    ColorSchemeManager::PresetChanged(*this);
}

void ColorScheme::SetColor(int preset, const std::string& colorId, const Color& color) {
    Color* current = presets.at(static_cast<size_t>(preset)).colors.Find(colorId);
    // An unknown id is ignored rather than added, so an index that is too large has no effect in
    // the overload below.
    if (!current || AreSame(*current, color)) return;
    *current = color;
    if (preset == activePreset) ColorSchemeManager::ColorChanged(*this, Target::ColorIdToTargetId(colorId));
}

void ColorScheme::SetColor(int preset, const Target& target, int paramIndex, const Color& color) {
    if (const auto colorId = target.GetColorId(paramIndex)) SetColor(preset, *colorId, color);
}

template <class F>
static void ForEachColorId(const Target& target, F&& visit) {
    for (size_t i = 0; i < target.ShaderParams().size(); ++i) visit(*target.GetColorId(static_cast<int>(i)));
}

void ColorScheme::AddPreset() {
    ColorSchemePreset& preset = presets.emplace_back();
    for (const TargetPtr& target : targets) ForEachColorId(*target, [&](const std::string& colorId) { preset.colors[colorId] = White; });
}

void ColorScheme::RemovePreset(int index) {
    presets.erase(presets.begin() + index);
    // With three presets and the last one active, removing it leaves two presets and index 2,
    // which becomes 0.
    if (activePreset >= static_cast<int>(presets.size())) activePreset = 0;
}

void ColorScheme::AddTarget(const TargetPtr& target) {
    for (ColorSchemePreset& preset : presets) ForEachColorId(*target, [&](const std::string& colorId) { preset.colors[colorId] = White; });
    targets.push_back(target);
}

void ColorScheme::RemoveTarget(const TargetPtr& target) {
    // The ids come from the target's present parameters, so these must still match the entries in
    // the presets.
    for (ColorSchemePreset& preset : presets) ForEachColorId(*target, [&](const std::string& colorId) { preset.colors.Remove(colorId); });
    std::erase(targets, target);
}

void ColorScheme::AddParamToTarget(const Target& target) {
    // Expects the parameter to be in the list already: with three parameters, the new colour has
    // index 2.
    const std::string colorId = *target.GetColorId(static_cast<int>(target.ShaderParams().size()) - 1);
    for (ColorSchemePreset& preset : presets) preset.colors[colorId] = White;
}

void ColorScheme::RemoveParamFromTarget(const Target& target) {
    // Expects the parameter to be gone already: with two left, the removed colour had index 2.
    const std::string colorId = *target.GetColorId(static_cast<int>(target.ShaderParams().size()));
    for (ColorSchemePreset& preset : presets) preset.colors.Remove(colorId);
}

static size_t CountParams(const MaterialSet& set) {
    size_t count = 0;
    for (const MaterialAdapter& adapter : set.adapters) count = std::max(count, adapter.shaderParams.size());
    return count;
}

// This set must be the target's own materialSet, because the colour ids are derived from the
// target's parameter count after each step. Parameters come and go one at a time at the end, so
// the others keep their index and their colour.
void MaterialSet::RecalculateDisplayParams(ColorScheme& colorScheme, const Target& target) {
    const size_t count = CountParams(*this);
    while (displayParams.size() < count) {
        displayParams.emplace_back();
        colorScheme.AddParamToTarget(target);
    }
    while (displayParams.size() > count) {
        displayParams.pop_back();
        colorScheme.RemoveParamFromTarget(target);
    }
}

void ColorScheme::AfterRead() {
    for (const TargetPtr& target : targets) {
        // Comes first, because a material set takes its number of parameters from displayParams,
        // and the loop below would otherwise miss colours.
        target->materialSet.displayParams.resize(CountParams(target->materialSet));
        for (ColorSchemePreset& preset : presets)
            ForEachColorId(*target, [&](const std::string& colorId) {
                if (!preset.colors.Find(colorId)) preset.colors[colorId] = White;
            });
    }
    if (activePreset >= static_cast<int>(presets.size())) activePreset = 0;
}

}  // namespace UaMenu::ColorSchemeEditor
