#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// An indicator that moves back and forth until the player fires; its value at that time is the aim.
class ICannonBar {
public:
    virtual ~ICannonBar() = default;
    virtual void Restart() = 0;
    virtual void Stop() = 0;
};

}  // namespace Mirovane
