/*
 * Sets a widget's caption and its outline; without a label bound, both calls leave everything as
 * it was.
 */
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

void WidgetView::ShowLabel(const std::string& text) {
    if (label) label->text = text;
}

void WidgetView::SetOutline(const Engine::Color& color, float width) {
    if (!label) return;
    label->style.outlineColor = color;
    label->style.outline = width;
}

}  // namespace UaMenu::V2
