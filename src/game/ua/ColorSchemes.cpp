/*
 * Takes a colour all the way from a scheme's preset to the object that shows it. Targets turn
 * their parameters into colour ids, presets map these ids to colours, and a change to the active
 * preset goes to the manager. The manager recolours the materials of material sets itself and then
 * raises an event, on which listeners recolour lines, trails, sprites and graphics. Presets need
 * an entry for each parameter of each target, so targets and parameters should be added and
 * removed through ColorScheme's methods.
 */
#include "game/ua/ColorSchemes.h"

#include <glm/gtx/norm.hpp>

#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "engine/effects/LineRenderer.h"
#include "engine/effects/Ribbon.h"
#include "engine/effects/TrailRenderer.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Graphic.h"

namespace UaMenu::ColorSchemeEditor {

using namespace Engine;

static bool AreSame(const Color& a, const Color& b) {
    constexpr float closeness = 1e-10f;
    return glm::length2(Vector4(a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a)) < closeness;
}

// ---- targets

std::vector<std::string> MaterialSet::DisplayNames() const {
    std::vector<std::string> names = displayParams;
    // A name given in displayParams stays. With the names {"", "Glow"} and a first adapter
    // {"tint", "rim"}, the result is {"tint", "Glow"}.
    for (size_t i = 0; i < names.size(); ++i)
        for (const MaterialAdapter& adapter : adapters)
            if (names[i].empty() && i < adapter.shaderParams.size()) names[i] = adapter.shaderParams[i];
    return names;
}

Target::Target() : id(Random::NewGuid()) {}

// The position in the returned list is the index in the colour id, so reordering the fixed names
// would swap the colours of existing schemes.
std::vector<std::string> Target::ShaderParams() const {
    switch (type) {
        case TargetTypes::LineRenderer:
        case TargetTypes::TrailRenderer:
            return {"startColor", "endColor"};
        case TargetTypes::SpriteRenderer:
        case TargetTypes::UiGraphic:
            return {"color"};
        default:
            return materialSet.DisplayNames();
    }
}

std::optional<std::string> Target::GetColorId(int paramIndex) const {
    if (paramIndex < 0) return std::nullopt;
    // ColorIdToTargetId cuts at the first dot, so "ab.1" leads back to "ab".
    return id + IdClue + std::to_string(paramIndex);
}

std::optional<std::string> Target::GetColorId(std::string_view paramName) const {
    const std::vector<std::string> names = ShaderParams();
    const auto found = std::find(names.begin(), names.end(), paramName);
    // An unknown name is passed on as -1, which the other overload turns into nullopt. If two
    // parameters share a name, the first is found.
    return GetColorId(found != names.end() ? static_cast<int>(found - names.begin()) : -1);
}

// ---- schemes

ColorSchemePreset::ColorSchemePreset() : id(Random::NewGuid()) {}
ColorScheme::ColorScheme() : id(Random::NewGuid()) {}

Target* ColorScheme::GetTarget(const std::string& targetId) const {
    const auto found = std::find_if(targets.begin(), targets.end(), [&](const TargetPtr& each) { return each->id == targetId; });
    return found != targets.end() ? found->get() : nullptr;
}

const Color& ColorScheme::GetColor(const std::string& colorId) const {
    // A scheme without presets makes at() throw here, since index 0 is already out of range.
    return presets.at(static_cast<size_t>(activePreset)).colors.at(colorId);
}

void ColorScheme::SetActivePreset(int index) {
    if (index < 0 || index >= static_cast<int>(presets.size())) throw ArgumentOutOfRangeError("index");
    activePreset = index;
    // Also notifies if the index is the same as before, so selecting the active preset again
    // reapplies its colours.
    ColorSchemeManager::PresetChanged(*this);
}

void ColorScheme::SetColor(int preset, const std::string& colorId, const Color& color) {
    Color* known = presets.at(static_cast<size_t>(preset)).colors.Find(colorId);
    // Colours can be replaced here but not added. Returning early for equal ones spares the
    // recolouring and the event.
    if (!known || AreSame(*known, color)) return;
    *known = color;
    // Materials and listeners show the active preset only, so a change to another one needs no
    // notification.
    if (preset == activePreset) ColorSchemeManager::ColorChanged(*this, Target::ColorIdToTargetId(colorId));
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
    // The index must be a valid position, since erase doesn't check it.
    presets.erase(presets.begin() + index);
    if (activePreset >= static_cast<int>(presets.size())) activePreset = 0;
}

void ColorScheme::AddTarget(const TargetPtr& target) {
    for (ColorSchemePreset& preset : presets) ForEachColorId(*target, [&](const std::string& colorId) { preset.colors[colorId] = White; });
    targets.push_back(target);
}

void ColorScheme::RemoveTarget(const TargetPtr& target) {
    // Works from the target's current parameters, so call this while they still match the entries
    // in the presets.
    for (ColorSchemePreset& preset : presets) ForEachColorId(*target, [&](const std::string& colorId) { preset.colors.Remove(colorId); });
    std::erase(targets, target);
}

void ColorScheme::AddParamToTarget(const Target& target) {
    // The list has already grown: from two parameters to three, the new one has index 2. An empty
    // list would give -1, for which there is no id to dereference.
    const std::string colorId = *target.GetColorId(static_cast<int>(target.ShaderParams().size()) - 1);
    for (ColorSchemePreset& preset : presets) preset.colors[colorId] = White;
}

void ColorScheme::RemoveParamFromTarget(const Target& target) {
    // The list has already shrunk: from three parameters to two, the entry to remove has index 2,
    // which equals the new size.
    const std::string colorId = *target.GetColorId(static_cast<int>(target.ShaderParams().size()));
    for (ColorSchemePreset& preset : presets) preset.colors.Remove(colorId);
}

// Brings the number of names, and with it the colours in all presets, to the length of the longest
// adapter list. With lists of 1 and 3 and one name so far, two names are added, whose colour ids
// end in .1 and .2.
void ColorScheme::RecalculateDisplayParams(Target& target) {
    size_t count = 0;
    for (const MaterialAdapter& adapter : target.materialSet.adapters) count = std::max(count, adapter.shaderParams.size());
    std::vector<std::string>& names = target.materialSet.displayParams;
    while (names.size() < count) {
        // The name must be added before the call below, which derives the colour's id from the new
        // count.
        names.emplace_back();
        AddParamToTarget(target);
    }
    while (names.size() > count) {
        // Taking names from the end leaves the ids of the remaining colours as they are.
        names.pop_back();
        RemoveParamFromTarget(target);
    }
}

// ---- the manager

static auto& ColorChangedEvent() {
    // Allocated once and never freed, so it remains usable while other static objects are
    // destroyed.
    static auto* event = new Event<const ColorScheme&, const std::string&>();
    return *event;
}
static auto& PresetChangedEvent() {
    static auto* event = new Event<const ColorScheme&>();
    return *event;
}
static const Statics::Reset reset{[] {
    ColorChangedEvent().Clear();
    PresetChangedEvent().Clear();
}};

Event<const ColorScheme&, const std::string&>& ColorSchemeManager::OnColorChanged() { return ColorChangedEvent(); }
Event<const ColorScheme&>& ColorSchemeManager::OnPresetChanged() { return PresetChangedEvent(); }

ColorSchemeManager* ColorSchemeManager::Instance() {
    static const char* const path = "ColorSchemeManager";
    return Resources::Exists(path) ? Resources::Load<ColorSchemeManager>(path) : nullptr;
}

const ColorScheme* ColorSchemeManager::GetScheme(const std::string& colorSchemeId) {
    if (const ColorSchemeManager* manager = Instance())
        for (const ColorScheme& scheme : manager->colorSchemes)
            if (scheme.id == colorSchemeId) return &scheme;
    return nullptr;
}

void ColorSchemeManager::PresetChanged(const ColorScheme& colorScheme) {
    if (!Instance()) return;
    // Materials come before the event, so they already have the new colours when the listeners
    // run.
    ApplyColorToMaterials(colorScheme, "");
    OnPresetChanged().Raise(colorScheme);
}

void ColorSchemeManager::ColorChanged(const ColorScheme& colorScheme, const std::string& targetId) {
    if (!Instance()) return;
    ApplyColorToMaterials(colorScheme, targetId);
    OnColorChanged().Raise(colorScheme, targetId);
}

void ColorSchemeManager::ApplyColorToMaterials(const ColorScheme& colorScheme, const std::string& targetId) {
    for (const TargetPtr& target : colorScheme.targets) {
        if (target->type != TargetTypes::MaterialSet || (!targetId.empty() && targetId != target->id)) continue;
        for (size_t i = 0; i < target->materialSet.displayParams.size(); ++i) {
            const Color& color = colorScheme.GetColor(*target->GetColorId(static_cast<int>(i)));
            // An adapter's list can be shorter than displayParams; its material is then skipped
            // for the later colours.
            for (const MaterialAdapter& adapter : target->materialSet.adapters)
                if (adapter.material && i < adapter.shaderParams.size()) adapter.material->SetColor(adapter.shaderParams[i], color);
        }
    }
}

// ---- who follows

void ColorSchemeListener::OnStart() {
    ColorSchemeManager::OnColorChanged().Add(this, &ColorSchemeListener::ColorSchemeManager_OnColorChanged);
    ColorSchemeManager::OnPresetChanged().Add(this, &ColorSchemeListener::ColorSchemeManager_OnPresetChanged);
    // Starts with the colours in the manager's asset. If the scheme isn't there, null is passed
    // and the component keeps its own colours.
    ApplyColorScheme(ColorSchemeManager::GetScheme(colorSchemeId));
}

void ColorSchemeListener::ColorSchemeManager_OnColorChanged(const ColorScheme& scheme, const std::string& targetId) {
    // The target's id is compared here and the scheme's in the method called, so both must match.
    if (targetId == schemeTargetId) ColorSchemeManager_OnPresetChanged(scheme);
}

void ColorSchemeListener::ColorSchemeManager_OnPresetChanged(const ColorScheme& scheme) {
    if (scheme.id == colorSchemeId) ApplyColorScheme(&scheme);
}

void ColorSchemeListener::ApplyColorScheme(const ColorScheme* colorScheme) {
    const Target* target = colorScheme ? colorScheme->GetTarget(schemeTargetId) : nullptr;
    if (!target) return;
    // Call this only in a case whose type has the parameter, since an unknown name gives an empty
    // optional.
    const auto color = [&](const char* name) { return colorScheme->GetColor(*target->GetColorId(std::string_view(name))); };
    const auto paintBand = [&](Ribbon* band) {
        if (band) band->colorAlong.keys = {{0, color("startColor")}, {1, color("endColor")}};
    };
    switch (target->type) {
        case TargetTypes::LineRenderer:
            return paintBand(GetComponent<LineRenderer>());
        case TargetTypes::TrailRenderer:
            return paintBand(GetComponent<TrailRenderer>());
        case TargetTypes::SpriteRenderer:
            if (auto* sprite = GetComponent<SpriteRenderer>()) sprite->color = color("color");
            return;
        case TargetTypes::UiGraphic:
            if (auto* graphic = GetComponent<Graphic>()) graphic->color = color("color");
            return;
        case TargetTypes::MaterialSet:
            return;  // the manager paints them
    }
}

}  // namespace UaMenu::ColorSchemeEditor
