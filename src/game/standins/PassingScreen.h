#pragma once
#include "game/gui/ScreenService.h"

namespace Mirovane {

/// Stands for a screen that is still closed, and passes on at once.
class PassingScreen final : public ScreenBase {
protected:
    void OnStart() override;
    REFLECT(PassingScreen, ScreenBase)
};

}  // namespace Mirovane
