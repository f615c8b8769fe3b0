/*
 * Pairs a model that carries just a label with a view that has nothing of its own to show, hence
 * the empty ShowModel.
 */
#pragma once
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// A heading.
class SeparatorModel final : public WidgetModel {
public:
    explicit SeparatorModel(std::string label = {}) : WidgetModel(std::move(label), false) {}
    REFLECT(SeparatorModel, WidgetModel)
};

class SeparatorView final : public ViewOf<SeparatorModel> {
protected:
    void ShowModel(const SeparatorModel&) override {}
    REFLECT(SeparatorView, WidgetView)
};

}  // namespace UaMenu::V2
