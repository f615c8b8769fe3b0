/*
 * Edits colour schemes through a chain of dropdowns and a colour picker. The view copies the
 * manager's schemes and works on the copies. Choosing a scheme refills the presets and targets, a
 * target refills the properties, and a preset or property leads to ActualizeColor, which puts the
 * matching colour in the picker; edits return through OnColorChanged. The model has no colours of
 * its own: it saves and restores the copies through its view, so it needs a view for both.
 */
#include "tools/recording/ColorSchemeView.h"

#include <nlohmann/json.hpp>

#include "game/ua/ColorSchemeManager.h"
#include "tools/menu/DevContent.h"

namespace UaMenu::V2 {

using namespace Engine;
using ColorSchemeEditor::ColorSchemeManager;
using ColorSchemeEditor::ColorSchemePreset;

std::vector<ColorScheme>* ColorSchemeModel::ColorSchemes() const {
    auto* view = dynamic_cast<ColorSchemeView*>(widgetInstance.Get());
    return view ? &view->ColorSchemes() : nullptr;
}

// Without a view the result is an empty "ColorSchemes" array, not a missing key, so Populate can
// still read it.
Json ColorSchemeModel::Serialize() {
    Json schemes = Json::array();
    if (auto* copies = ColorSchemes()) {
        for (ColorScheme& scheme : *copies) {
            Json presets = Json::array();
            for (ColorSchemePreset& preset : scheme.presets) {
                Json colors = WriteJson(ValueRef{&TypeOf<decltype(preset.colors)>(), &preset.colors}, DevContent::Serializer());
                presets.push_back({{"id", preset.id}, {"colors", std::move(colors)}});
            }
            schemes.push_back({{"id", scheme.id}, {"presets", std::move(presets)}});
        }
    }
    return {{"ColorSchemes", std::move(schemes)}};
}

template <class T>
static T* FindById(std::vector<T>& list, const Json& entry) {
    // at() throws if a stored entry has no id; an id that no element has gives null, and the
    // callers skip that entry.
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& each) { return entry.at("id") == each.id; });
    return found != list.end() ? &*found : nullptr;
}

void ColorSchemeModel::Populate(const Json& entry) { PopulateData(entry.at("ColorSchemes")); }

void ColorSchemeModel::PopulateData(const Json& colorSchemes) {
    auto* copies = ColorSchemes();
    if (!copies) return;
    for (const Json& storedScheme : colorSchemes) {
        ColorScheme* scheme = storedScheme.is_null() ? nullptr : FindById(*copies, storedScheme);
        if (!scheme) continue;
        for (const Json& storedPreset : storedScheme.at("presets")) {
            const ColorSchemePreset* preset = FindById(scheme->presets, storedPreset);
            if (!preset) continue;
            // Read into a separate map and applied colour by colour, so colours missing from the
            // saved entry aren't touched. The preset's index is its distance from the start of the
            // list: the third gives 2.
            OrderedMap<std::string, Color> colors;
            ReadJsonLeniently(storedPreset.at("colors"), {&TypeOf<decltype(colors)>(), &colors}, DevContent::Serializer());
            for (const auto& [colorId, color] : colors) scheme->SetColor(static_cast<int>(preset - scheme->presets.data()), colorId, color);
        }
    }
}

void ColorSchemeView::ListenToControls() {
    const ColorSchemeManager* manager = ColorSchemeManager::Instance();
    if (!manager || manager->colorSchemes.empty()) return Owner().SetActive(false);
    colorSchemes = manager->colorSchemes;
    std::vector<std::string> names;
    for (ColorScheme& scheme : colorSchemes) {
        scheme.activePreset = 0;
        names.push_back(scheme.displayName);
    }

    colorWidgetModel.onChange = {this, &ColorSchemeView::OnColorChanged};
    colorWidget->Init(colorWidgetModel);
    const std::tuple<DropdownModel*, DropdownView*, void (ColorSchemeView::*)(int)> lists[]{
        {&presetsModel, presetsList, &ColorSchemeView::OnPresetChanged},
        {&targetsModel, targetsList, &ColorSchemeView::OnTargetChanged},
        {&propertiesModel, propertiesList, &ColorSchemeView::OnPropertyChanged},
        {&schemesModel, schemesList, &ColorSchemeView::OnColorSchemeChanged}};
    for (const auto& [list, view, changed] : lists) {
        list->onIndexChange = {this, [this, changed = changed](int index) { (this->*changed)(index); }};
        view->Init(*list);
    }
    schemesList->Owner().SetActive(colorSchemes.size() > 1);
    // The callbacks are attached by now, so selecting the first scheme fills the other lists in
    // turn. The flag is set after it, because OnColorChanged must not treat colours shown during
    // this setup as edits.
    Fill(schemesModel, std::move(names), 0);
    isInitialized = true;
}

void ColorSchemeView::Fill(DropdownModel& list, std::vector<std::string> options, int index) {
    list.SetOptions(std::move(options));
    // SetValue ignores a value equal to the current one. Going from 0 to -1 and back to 0 makes it
    // a change, so the callback runs for the new options too.
    list.SetValue(-1);
    list.SetValue(index);
}

void ColorSchemeView::OnColorSchemeChanged(int index) {
    // Points into colorSchemes, so that vector must not be resized or replaced while a scheme is
    // selected.
    currentScheme = &colorSchemes[static_cast<size_t>(index)];
    std::vector<std::string> presets, targets;
    for (const ColorSchemePreset& each : currentScheme->presets) presets.push_back(each.displayName);
    for (const auto& each : currentScheme->targets) targets.push_back(each->displayName);
    Fill(presetsModel, std::move(presets), currentScheme->activePreset);
    Fill(targetsModel, std::move(targets), 0);
}

void ColorSchemeView::OnPresetChanged(int index) {
    currentScheme->SetActivePreset(index);
    ActualizeColor();
}

void ColorSchemeView::OnTargetChanged(int index) {
    currentTarget = currentScheme->targets[static_cast<size_t>(index)].get();
    Fill(propertiesModel, currentTarget->ShaderParams(), 0);
}

void ColorSchemeView::OnPropertyChanged(int index) {
    currentParameterIndex = index;
    ActualizeColor();
}

void ColorSchemeView::ActualizeColor() {
    if (currentScheme->presets.empty()) return;
    // A preset can be selected before there is a target, as happens when the first scheme is
    // filled in; the picker then keeps its colour.
    const auto colorId = currentTarget ? currentTarget->GetColorId(currentParameterIndex) : std::nullopt;
    const auto preset = static_cast<size_t>(currentScheme->activePreset);
    const Color* color = colorId ? currentScheme->presets[preset].colors.Find(*colorId) : nullptr;
    if (!color) return;
    // The default colour is the one in the schemes' file.
    const ColorScheme* original = ColorSchemeManager::GetScheme(currentScheme->id);
    if (const Color* stored = original ? original->presets[preset].colors.Find(*colorId) : nullptr)
        colorWidgetModel.SetDefaultColor(*stored);
    // A copy is passed because the change can call OnColorChanged, which writes to the scheme that
    // color points into.
    colorWidgetModel.SetValue(Color(*color));
}

void ColorSchemeView::OnColorChanged(const Color& color) {
    if (!isInitialized || !currentTarget || currentScheme->presets.empty()) return;
    currentScheme->SetColor(currentScheme->activePreset, *currentTarget, currentParameterIndex, color);
}

}  // namespace UaMenu::V2
