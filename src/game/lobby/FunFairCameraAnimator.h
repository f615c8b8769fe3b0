#pragma once
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// On the object of the flight's animator; called by its clip.
class FunFairCameraAnimator final : public Component {
public:
    /// From now on the view fades to the room.
    void Animator_OnFinishBegan();
    void Animator_OnFinished();

private:
    REFLECT_METHODS(Animator_OnFinishBegan, Animator_OnFinished)
    REFLECT(FunFairCameraAnimator, Component)
};

}  // namespace Mirovane::Lobby
