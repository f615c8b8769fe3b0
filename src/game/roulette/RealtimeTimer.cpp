/*
 * Runs a countdown whose start and finish are dates in CustomPrefStore, so it survives a restart.
 * The timer counts as active while both keys exist, and Tick ends it once TimeLeft reaches zero.
 * TimeLeft first corrects the stored dates if the clock went back, so merely asking for the time
 * may write to the store.
 */
#include "game/roulette/RealtimeTimer.h"

#include <algorithm>

#include "framework/prefs/CustomPrefStore.h"

namespace Mirovane {

using Modules::General::CustomPrefStore;

RealtimeTimer::RealtimeTimer(const std::string& key, std::shared_ptr<IPrefsService> prefs)
    : prefsKey(key),
      startTimeKey(key + Hc::PrefsKeys::Roulette::StartTimeKeyPostfix),
      finishTimeKey(key + Hc::PrefsKeys::Roulette::FinishTimeKeyPostfix),
      seenTimeKey(key + "seen_time_key_postfix"),
      prefsService(std::move(prefs)) {}

void RealtimeTimer::Start(float duration) {
    if (IsTimerActive()) throw InvalidOperationError("Trying to Start already active timer with key " + prefsKey);
    latestTime = Time::UtcNow();
    CustomPrefStore::SetDateTime(startTimeKey, latestTime);
    CustomPrefStore::SetDateTime(finishTimeKey, latestTime.AddSeconds(static_cast<double>(duration)));
}

void RealtimeTimer::Stop() {
    CustomPrefStore::DeleteKey(startTimeKey);
    CustomPrefStore::DeleteKey(finishTimeKey);
    CustomPrefStore::DeleteKey(seenTimeKey);
}

void RealtimeTimer::Tick() {
    if (!IsTimerActive() || !IsTimeOver()) return;
    // Stopped before the event, so that a listener can call Start again without an exception.
    Stop();
    onTimeOver.Raise();
}

bool RealtimeTimer::IsTimerActive() const { return CustomPrefStore::HasKey(startTimeKey) && CustomPrefStore::HasKey(finishTimeKey); }
// Without a stored start this is the current time, whereas FinishTime falls back to a default
// date.
DateTime RealtimeTimer::StartTime() const { return CustomPrefStore::GetOrDefault(startTimeKey, Time::UtcNow()); }
DateTime RealtimeTimer::FinishTime() const { return CustomPrefStore::GetOrDefault<DateTime>(finishTimeKey); }

TimeSpan RealtimeTimer::TimeLeft() {
    if (!IsTimerActive()) return {};
    CompensateClockChange();
    return FinishTime() - Time::UtcNow();
}

/// If the time is earlier than before, the clock was set back, so start and end are moved accordingly. The time is
/// saved once per minute, to notice this in the next run, too.
void RealtimeTimer::CompensateClockChange() {
    // In a new run latestTime is still a default date, so the stored time decides; before the
    // first save the start time stands in for it.
    const DateTime now = Time::UtcNow(), seen = CustomPrefStore::GetOrDefault(seenTimeKey, StartTime());
    // If 12:00 was seen and the clock shows 11:50, this is 10 minutes: a finish at 12:30 moves to
    // 12:20, and 30 minutes remain.
    const TimeSpan setBackBy = std::max(latestTime, seen) - now;
    latestTime = now;
    // After a set-back the new time must be saved at once, or the same difference would be
    // subtracted again on the next call.
    if (setBackBy > TimeSpan() || (now - seen).TotalSeconds() >= 60) CustomPrefStore::SetDateTime(seenTimeKey, now);
    if (setBackBy <= TimeSpan()) return;
    CustomPrefStore::SetDateTime(startTimeKey, std::max(StartTime() - setBackBy, DateTime()));
    CustomPrefStore::SetDateTime(finishTimeKey, std::max(FinishTime() - setBackBy, DateTime()));
}

}  // namespace Mirovane
