#pragma once
#include "engine/base/Time.h"

namespace Modules::UiKit {

using Engine::DateTime;
using Engine::TimeSpan;

/// When new prizes and the next free spin are due. Stored between runs.
class RouletteService {
public:
    static constexpr int DaysToUpdateRouletteTimer = 7;
    static constexpr const char *TimeKey = "roulette_time", *FreeSpinKey = "roulette_free_spin";

    /// In UTC, since local clocks may change within a period.
    static DateTime RouletteStartTime();
    /// Also grants a free spin.
    static void SetRouletteStartTime(const DateTime& value);
    static bool IsRouletteUpdated();
    static void SetIsRouletteUpdated(bool value);
    /// Negative once the period is over.
    static TimeSpan TimeLeft(TimeSpan interval) { return RouletteStartTime() - Engine::Time::UtcNow() + interval; }
    /// Advances by whole periods; after a week without a visit it restarts now.
    static void UpdateTimerStartTime(TimeSpan interval);
};

}  // namespace Modules::UiKit
