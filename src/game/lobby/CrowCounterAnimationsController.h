#pragma once
#include "engine/animation/Animator.h"
#include "game/lobby/CrowCounterAnimations.h"

namespace Mirovane::Lobby {

/// A crow that lands on the counter, hops along it and pecks.
class CrowCounterAnimationsController final : public Component {
public:
    void Initialize(const CrowCounterAnimations& newAnimations);
    void Appear();

protected:
    void OnDestroy() override;

private:
    /// Places it there, facing the target.
    void Stand(const Vector3& position, const Vector3& target);

    CrowCounterAnimations animations;
    Ref<Animator> animator;
    REFLECT(CrowCounterAnimationsController, Component)
};

}  // namespace Mirovane::Lobby
