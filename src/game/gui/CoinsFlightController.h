#pragma once
#include "engine/tween/Tweens.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Coins that burst from one place and fly into another, one flight at a time.
class CoinsFlightController final : public Component {
public:
    float AnimationTime() const { return flightOutTime + flightTime; }
    /// Calls back when the coins have arrived.
    void ProcessCoinsAnimation(Transform& startTransform, Action onFinish);
    bool IsAnimating() const { return Tweens::IsAnyAlive(this); }

protected:
    void OnDestroy() override { Tweens::Complete(this); }

private:
    Ref<Transform> targetRoot;
    Ref<SceneObject> coinPrefab;
    Curve flightOutCure = Curve::EaseInOut(0, 0, 1, 1);
    float flightOutTime = 0.25f;
    Curve flightCurve = Curve::EaseInOut(0, 0, 1, 1);
    float flightTime = 0.45f;
    float scaleTime = 0.15f;
    int flyingCoinsCount = 7;
    float movementRandomSide = 120;

    REFLECT(CoinsFlightController, Component, targetRoot, coinPrefab, flightOutCure, flightOutTime, flightCurve, flightTime, scaleTime,
            flyingCoinsCount, movementRandomSide)
};

}  // namespace Mirovane
