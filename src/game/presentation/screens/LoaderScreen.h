#pragma once
#include "game/core/Game.h"

namespace Mirovane {

/// The splash while the game starts.
class LoaderScreen : public Component {
public:
    virtual void Show() { Owner().SetActive(true); }
    virtual void Hide() { Owner().SetActive(false); }
    REFLECT(LoaderScreen, Component)
};

}  // namespace Mirovane
