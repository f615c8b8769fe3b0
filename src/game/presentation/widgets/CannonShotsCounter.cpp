/*
 * Shows how many shots are left in a boss level, with a punch of the number at each change. It
 * compares the count on every update and hides itself at zero.
 */
#include "game/presentation/widgets/CannonShotsCounter.h"

#include "game/core/level/LevelService.h"
#include "game/core/services/ServicesHub.h"
#include "game/gameplay/BossModeController.h"
#include "game/presentation/widgets/AutomaticMoneyCounter.h"
#include "game/presentation/widgets/MoneyFormat.h"

namespace Mirovane {

void CannonShotsCounter::OnWake() {
    const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
    // In other levels bossModeController stays null, which also stops OnUpdate from going further.
    if (level.LevelInfo().LevelType() != LevelType::Boss) return Destroy(&Owner());
    initialLocalScale = GetTransform().LocalScale();
    bossModeController = level.BossModeController();
    SetAmount(bossModeController->GetNotLaunchedGrindablesCount(), false);
}

void CannonShotsCounter::OnUpdate() {
    if (!bossModeController) return;
    const int amount = bossModeController->GetNotLaunchedGrindablesCount();
    // Without this the punch would restart on every update.
    if (amount == savedAmount) return;
    SetAmount(amount, true);
    if (savedAmount == 0) Owner().SetActive(false);
}

void CannonShotsCounter::SetAmount(int newAmount, bool shouldAnimate) {
    Tweens::Kill(this, TweenMatch::Id);
    if (shouldAnimate) {
        // A punch that is cut short can leave the label at an odd size, so the next one starts
        // from the original scale.
        GetTransform().SetLocalScale(initialLocalScale);
        // The id lets the Kill calls in this class find the tween.
        PunchOfNumber(*this, initialLocalScale, random).SetId(this);
    }
    amountLabel->text = MoneyFormat::GetString(newAmount);
    savedAmount = newAmount;
}

void CannonShotsCounter::OnDestroy() { Tweens::Kill(this, TweenMatch::Id); }

}  // namespace Mirovane
