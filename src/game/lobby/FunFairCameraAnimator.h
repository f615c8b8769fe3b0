#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Beside the animator of the flight: its clip tells here how far it has got.
class FunFairCameraAnimator final : public Component {
public:
    /// From here on the picture fades over to the room.
    void Animator_OnFinishBegan();
    void Animator_OnFinished();

private:
    REFLECT_METHODS(Animator_OnFinishBegan, Animator_OnFinished)
    REFLECT(FunFairCameraAnimator, Component)
};

}  // namespace Mirovane::Lobby
