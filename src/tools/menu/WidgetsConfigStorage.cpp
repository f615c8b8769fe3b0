/*
 * Maps the type of a widget's model to the template that displays it. The constructor loads the
 * templates and fills the map; lookups afterwards go through GetPrefab with the model's type. The
 * single instance is built on the first call of Instance(), so resources must be loadable by then,
 * and a statics reset drops it.
 */
#include "tools/menu/WidgetsConfigStorage.h"

#include "engine/base/Statics.h"
#include "engine/resources/Resources.h"
#include "tools/menu/ButtonView.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DoubleButtonView.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/RadioView.h"
#include "tools/menu/SeparatorView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/SwitchView.h"
#include "tools/menu/TransformView.h"
#include "tools/menu/Vector2View.h"
#include "tools/menu/Vector3View.h"
#include "tools/menu/WidgetGroupView.h"
#include "tools/recording/AbTestView.h"
#include "tools/recording/CameraUtilitiesView.h"
#include "tools/recording/ColorSchemeView.h"

namespace UaMenu::V2 {

using namespace Engine;

// The holder is allocated once and never deleted, so it stays valid while other statics are
// destroyed at exit, in whatever order. The reset only empties it, and the next Instance() call
// builds a new registry.
static std::unique_ptr<WidgetsConfigStorage>& Shared() {
    static auto* instance = new std::unique_ptr<WidgetsConfigStorage>();
    return *instance;
}
static const Statics::Reset reset{[] { Shared() = nullptr; }};

WidgetsConfigStorage& WidgetsConfigStorage::Instance() {
    if (!Shared()) Shared().reset(new WidgetsConfigStorage());
    return *Shared();
}

WidgetsConfigStorage::WidgetsConfigStorage() {
    RegisterWidget<AbTestModel>(LoadPrefab("AbTestWidget"));
    RegisterWidget<ButtonModel>(LoadPrefab("ButtonWidget"));
    RegisterWidget<CameraUtilitiesModel>(LoadPrefab("CameraUtilsWidget"));
    RegisterWidget<ColorSchemeModel>(LoadPrefab("ColorSchemeWidget"));
    RegisterWidget<ColorModel>(LoadPrefab("ColorWidget"));
    RegisterWidget<DropdownModel>(LoadPrefab("DropdownWidget"));
    RegisterWidget<DoubleButtonModel>(LoadPrefab("DoubleButtonWidget"));
    RegisterWidget<RadioModel>(LoadPrefab("RadioWidget"));
    RegisterWidget<SeparatorModel>(LoadPrefab("SeparatorWidget"));
    RegisterWidget<SliderModel>(LoadPrefab("SliderWidget"));
    RegisterWidget<SwitchModel>(LoadPrefab("SwitchWidget"));
    RegisterWidget<TransformModel>(LoadPrefab("TransformWidget"));
    RegisterWidget<TumblerModel>(LoadPrefab("TumblerWidget"));
    RegisterWidget<Vector2Model>(LoadPrefab("Vector2Widget"));
    RegisterWidget<Vector3Model>(LoadPrefab("Vector3Widget"));
    RegisterWidget<WidgetGroupModel>(LoadPrefab("WidgetGroup"));
    // One template serves three model types, so it is loaded once and registered under each of
    // them.
    WidgetView* const input = LoadPrefab("InputWidget");
    RegisterWidget<InputModel>(input);
    RegisterWidget<IntInputModel>(input);
    RegisterWidget<FloatInputModel>(input);
}

WidgetView* WidgetsConfigStorage::LoadPrefab(const std::string& path) { return Resources::Load<WidgetView>(path); }

// The lookup is by exact type: a model derived from a registered one needs its own entry, or this
// throws.
WidgetView* WidgetsConfigStorage::GetPrefab(std::type_index modelType) const {
    const auto found = prefabs.find(modelType);
    if (found == prefabs.end()) throw KeyNotFoundError("There is no template for this type of widget");
    return found->second;
}

}  // namespace UaMenu::V2
