#pragma once
#include "engine/ui/Button.h"
#include "uikit/ProgressBar.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::SceneObject;

/// Base class of screens shown during a level. Derived classes define what the buttons do.
class IngameScreenBase : public UiScreen {
protected:
    void OnEnable() override;
    virtual void SettingsButton_OnClick() {}
    virtual void HomeButton_OnClick() {}

    Ref<ProgressBar> progressBar;
    std::vector<Ref<SceneObject>> keyComponents;

private:
    Ref<Button> settingsButton, homeButton;
    REFLECT(IngameScreenBase, UiScreen, progressBar, settingsButton, homeButton, keyComponents)
};

}  // namespace Modules::UiKit
