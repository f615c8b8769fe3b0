#pragma once
#include "engine/animation/Animator.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Notifies the judge when to hold something up.
class JudgeScoreAnimationState final : public StateBehaviour {
public:
    void OnStateEnter(Animator& animator) override;
    void OnStateExit(Animator& animator) override;

private:
    REFLECT(JudgeScoreAnimationState, StateBehaviour)
};

}  // namespace Mirovane
