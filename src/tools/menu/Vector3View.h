/*
 * Applies the shared vector model and view to three coordinates; the value given at construction,
 * zero if omitted, is also the one the default button restores.
 */
#pragma once
#include "tools/menu/VectorView.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

class Vector3Model final : public VectorModelOf<Engine::Vector3> {
public:
    explicit Vector3Model(std::string label = {}, Engine::Vector3 value = {0, 0, 0}, Callback onChange = {})
        : VectorModelOf(std::move(label), value, std::move(onChange)) {}
    REFLECT(Vector3Model, WidgetModel, Property(Value), Property(DefaultValue))
};

class Vector3View final : public VectorView<Vector3Model> {
    REFLECT(Vector3View, WidgetView, fields)
};

}  // namespace UaMenu::V2
