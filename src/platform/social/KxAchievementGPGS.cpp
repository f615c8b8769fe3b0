/*
 * Turns the plug-in's achievement record into an object for the game, and reports non-incremental
 * achievements through KxSocialGPGS. The percentage is calculated once, at construction, and
 * ReportProgress sends whatever percentCompleted holds when it is called.
 */
#include "platform/social/KxAchievementGPGS.h"

#include "platform/social/KxSocialGPGS.h"

namespace Modules::General {

KxAchievementGPGS::KxAchievementGPGS(const KxNativeAchievement& native)
    : id(native.id),
      lastReportedDate(native.LastReportedDate()),
      title(native.name),
      achievedDescription(native.description),
      points(static_cast<int>(native.xpValue)),
      currentSteps(native.currentSteps),
      totalSteps(native.totalSteps),
      state(native.state),
      type(native.type) {
    percentCompleted = CalculatePercentCompleted();
}

double KxAchievementGPGS::CalculatePercentCompleted() const {
    if (!IsIncremental()) return completed() ? 100 : 0;
    // The cast prevents integer division: 3 of 12 steps give 25, not 0. Without a total the result
    // is 0.
    return totalSteps > 0 ? static_cast<double>(currentSteps) / totalSteps * 100 : 0;
}

void KxAchievementGPGS::ReportProgress(Engine::Delegate<void(bool)> callback) const {
    if (IsIncremental()) throw Engine::NotImplementedError();
    KxSocialGPGS::Instance().ReportProgress(id, percentCompleted, std::move(callback));
}

}  // namespace Modules::General
