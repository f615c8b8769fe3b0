/*
 * Connects a model to its view and to JSON: changes are shown if a view exists, and reflection
 * reads or writes the members.
 */
#include "tools/menu/WidgetModel.h"

#include <nlohmann/json.hpp>

#include "tools/menu/DevContent.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

using namespace Engine;

bool WidgetModel::Show() const {
    if (widgetInstance) widgetInstance->Show();
    // Tells the caller whether there was a view; some setters report a change only then.
    return widgetInstance;
}

void WidgetModel::SetLabel(const std::string& value) {
    label = value;
    Show();
}

/// With the members of its derived class.
static ValueRef ReflectModel(WidgetModel& model) {
    // Looks up the type of the actual object, as WidgetModel alone wouldn't list members such as a
    // slider's limits.
    const TypeInfo& type = TypeOfObject(model);
    return {&type, type.fromObject(&model)};
}

Json WidgetModel::Serialize() { return WriteJson(ReflectModel(*this), DevContent::Serializer()); }
void WidgetModel::Populate(const Json& entry) { ReadJsonLeniently(entry, ReflectModel(*this), DevContent::Serializer()); }

}  // namespace UaMenu::V2
