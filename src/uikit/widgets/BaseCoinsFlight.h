#pragma once
#include "engine/tween/Tweens.h"

namespace Modules::UiKit {

/// Coins that burst out of one object and fly into another. Derived classes decide what happens if flights overlap
/// or are interrupted.
class BaseCoinsFlight : public Engine::Component {
public:
    float AnimationTime() const { return flightOutTime + flightTime; }

protected:
    explicit BaseCoinsFlight(int flyingCoinsCount = 5) : flyingCoinsCount(flyingCoinsCount) {}
    /// The coins disappear at the end.
    Engine::TweenSequence Fly(const Engine::Transform& startTransform);

private:
    Engine::SceneObject* MakeCoin(int index, const Engine::Transform& startTransform) const;

    Engine::Ref<Engine::Transform> targetRoot;
    Engine::Ref<Engine::SceneObject> coinPrefab;
    Engine::Curve flightOutCure{{{.time = 0, .value = 0, .outTangent = 2}, {.time = 1, .value = 1}}};  // slows down
    float flightOutTime = 0.25f;
    Engine::Curve flightCurve{{{.time = 0, .value = 0}, {.time = 1, .value = 1, .inTangent = 2}}};  // speeds up
    float flightTime = 0.45f;
    float scaleTime = 0.15f;
    int flyingCoinsCount;
    float movementRandomSide = 120;

    REFLECT(BaseCoinsFlight, Engine::Component, targetRoot, coinPrefab, flightOutCure, flightOutTime, flightCurve, flightTime, scaleTime,
            flyingCoinsCount, movementRandomSide)
};

}  // namespace Modules::UiKit
