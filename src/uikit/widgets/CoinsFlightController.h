#pragma once
#include "uikit/widgets/BaseCoinsFlight.h"

namespace Modules::UiKit {

/// The kit's standard coin flight. Several can run at the same time.
class CoinsFlightController final : public BaseCoinsFlight {
public:
    /// Calls back once the coins have disappeared.
    void ProcessCoinsAnimation(const Engine::Transform& startTransform, const Engine::Action& onFinished) {
        Fly(startTransform).SetTarget(this).OnComplete(onFinished);
    }

protected:
    void OnDisable() override { Engine::Tweens::Complete(this, Engine::TweenMatch::Target); }

    REFLECT(CoinsFlightController, BaseCoinsFlight)
};

}  // namespace Modules::UiKit
