#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// Handles the events of the camera flight's clip. Put it on the animator's object.
class FunFairCameraAnimator final : public Component {
public:
    /// Starts to fade from the fair to the room.
    void Animator_OnFinishBegan();
    void Animator_OnFinished();

private:
    REFLECT_METHODS(Animator_OnFinishBegan, Animator_OnFinished)
    REFLECT(FunFairCameraAnimator, Component)
};

}  // namespace Mirovane::Lobby
