/*
 * Fixes the shared vector model and view to two coordinates, zero by default, and lists for
 * reflection the value, its default and the view's fields.
 */
#pragma once
#include "tools/menu/VectorView.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

class Vector2Model final : public VectorModelOf<Engine::Vector2> {
public:
    explicit Vector2Model(std::string label = {}, Engine::Vector2 value = {0, 0}, Callback onChange = {})
        : VectorModelOf(std::move(label), value, std::move(onChange)) {}
    REFLECT(Vector2Model, WidgetModel, Property(Value), Property(DefaultValue))
};

class Vector2View final : public VectorView<Vector2Model> {
    REFLECT(Vector2View, WidgetView, fields)
};

}  // namespace UaMenu::V2
