#pragma once
#include "engine/base/DateTime.h"

namespace Modules::General {

/// Reports session lengths, and whether players return on the days after the first.
class CommonGameAnalyticsTracker {
public:
    static constexpr int FirstDayRetentionHoursOffset = 4;  // playing past midnight on the first evening doesn't count as a return

    static void Initialize();
    /// DateTime's minimum before the first launch.
    static Engine::DateTime FirstLaunchDate();
    /// Days since the first launch if returns are counted on that day, otherwise -1.
    static int CurrentRetentionDay();

private:
    static void TrySendRetentionEvent();
    static void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
};

}  // namespace Modules::General
