#include "game/gui/CoinsFlightController.h"

#include <fmt/format.h>

#include "engine/base/Random.h"

namespace Mirovane {

void CoinsFlightController::ProcessCoinsAnimation(Transform& startTransform, Action onFinish) {
    Tweens::Complete(this);
    auto sequence = Tweens::Sequence(this);
    std::vector<Ref<SceneObject>> coins;
    for (int i = 0; i < flyingCoinsCount; ++i) {
        SceneObject* coin = Instantiate(coinPrefab.Get(), targetRoot);
        coin->SetName(fmt::format("Coin{}", i));
        Transform& place = coin->GetTransform();
        place.SetPosition(startTransform.Position());
        // The start may lie on another canvas, at another depth.
        const Vector3 start{place.LocalPosition().x, place.LocalPosition().y, 0};
        place.SetLocalPosition(start);
        place.SetLocalScale(0);
        const float x = Random::Range(-movementRandomSide, movementRandomSide);
        const float y = Random::Range(-movementRandomSide, movementRandomSide);
        sequence.Insert(0, Tweens::Scale(place, 1, scaleTime));
        sequence.Insert(0, Tweens::MoveLocal(place, start + Vector3(x, y, 0), flightOutTime).SetEase(flightOutCure));
        sequence.Insert(flightOutTime, Tweens::MoveLocal(place, Vector3(0), flightTime).SetEase(flightCurve));
        coins.emplace_back(coin);
    }
    if (onFinish) sequence.Then(onFinish);
    sequence.OnComplete([coins] {
        for (SceneObject* coin : coins) Destroy(coin);
    });
}

}  // namespace Mirovane
