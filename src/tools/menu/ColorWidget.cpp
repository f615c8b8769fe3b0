/*
 * Implements the folding of the colour model and the view that shows its colour as a swatch, a hex
 * code and a picker.
 */
#include "tools/menu/ColorWidget.h"

namespace UaMenu::V2 {

using namespace Engine;

void ColorModel::SetIsCollapsed(bool value) {
    isCollapsed = value;
    Show();
}

void ColorView::ShowModel(const ColorModel& model) {
    const Color& color = model.Value();
    // Clamped first, since a part outside 0 to 1 would not fit two hex digits. For example, (1,
    // 0.5, 0) gives FF8000, as 127.5 is rounded to 128.
    const auto part = [](float value) { return std::lround(std::clamp(value, 0.0f, 1.0f) * 255); };
    swatch->color = color.WithAlpha(1);
    code->text = fmt::format("{:02X}{:02X}{:02X}", part(color.r), part(color.g), part(color.b));
    // Weighted brightness: yellow has 0.9 and gets dark text, pure green has 0.6 and gets white.
    const bool isLight = color.r * 0.3f + color.g * 0.6f + color.b * 0.1f > 0.7f;
    code->color = isLight ? Color::Hex(0x23214F) : White;
    colorPicker->SetCurrentColor(color);
    editor.SetOpen(!model.IsCollapsed());
}

void ColorView::ListenToControls() {
    header->Click.Add({this, [this] { SetEditorState(model->IsCollapsed()); }});
    revertButton->Click.Add(this, &ColorView::RevertColor);
    colorPicker->ValueChanged.Add({this, [this](const Color& color) { model->SetValue(color); }});
}

}  // namespace UaMenu::V2
