#pragma once
#include "engine/base/DateTime.h"

namespace Modules::General {

/// Reports session lengths, and whether players return on the two days after the first.
class CommonGameAnalyticsTracker {
public:
    static constexpr int FirstDayRetentionHoursOffset = 4;  // playing past midnight on the first evening doesn't count as a return

    static void Initialize();
    /// DateTime() before the first launch.
    static Engine::DateTime FirstLaunchDate();
    /// 1 or 2 on the days on which a return counts, otherwise -1.
    static int CurrentRetentionDay();

private:
    static void TrySendRetentionEvent();
    static void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
};

}  // namespace Modules::General
