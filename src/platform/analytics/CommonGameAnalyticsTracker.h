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
    static void SetFirstLaunchDate(const Engine::DateTime& value);
    /// 1 or 2 on the days on which a return counts, otherwise -1.
    static int CurrentRetentionDay();
    /// Reports the player's return, once for each of these days.
    static void TrySendRetentionEvent();
    static std::string RetentionEventName(int day) { return "retention_" + std::to_string(day); }
    /// False once it has been sent.
    static bool IsRetentionEventAvailable(const std::string& name);
    static void SaveRetentionEvent(const std::string& name);

private:
    static void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
};

}  // namespace Modules::General
