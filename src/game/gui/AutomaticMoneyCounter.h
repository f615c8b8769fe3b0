#pragma once
#include "engine/base/Random.h"
#include "engine/ui/Label.h"
#include "game/gui/CoinsFlightController.h"

namespace Hc::Services {
class ICurrencyService;
class ISoundsService;
}  // namespace Hc::Services

namespace Mirovane {

/// Shows the player's money and updates itself; winnings fly in before they are counted.
class AutomaticMoneyCounter final : public Component {
public:
    /// Raised when the counting animation has finished.
    Event<AutomaticMoneyCounter*> AnimationFinished;

    void SetAmount(int newAmount, bool shouldAnimate);
    /// Where the coins start.
    void SetFlyAnimationRoot(Transform* root) { flyAnimationRoot = root; }
    bool IsAnimating() const;

    // The two steps of the animation.
    void ShowFlyAnimation(Transform* animationRoot, const Action& onFinish);
    void ShowChangeAnimation(int amount, int newAmount);

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    Ref<Label> moneyLabel;
    Ref<CoinsFlightController> flightController;
    ICurrencyService* currencyService = nullptr;
    ISoundsService* soundsService = nullptr;
    int savedAmount = 0;
    Vector3 initialLocalScale{1, 1, 1};
    RandomSource random{Random::CosmeticSeed()};
    Ref<Transform> flyAnimationRoot;

    REFLECT(AutomaticMoneyCounter, Component, moneyLabel, flightController, flyAnimationRoot)
};

/// Briefly enlarges a number that has changed, by a random amount.
TweenSequence PunchNumber(const Component& widget, const Vector3& restScale, RandomSource& random);

}  // namespace Mirovane
