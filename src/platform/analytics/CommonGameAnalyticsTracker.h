#pragma once
#include "engine/base/DateTime.h"

namespace Modules::General {

/// Tells how long each visit to the game was, and whether players come back on the days after the first.
class CommonGameAnalyticsTracker {
public:
    static constexpr int FirstDayRetentionHoursOffset = 4;  // who starts late in the evening has not come back after midnight

    static void Initialize();
    /// The smallest date before the first launch.
    static Engine::DateTime FirstLaunchDate();
    /// Days since the first launch, when a return counts on them; -1 otherwise.
    static int CurrentRetentionDay();

private:
    static void TrySendRetentionEvent();
    static void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
};

}  // namespace Modules::General
