/*
 * Polls the player's money every frame and animates the label towards it. A gain first sends coins
 * flying and then counts up; a loss counts down at once. savedAmount already holds the new value
 * while the label is still catching up, so one change starts one animation.
 */
#include "game/gui/AutomaticMoneyCounter.h"

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/gui/MoneyFormat.h"
#include "game/sound/AudioKeys.h"
#include "game/sound/SoundsService.h"

namespace Mirovane {

void AutomaticMoneyCounter::OnWake() {
    currencyService = &ServicesHub::Instance().CurrencyService();
    soundsService = &ServicesHub::Instance().Sounds();
    // Shown without animation, so the rest scale, which is stored on the next line, isn't needed
    // yet.
    SetAmount(currencyService->GetMoney(), false);
    initialLocalScale = GetTransform().LocalScale();
}

void AutomaticMoneyCounter::OnUpdate() {
    const int money = currencyService->GetMoney();
    if (money != savedAmount) SetAmount(money, true);
}

void AutomaticMoneyCounter::SetAmount(int newAmount, bool shouldAnimate) {
    Tweens::Kill(this, TweenMatch::Id);
    // Going from 100 to 150 starts a flight. If 30 is spent meanwhile, savedAmount becomes 120 and
    // the label counts from 150 to 120; the flight's end then finds 120 < 150 and leaves the label
    // alone.
    const int old = std::exchange(savedAmount, newAmount);
    if (!shouldAnimate) moneyLabel->text = MoneyFormat::GetString(newAmount);
    else if (old < newAmount)
        ShowFlyAnimation(flyAnimationRoot, {this, [this, old, newAmount] {
                                                if (savedAmount >= newAmount) ShowChangeAnimation(old, newAmount);  // not spent meanwhile
                                            }});
    else ShowChangeAnimation(old, newAmount);
}

void AutomaticMoneyCounter::ShowFlyAnimation(Transform* animationRoot, const Action& onFinish) {
    soundsService->Play(Sounds::AudioKeys::Ui::MoneyFlying);
    // Without a controller or a starting point there is no flight, but onFinish must still run, or
    // the label would keep the old amount.
    if (flightController && animationRoot) flightController->ProcessCoinsAnimation(*animationRoot, onFinish);
    else onFinish();
}

void AutomaticMoneyCounter::ShowChangeAnimation(int amount, int newAmount) {
    Tweens::Kill(this, TweenMatch::Id);
    // A punch that was killed halfway leaves the widget enlarged, so the scale is reset first.
    GetTransform().SetLocalScale(initialLocalScale);
    // The count is inserted at 0 and runs for one second alongside the punch.
    PunchNumber(*this, initialLocalScale, random)
        .SetId(this)
        .Insert(0, Tweens::Value(amount, newAmount, 1, [this](int value) { moneyLabel->text = MoneyFormat::GetString(value); })
                       .SetEase(Ease::Linear))
        .Then([this] { AnimationFinished.Raise(this); });
}

bool AutomaticMoneyCounter::IsAnimating() const {
    return Tweens::IsAnyAlive(this, TweenMatch::Id) || (flightController && flightController->IsAnimating());
}

TweenSequence PunchNumber(const Component& widget, const Vector3& restScale, RandomSource& random) {
    // A random value of 0.5 gives strength 0.7: the widget grows by 0.196 in width and 0.098 in
    // height within 0.126 seconds, and shrinks back in 0.063.
    const float strength = 0.4f + 0.6f * static_cast<float>(random.NextDouble());
    return Tweens::Sequence()
        .Append(Tweens::Scale(widget, restScale + Vector3(0.28f, 0.14f, 0) * strength, 0.18f * strength).SetEase(Ease::OutQuint))
        .Append(Tweens::Scale(widget, restScale, 0.09f * strength).SetEase(Ease::InQuint));
}

}  // namespace Mirovane
