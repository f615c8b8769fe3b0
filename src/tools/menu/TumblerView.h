/*
 * Pairs a bool model with a view made of one toggle. ShowModel carries the value to the toggle,
 * and the listener set up in ListenToControls carries a change back to the model.
 */
#pragma once
#include "engine/ui/Toggle.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// An on/off switch.
class TumblerModel final : public ValueModel<bool> {
public:
    explicit TumblerModel(std::string label = {}, bool value = false, Callback onChange = {})
        : ValueModel(std::move(label), value, std::move(onChange)) {}
    REFLECT(TumblerModel, WidgetModel, Property(Value))
};

class TumblerView final : public ViewOf<TumblerModel> {
protected:
    void ShowModel(const TumblerModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Toggle> button;
    REFLECT(TumblerView, WidgetView, button)
};

}  // namespace UaMenu::V2
