#pragma once
#include "engine/base/Time.h"

namespace Modules::UiKit {

using Engine::DateTime;
using Engine::TimeSpan;

/// When there are new prizes and a free spin. Both are remembered from run to run.
class RouletteService {
public:
    static constexpr int DaysToUpdateRouletteTimer = 7;
    static constexpr const char *TimeKey = "roulette_time", *FreeSpinKey = "roulette_free_spin";

    static DateTime RouletteStartTime();
    /// Brings a free spin, too.
    static void SetRouletteStartTime(const DateTime& value);
    static bool IsRouletteUpdated();
    static void SetIsRouletteUpdated(bool value);
    /// Negative once a period is over.
    static TimeSpan TimeLeft(TimeSpan interval) { return RouletteStartTime() - Engine::Time::LocalNow() + interval; }
    /// After a week everything begins anew, before that only whole periods count.
    static void UpdateTimerStartTime(TimeSpan interval);
};

}  // namespace Modules::UiKit
