#pragma once
#include "game/base/Game.h"
#include "meta/ParkEvents.h"

namespace Mirovane::Services::Events {

/// Events of the fun fair: shows, camera and free look.
class FunFairEvents final : public Modules::Meta::ParkEvents {
public:
    GAME_EVENT(FunFairShowed, ShowFunFair)
};

/// Events about the fun fair's decorations.
class FunFairDecorEvents final : public Modules::Meta::ParkDecorEvents {};

}  // namespace Mirovane::Services::Events
