/*
 * Connects the fold-out colour editor to its model: clicks and picked colours change the model,
 * and ShowModel copies its state to the controls.
 */
#include "tools/menu/ColorView.h"

namespace UaMenu::V2 {

using namespace Engine;

void ColorModel::SetIsCollapsed(bool value) {
    isCollapsed = value;
    Show();
}

void ColorView::ShowModel(const ColorModel& model) {
    swatch.Show(model.Value());
    // SetCurrentColor doesn't notify listeners, so showing a colour doesn't set it again.
    colorPicker->SetCurrentColor(model.Value());
    editor.SetOpen(!model.IsCollapsed());
}

void ColorView::ListenToControls() {
    header->Click.Add({this, [this] { SetEditorState(model->IsCollapsed()); }});
    revertButton->Click.Add(this, &ColorView::RevertColor);
    colorPicker->ValueChanged.Add({this, [this](const Color& color) { model->SetValue(color); }});
}

}  // namespace UaMenu::V2
