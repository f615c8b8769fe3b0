#pragma once
#include "game/base/Game.h"
#include "uikit/widgets/BaseCoinsFlight.h"

namespace Mirovane {

/// Coins that burst from one position and fly to another. A new flight ends the previous one.
class CoinsFlightController final : public Modules::UiKit::BaseCoinsFlight {
public:
    CoinsFlightController() : BaseCoinsFlight(7) {}
    /// Calls back when the coins have arrived.
    void ProcessCoinsAnimation(const Transform& startTransform, const Action& onFinish);
    bool IsAnimating() const { return Tweens::IsAnyAlive(this); }

protected:
    void OnDestroy() override { Tweens::Complete(this); }

    REFLECT(CoinsFlightController, BaseCoinsFlight)
};

}  // namespace Mirovane
