#pragma once
#include "game/base/FunFairEvents.h"
#include "game/base/Game.h"
#include "meta/ParkEvents.h"

namespace Mirovane::Services::Events {

/// The fun fair: its shows, its camera and its free look.
class FunFairEvents final : public Modules::Meta::ParkEvents {
public:
    GAME_EVENT(FunFairShowed, ShowFunFair)
};

/// Decorations put up at the fun fair.
class FunFairDecorEvents final : public Modules::Meta::ParkDecorEvents {};

}  // namespace Mirovane::Services::Events
