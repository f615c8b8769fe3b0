#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Hides the user interface. If the root is its camera, the controls keep working invisibly.
class UaGuiRootSwitch final : public Component {
protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Gui_OnUpdated(IGui& gui);
    Ref<SceneObject> guiRoot;
    REFLECT(UaGuiRootSwitch, Component, guiRoot)
};

}  // namespace Mirovane
