#pragma once
#include "game/ua/UaIndexedColorService.h"
#include "game/ua/UaService.h"
#include "tools/menu/DevContent.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/TumblerView.h"

/// The widgets that override game settings while recording videos. They are added to the given tab; a negative
/// index means the menu's default tab.
namespace Mirovane::UaWidgets {

using UaMenu::V2::DevContent;

void CreateWidgets(CameraImpl& camera, DevContent& menu, int tabIndex);
void CreateWidgets(ColorsImpl& colors, DevContent& menu, int tabIndex);
void CreateWidgets(UaIndexedColorService& colors, DevContent& menu, int tabIndex);
void CreateWidgets(GuiImpl& gui, DevContent& menu, int tabIndex);
void CreateWidgets(InputImpl& input, DevContent& menu, int tabIndex);
void CreateWidgets(LevelsImpl& levels, DevContent& menu, int tabIndex);
void CreateWidgets(ShootingGalleryImpl& gallery, DevContent& menu, int tabIndex);
void CreateWidgets(JudgesImpl& judges, DevContent& menu, int tabIndex);
void CreateWidgets(AdImpl& ad, DevContent& menu, int tabIndex);
void CreateWidgets(VibrationsImpl& vibrations, DevContent& menu, int tabIndex);
/// Money, keys, and restarting or finishing a level.
void CreateMiscWidgets(DevContent& menu, int tabIndex);

/// The switch of an optional value. Initially off; a saved value turns it on.
template <class T>
void CreateSwitch(TumblerCombo<T>& combo, const std::string& label, DevContent& menu, int tabIndex) {
    if (combo.IsOn()) combo.Set(false, combo.GetCustomValue());
    const UaMenu::V2::TumblerModel::Callback change([&combo](bool isOn) { combo.Set(isOn, combo.GetCustomValue()); });
    menu.AddWidget(std::make_shared<UaMenu::V2::TumblerModel>(label, false, change), tabIndex);
}
/// The switch and a widget for the value, like a ColorModel. A SliderModel also takes its limits.
template <class Model, class T, class... Limits>
void CreateWidgets(TumblerCombo<T>& combo, const std::string& label, DevContent& menu, int tabIndex, Limits... limits) {
    CreateSwitch(combo, label, menu, tabIndex);
    const typename Model::Callback change([&combo](const T& value) { combo.Set(combo.IsOn(), value); });
    menu.AddWidget(std::make_shared<Model>(label, limits..., combo.GetCustomValue(), change), tabIndex);
}
/// The switch and a choice between several values, with their names.
template <class T>
void CreateWidgets(TumblerCombo<T>& combo, const std::string& label, DevContent& menu, int tabIndex, std::vector<T> values,
                   std::vector<std::string> names) {
    CreateSwitch(combo, label, menu, tabIndex);
    const UaMenu::V2::DropdownModel::Callback change(
        [&combo, values = std::move(values)](int index) { combo.Set(combo.IsOn(), values[static_cast<size_t>(index)]); });
    menu.AddWidget(std::make_shared<UaMenu::V2::DropdownModel>(label, std::move(names), 0, change), tabIndex);
}

}  // namespace Mirovane::UaWidgets
