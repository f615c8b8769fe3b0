/*
 * Connects a widget description with the control made for it, and gives that control's texts the
 * outline from the settings. Number inputs convert the text here and call back only if it parses.
 */
#include "tools/devmenu/Widget.h"

#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "tools/devmenu/DevMenuSettings.h"

namespace DevMenu {

using namespace Engine;

void Widget::SetInstantiatedWidget(SceneObject* value) {
    instantiatedWidget = value;
    UpdateOutlineColor();
}

void Widget::UpdateOutlineColor() const {
    if (!instantiatedWidget) return;
    const DevMenuSettings& settings = DevMenuSettings::Instance();
    // The full name is needed, because Label alone means the widget's own name field here.
    for (Engine::Label* label : instantiatedWidget->GetComponentsInChildren<Engine::Label>(true)) {
        TextStyle& style = label->style;
        if (style.outline <= 0) continue;
        style.outlineColor = settings.outlineColor;
        // Distances become fractions of the text size: with a distance of (2, -2) and size 20,
        // outline and drop are both 0.1.
        style.outline = settings.outlineDistance.x / style.size;
        style.drop = -settings.outlineDistance.y / style.size;
    }
}

void InputIntWidget::DefaultChangeValue(const std::string& text) {
    if (const auto number = ParseInt(text)) IntSetValue.Call(*number);
}

void InputFloatWidget::DefaultChangeValue(const std::string& text) {
    if (const auto number = ParseFloat(text)) FloatSetValue.Call(*number);
}

}  // namespace DevMenu
