/*
 * Picks a hand pose in each late update from the touch state, the grinding progress and the
 * player's level, and passes it to the animator as an integer. No pose is remembered between
 * frames.
 */
#include "game/grinding/HoldHint.h"

#include "game/ServicesHub.h"
#include "game/base/PlayerDataService.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindingController.h"
#include "game/grinding/StickInputRepository.h"
#include "game/levels/LevelService.h"

namespace Mirovane {

void HoldHint::OnWake() {
    levelService = &ServicesHub::Instance().LevelService();
    playerData = &ServicesHub::Instance().PlayerDataService();
}

void HoldHint::OnLateUpdate() {
    const IStickInput* input = StickInputRepository::Instance().Input();
    const bool isTouching = input && input->IsTouching();
    animator->SetInteger("Pose", static_cast<int>(Choose(isTouching)));
}

HoldHint::Pose HoldHint::Choose(bool isTouching) {
    const LevelController* level = levelService->ActiveLevel();
    const GrindableRoot* grindable = level && level->GrindingController() ? level->GrindingController()->ActiveGrindable() : nullptr;
    const GrindProgress* progress = grindable ? GrindableRootExtension::GetProgress(*grindable) : nullptr;
    const bool isSteered = grindable && grindable->IsSteered();
    // Comes before the visibility check below, so the drag pose can replace the menu's hint in the
    // same frame.
    if (isSteered) menu->SetActive(false);
    if (menu->IsActive() || !progress || !progress->IsEnabled()) return Pose::Hidden;
    if (!isTouching) return isSteered ? Pose::Drag : Pose::Press;
    // Level 3 still shows a hand during a touch, level 4 doesn't. The check follows the untouched
    // case, so Press and Drag still appear there.
    if (playerData->CurrentLevel() > LevelsToLearn) return Pose::Hidden;
    if (level->GrindingController()->IsAutoLaunchProgressAchieved()) return Pose::LetGo;
    return isSteered ? Pose::Drag : Pose::Hold;
}

}  // namespace Mirovane
