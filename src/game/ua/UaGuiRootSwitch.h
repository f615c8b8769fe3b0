#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Takes the interface away. Where it is the interface's camera, one still plays, but sees nothing of it.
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
