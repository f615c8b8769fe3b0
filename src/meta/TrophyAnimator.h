#pragma once
#include "engine/animation/Animator.h"

namespace Modules::Meta {

using namespace Engine;

/// Lets a trophy appear, float or stand.
class TrophyAnimator final : public Component {
public:
    /// It has finished appearing.
    Event<TrophyAnimator*> AppearanceExit;

    void RunAppearanceToFloat() { Appear("AppearanceToFloat"); }
    void RunAppearanceToIdle() { Appear("AppearanceToIdle"); }
    /// From this very frame on.
    void RunIdle();

protected:
    void OnWake() override { trophyAnimator = GetComponentInChildren<Animator>(true); }

private:
    void Appear(const char* trigger);

    Ref<Animator> trophyAnimator;
    REFLECT(TrophyAnimator, Component)
};

}  // namespace Modules::Meta
