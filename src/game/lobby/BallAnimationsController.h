#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A ball that occasionally hops back and forth.
class BallAnimationsController final : public Component {
public:
    void PlayJump(bool isLeft);

protected:
    void OnDestroy() override;

private:
    Ref<Animator> animator;
    REFLECT(BallAnimationsController, Component, animator)
};

}  // namespace Mirovane::Lobby
