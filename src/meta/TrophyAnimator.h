#pragma once
#include "engine/animation/Animator.h"

namespace Modules::Meta {

using namespace Engine;

/// Plays a trophy's animations: it appears, then floats or stands on its shelf.
class TrophyAnimator final : public Component {
public:
    /// Raised when it has finished appearing.
    Event<TrophyAnimator*> AppearanceExit;

    void RunAppearanceToFloat() { Appear("AppearanceToFloat"); }
    void RunAppearanceToIdle() { Appear("AppearanceToIdle"); }
    /// Applies the first pose immediately.
    void RunIdle();

protected:
    void OnWake() override { trophyAnimator = GetComponentInChildren<Animator>(); }
    void OnEnable() override;

private:
    void Appear(const char* trigger);

    Ref<Animator> trophyAnimator;
    REFLECT(TrophyAnimator, Component)
};

}  // namespace Modules::Meta
