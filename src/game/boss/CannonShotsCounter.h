#pragma once
#include "engine/base/Random.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

class BossModeController;

/// Shows how many shots are left against a boss. Removes itself in other levels.
class CannonShotsCounter final : public Component {
public:
    void SetAmount(int newAmount, bool shouldAnimate);

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Ref<Label> amountLabel;
    int savedAmount = 0;
    Vector3 initialLocalScale{1, 1, 1};
    RandomSource random{Random::CosmeticSeed()};
    Ref<BossModeController> bossModeController;
    REFLECT(CannonShotsCounter, Component, amountLabel)
};

}  // namespace Mirovane
