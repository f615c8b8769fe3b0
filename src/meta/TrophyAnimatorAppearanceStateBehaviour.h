#pragma once
#include "engine/animation/Animator.h"

namespace Modules::Meta {

using namespace Engine;

/// For animator states in which a trophy appears.
class TrophyAnimatorAppearanceStateBehaviour final : public StateBehaviour {
public:
    Event<> Exit;
    void OnStateExit(Animator&) override { Exit.Raise(); }

private:
    REFLECT(TrophyAnimatorAppearanceStateBehaviour, StateBehaviour)
};

}  // namespace Modules::Meta
