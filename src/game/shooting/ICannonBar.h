#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// What sweeps back and forth until the player fires: its value then is the aim.
class ICannonBar {
public:
    virtual ~ICannonBar() = default;
    virtual void Restart() = 0;
    virtual void Stop() = 0;
};

}  // namespace Mirovane
