#include "uikit/widgets/BaseCoinsFlight.h"

#include <fmt/format.h>

#include "engine/base/Random.h"

namespace Modules::UiKit {

namespace Tweens = Engine::Tweens;
using Engine::Random;
using Engine::Ref;
using Engine::SceneObject;
using Engine::Vector3;

SceneObject* BaseCoinsFlight::MakeCoin(int index, const Engine::Transform& startTransform) const {
    SceneObject* coin = Engine::Instantiate(coinPrefab.Get(), targetRoot);
    coin->SetName(fmt::format("Coin{}", index));
    Engine::Transform& transform = coin->GetTransform();
    transform.SetPosition(startTransform.Position());
    // The start may be on another canvas, at a different depth.
    transform.SetLocalPosition({transform.LocalPosition().x, transform.LocalPosition().y, 0});
    transform.SetLocalScale(0);
    return coin;
}

Engine::TweenSequence BaseCoinsFlight::Fly(const Engine::Transform& startTransform) {
    auto sequence = Tweens::Sequence();
    std::vector<Ref<SceneObject>> coins;
    for (int i = 0; i < flyingCoinsCount; ++i) {
        SceneObject* coin = MakeCoin(i, startTransform);
        const float x = Random::Range(-movementRandomSide, movementRandomSide);
        const float y = Random::Range(-movementRandomSide, movementRandomSide);
        const Vector3 spread = coin->GetTransform().LocalPosition() + Vector3(x, y, 0);
        sequence.Insert(0, Tweens::Scale(coin, 1, scaleTime));
        sequence.Insert(0, Tweens::MoveLocal(coin, spread, flightOutTime).SetEase(flightOutCure));
        sequence.Insert(flightOutTime, Tweens::MoveLocal(coin, Vector3(0), flightTime).SetEase(flightCurve));
        coins.emplace_back(coin);
    }
    return sequence.OnComplete([coins] {
        for (SceneObject* coin : coins) Engine::Destroy(coin);
    });
}

}  // namespace Modules::UiKit
