#pragma once
#include "engine/ui/Button.h"
#include "uikit/UiScreen.h"

namespace Modules::UiKit {

using Engine::Button;

/// The base of front pages: all have a way into the game.
class MainScreenBase : public UiScreen {
protected:
    void OnEnable() override { Listen(playButton->Click, &MainScreenBase::PlayButton_OnClick); }
    virtual void PlayButton_OnClick() {}

private:
    Ref<Button> playButton;
    REFLECT(MainScreenBase, UiScreen, playButton)
};

}  // namespace Modules::UiKit
