#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane::Lobby {

/// A ball that hops to and fro now and then, nobody knows why.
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
