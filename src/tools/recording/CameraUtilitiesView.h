/*
 * Places the camera tools in the menu: the model carries no data and isn't saved, and the view
 * hands over to a component on its own object.
 */
#pragma once
#include "tools/menu/WidgetView.h"
#include "tools/recording/UICameraUtilsWidget.h"

namespace UaMenu::V2 {

/// Manual control of the scene's cameras.
class CameraUtilitiesModel final : public WidgetModel {
public:
    CameraUtilitiesModel() : WidgetModel("", false) {}
    REFLECT(CameraUtilitiesModel, WidgetModel)
};

class CameraUtilitiesView final : public ViewOf<CameraUtilitiesModel> {
protected:
    void ShowModel(const CameraUtilitiesModel&) override {}
    // Runs once per view, so the widget's handlers aren't added twice.
    void ListenToControls() override { GetComponent<UICameraUtilsWidget>()->Init(); }
    REFLECT(CameraUtilitiesView, WidgetView)
};

}  // namespace UaMenu::V2
