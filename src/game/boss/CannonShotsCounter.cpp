/*
 * Polls the boss mode controller for the number of shots not yet launched and updates the label
 * when it changes. The first amount is set without animation; later ones punch the number.
 */
#include "game/boss/CannonShotsCounter.h"

#include "game/ServicesHub.h"
#include "game/boss/BossModeController.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/MoneyFormat.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void CannonShotsCounter::OnWake() {
    const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
    // bossModeController stays unset on this path, which makes OnUpdate return at once if it still
    // runs.
    if (level.LevelInfo().LevelType() != LevelType::Boss) return Destroy(&Owner());
    initialLocalScale = GetTransform().LocalScale();
    bossModeController = level.BossModeController();
    SetAmount(bossModeController->GetNotLaunchedGrindablesCount(), false);
}

void CannonShotsCounter::OnUpdate() {
    if (!bossModeController) return;
    const int amount = bossModeController->GetNotLaunchedGrindablesCount();
    if (amount == savedAmount) return;
    SetAmount(amount, true);
    // SetAmount has already stored the new amount, so going from 1 to 0 hides the counter in the
    // same update.
    if (savedAmount == 0) Owner().SetActive(false);
}

void CannonShotsCounter::SetAmount(int newAmount, bool shouldAnimate) {
    Tweens::Kill(this, TweenMatch::Id);
    if (shouldAnimate) {
        // A punch killed halfway leaves the scale changed; without this reset, quick successive
        // shots would add up their distortions.
        GetTransform().SetLocalScale(initialLocalScale);
        PunchNumber(*this, initialLocalScale, random).SetId(this);
    }
    amountLabel->text = MoneyFormat::GetString(newAmount);
    savedAmount = newAmount;
}

void CannonShotsCounter::OnDestroy() { Tweens::Kill(this, TweenMatch::Id); }

}  // namespace Mirovane
