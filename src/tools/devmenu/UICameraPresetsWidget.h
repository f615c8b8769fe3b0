#pragma once
#include "tools/devmenu/UIWidget.h"
#include "tools/recording/UICameraUtilsWidget.h"

namespace DevMenu {

/// Brings the cameras' control into the older menu. It lies on the same object.
class UICameraPresetsWidget final : public UIWidgetFor<StaticCameraPresetWidget> {
protected:
    void Show(StaticCameraPresetWidget&) override { GetComponent<UICameraUtilsWidget>()->Init(); }
    REFLECT(UICameraPresetsWidget, UIWidget)
};

}  // namespace DevMenu
