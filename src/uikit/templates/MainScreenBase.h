#pragma once
#include "engine/ui/Button.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using Engine::Button;

/// Base class of main menus, which all have a play button.
class MainScreenBase : public UiScreen {
protected:
    void OnEnable() override { Listen(playButton->Click, &MainScreenBase::PlayButton_OnClick); }
    virtual void PlayButton_OnClick() {}

private:
    Ref<Button> playButton;
    REFLECT(MainScreenBase, UiScreen, playButton)
};

}  // namespace Modules::UiKit
