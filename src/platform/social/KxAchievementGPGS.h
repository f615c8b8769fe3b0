/*
 * Holds a copy of one achievement record and the percentage derived from it. Whether it is hidden
 * or completed follows from state, and type decides whether steps count towards the percentage.
 * The fields are public and percentCompleted doesn't follow them, so after changing state, type or
 * steps, assign the result of CalculatePercentCompleted to it.
 */
#pragma once
#include "engine/base/Delegate.h"
#include "platform/social/KxNativeRecords.h"

namespace Engine {
class Texture;
}

namespace Modules::General {

/// An achievement with the player's progress.
class KxAchievementGPGS {
public:
    KxAchievementGPGS() = default;
    explicit KxAchievementGPGS(const KxNativeAchievement& nativeAchievement);

    std::string id;
    double percentCompleted = 0;
    Engine::DateTime lastReportedDate;
    std::string title, achievedDescription;
    int points = 0, currentSteps = 0, totalSteps = 0;
    KxAchievementState state = KxAchievementState::Unlocked;
    KxAchievementType type = KxAchievementType::Standart;

    // The plug-in's record has a single description, so locked and unlocked achievements share it.
    const std::string& unachievedDescription() const { return achievedDescription; }
    /// Null, since the plug-in doesn't provide it.
    const Engine::Texture* image() const { return nullptr; }
    bool hidden() const { return state == KxAchievementState::Hidden; }
    bool completed() const { return state == KxAchievementState::Unlocked; }
    bool IsIncremental() const { return type == KxAchievementType::Incremental; }
    double CalculatePercentCompleted() const;

    /// Throws for incremental achievements.
    void ReportProgress(Engine::Delegate<void(bool)> callback) const;
};

}  // namespace Modules::General
