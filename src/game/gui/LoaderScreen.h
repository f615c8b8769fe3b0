#pragma once
#include "game/base/Game.h"
#include "uikit/LoaderScreen.h"

namespace Mirovane {

/// Covers the screen from the first frame until the services have started.
class LoaderScreen final : public Modules::UiKit::LoaderScreen {
    REFLECT(LoaderScreen, Modules::UiKit::LoaderScreen)
};

}  // namespace Mirovane
