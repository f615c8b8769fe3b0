#include "tools/menu/WidgetModel.h"

#include <nlohmann/json.hpp>

#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

using namespace Engine;

bool WidgetModel::Show() const {
    if (widgetInstance) widgetInstance->Show();
    return widgetInstance;
}

void WidgetModel::SetLabel(const std::string& value) {
    label = value;
    Show();
}

/// With the members of its derived class.
static ValueRef ReflectModel(WidgetModel& model) {
    const TypeInfo& type = TypeOfObject(model);
    return {&type, type.fromObject(&model)};
}

Json WidgetModel::Serialize(const JsonConverters& converters) { return WriteJson(ReflectModel(*this), converters); }
void WidgetModel::Populate(const Json& entry, const JsonConverters& converters) {
    ReadJsonLeniently(entry, ReflectModel(*this), converters);
}

}  // namespace UaMenu::V2
