#pragma once
#include "uikit/widgets/BaseCoinsFlight.h"

namespace Modules::UiKit {

/// The kit's flight of coins. Several may be under way side by side.
class CoinsFlightController final : public BaseCoinsFlight {
public:
    /// Calls back when the coins have gone.
    void ProcessCoinsAnimation(const Engine::Transform& startTransform, const Engine::Action& onFinished) {
        Fly(startTransform).SetTarget(this).OnComplete(onFinished);
    }

protected:
    void OnDisable() override { Engine::Tweens::Complete(this, Engine::TweenMatch::Target); }

    REFLECT(CoinsFlightController, BaseCoinsFlight)
};

}  // namespace Modules::UiKit
