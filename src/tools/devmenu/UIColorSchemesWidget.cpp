/*
 * Lets the user pick a scheme, a preset and one of its colours, and edit that colour. Picking a
 * scheme refills the other lists and applies its first preset, if it has one; picking a preset
 * applies it and selects its first colour. Edits are written into the current preset, which is
 * then applied again. The handlers share the current scheme, preset and colour index, where null
 * or -1 means that there is nothing to edit.
 */
#include "tools/devmenu/UIColorSchemesWidget.h"

#include "tools/devmenu/ColorSchemeStorage.h"

namespace DevMenu {

using namespace Engine;
using namespace ColorSchemeEditor;

std::shared_ptr<Texture> ShaderUtils::GenerateTextureFromGradient(const Gradient& gradient, int width, int height) {
    const std::shared_ptr<Texture> texture = Texture::Create(width, height);
    texture->mipMaps = false;
    for (int x = 0; x < width; ++x) {
        // The position stays just below 1: at a width of 256, the last column shows 255/256.
        const Color32 color(gradient.Evaluate(static_cast<float>(x) / static_cast<float>(width)));
        for (int y = 0; y < height; ++y) {
            // Four bytes per pixel, row by row: at width 256, the pixel at x 3, y 1 starts at byte
            // (256 + 3) * 4 = 1036.
            uint8_t* pixel = &texture->pixels[static_cast<size_t>((y * width + x) * 4)];
            pixel[0] = color.r, pixel[1] = color.g, pixel[2] = color.b, pixel[3] = color.a;
        }
    }
    texture->Touch();
    return texture;
}

void UIColorSchemesWidget::Show(ColorSchemeWidget& widget) {
    const auto& schemes = ColorSchemeStorage::Instance().schemes;
    // Without schemes there is no index 0 to select, so the control is hidden before anything is
    // connected.
    if (schemes.empty()) return Owner().SetActive(false);
    schemesList->Changed.Add(this, &UIColorSchemesWidget::OnChangeColorScheme);
    presetsList->Changed.Add(this, &UIColorSchemesWidget::OnChangePreset);
    propertiesList->Changed.Add(this, &UIColorSchemesWidget::OnAdapterPropertyChanged);
    revertButton->Click.Add(this, &UIColorSchemesWidget::OnRevertPreset);
    std::vector<std::string> names;
    for (const ColorScheme& scheme : schemes) names.push_back(scheme.schemeName);
    schemesList->SetOptions(std::move(names));
    // Silent, because OnLateUpdate applies the first scheme later.
    schemesList->SetValue(0, true);
    onColorChangedCallback = widget.OnChange;
    colorWidget->Init("", White, {this, &UIColorSchemesWidget::OnColorChanged});
}

/// Applies the first scheme once the menu is opened, not before.
void UIColorSchemesWidget::OnLateUpdate() {
    // The exchange returns the old value, which is false just once.
    if (!std::exchange(wasOpened, true)) OnChangeColorScheme(0);
}

void UIColorSchemesWidget::OnChangeColorScheme(int index) {
    // Points into the storage, so its list must not be resized while this is in use.
    currentScheme = &ColorSchemeStorage::Instance().schemes.at(static_cast<size_t>(index));
    SetupSchemeControls();
    if (currentPreset) currentScheme->Apply(*currentPreset);
}

// Switches the list's parent, so that everything else in the row disappears with it.
static void SetRowActive(const Dropdown& list, bool isActive) { list.GetTransform().Parent()->Owner().SetActive(isActive); }

void UIColorSchemesWidget::SetupSchemeControls() {
    std::vector<ColorSchemePreset>& presets = currentScheme->Presets();
    const IColorAccess* access = currentScheme->ColorAccess();
    currentPreset = presets.empty() ? nullptr : &presets.front();
    // Keeps OnColorChanged from writing to the new preset until a colour is selected.
    currentAdapterProperty = -1;

    std::vector<std::string> aliases, colorNames;
    for (const ColorSchemePreset& preset : presets) aliases.push_back(preset.PresetAlias);
    // Without access or a preset there are no names, which hides the row below.
    for (int i = 0; access && currentPreset && i < access->ColorsCount(); ++i) colorNames.push_back(access->GetColorFieldNameByIndex(i));
    SetRowActive(*presetsList, presets.size() > 1);
    SetRowActive(*propertiesList, !colorNames.empty());
    gradientRow->SetActive(currentScheme->IsNeedDrawGradient());
    presetsList->SetOptions(std::move(aliases));
    presetsList->SetValue(0, true);
    propertiesList->SetOptions(std::move(colorNames));
    // Must come after the options are set, as it selects an entry among them.
    if (currentPreset && !currentPreset->Colors.empty()) OnAdapterPropertyChanged(0);
    else colorWidget->SetLabel("");
    ShowGradient();
}

void UIColorSchemesWidget::OnChangePreset(int index) {
    currentPreset = &currentScheme->Presets().at(static_cast<size_t>(index));
    currentScheme->Apply(*currentPreset);
    if (!currentPreset->Colors.empty()) OnAdapterPropertyChanged(0);
    ShowGradient();
}

void UIColorSchemesWidget::OnAdapterPropertyChanged(int index) {
    currentAdapterProperty = index;
    // Silent, as this method listens to the same list and would otherwise be called again. Direct
    // calls need it to bring the list in line.
    propertiesList->SetValue(index, true);
    const IColorAccess* access = currentScheme->ColorAccess();
    colorWidget->SetLabel(access ? access->GetColorFieldNameByIndex(index) : "");
    colorWidget->SetCurrentColor(currentPreset->Colors.at(static_cast<size_t>(index)));
}

void UIColorSchemesWidget::OnColorChanged(const Color& color) {
    if (!currentScheme) return;
    // The callback also hears of colours when the scheme has no preset to store them in.
    onColorChangedCallback.Call(color, currentScheme->schemeId);
    if (!currentPreset || currentAdapterProperty < 0) return;
    currentPreset->Colors.at(static_cast<size_t>(currentAdapterProperty)) = color;
    currentScheme->Apply(*currentPreset);
    ShowGradient();
}

void UIColorSchemesWidget::OnRevertPreset() {
    if (!currentScheme) return;
    currentScheme->RevertChanges();
    presetsList->SetValue(Dropdown::None, true);  // any preset can be selected again, including this one
}

void UIColorSchemesWidget::ShowGradient() {
    if (!currentPreset || !currentScheme->IsNeedDrawGradient()) return;
    constexpr int width = 256, height = 8;
    // The member keeps the texture alive, as the image is given a plain pointer.
    gradient = ShaderUtils::GenerateTextureFromGradient(currentPreset->GradientBetweenColors(), width, height);
    gradientImage->texture = gradient.get();
}

}  // namespace DevMenu
