/*
 * Keeps the start of the current prize period and the free spin flag in the preference store;
 * setting a new start also grants a spin.
 */
#include "uikit/templates/RouletteService.h"

#include "framework/prefs/CustomPrefStore.h"

namespace Modules::UiKit {

using Engine::Time;
using General::CustomPrefStore;

DateTime RouletteService::RouletteStartTime() { return CustomPrefStore::GetOrDefault<DateTime>(TimeKey).ToUtc(); }
void RouletteService::SetRouletteStartTime(const DateTime& value) {
    CustomPrefStore::SetDateTime(TimeKey, value);
    SetIsRouletteUpdated(true);
}
bool RouletteService::IsRouletteUpdated() { return CustomPrefStore::GetBool(FreeSpinKey); }
void RouletteService::SetIsRouletteUpdated(bool value) { CustomPrefStore::SetBool(FreeSpinKey, value); }

void RouletteService::UpdateTimerStartTime(TimeSpan interval) {
    const DateTime start = RouletteStartTime(), now = Time::UtcNow();
    if ((now - start).Days() >= DaysToUpdateRouletteTimer) return SetRouletteStartTime(now);
    // Stored directly, so this correction grants no free spin.
    if (start > now) return CustomPrefStore::SetDateTime(TimeKey, now);  // the clock was set back
    if (interval <= TimeSpan()) return;
    const int64_t periods = (now - start).ticks / interval.ticks;
    // With a period of 24 hours and a start 50 hours ago, the start moves on by 48, which leaves
    // 22 hours; two missed periods still give a single spin.
    if (periods > 0) SetRouletteStartTime(start + TimeSpan{periods * interval.ticks});
}

}  // namespace Modules::UiKit
