#pragma once
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

/// A row of dots, one a page, and a highlight that hops to the one in view.
class PaginationDots final : public Engine::Component {
public:
    void Initialize(int count, int activeIndex);
    /// Nothing happens beyond the last dot.
    void ChangeActiveIndex(int activeIndex);

protected:
    void OnDestroy() override { StopMove(); }

private:
    void StopMove();

    Engine::Ref<Engine::Transform> dotPrefab, activeDot;
    float dotMoveTime = 0.5f;
    std::vector<Engine::Ref<Engine::Transform>> dotsPool;
    Engine::TweenSequence sequence;

    REFLECT(PaginationDots, Engine::Component, dotPrefab, activeDot, dotMoveTime)
};

}  // namespace Modules::UiKit
