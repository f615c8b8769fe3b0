#pragma once
#include "tools/devmenu/UIWidget.h"
#include "tools/recording/UICameraUtilsWidget.h"

namespace DevMenu {

/// Adds the camera control, which is on the same object, to the older menu.
class UICameraPresetsWidget final : public UIWidgetFor<StaticCameraPresetWidget> {
protected:
    void Show(StaticCameraPresetWidget&) override { GetComponent<UICameraUtilsWidget>()->Init(); }
    REFLECT(UICameraPresetsWidget, UIWidget)
};

}  // namespace DevMenu
