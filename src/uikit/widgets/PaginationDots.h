#pragma once
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

/// A row of dots, one per page, with the current one highlighted.
class PaginationDots final : public Engine::Component {
public:
    void Initialize(int count, int activeIndex);
    /// No-op if the index is out of range.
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
