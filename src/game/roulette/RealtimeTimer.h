#pragma once
#include "engine/base/Time.h"
#include "game/base/PrefsService.h"

namespace Mirovane {

/// A countdown in real time that continues while the game is closed: start and end are stored in the
/// preferences. If the clock is set back, it continues from where it was.
class RealtimeTimer final : public Object {
public:
    RealtimeTimer(const std::string& prefsKey, std::shared_ptr<IPrefsService> prefsService);

    /// Raised when the time is over and the timer has stopped.
    Event<> onTimeOver;

    /// Throws an invalid-operation error if it is already running.
    void Start(float duration);
    void Stop();
    /// Must be called regularly for onTimeOver to be raised.
    void Tick();

    bool IsTimerActive() const;
    bool IsTimeOver() { return TimeLeft().TotalSeconds() <= 0; }
    /// Zero if it isn't running; negative if it should already have ended.
    TimeSpan TimeLeft();
    DateTime StartTime() const;
    DateTime FinishTime() const;

private:
    void CompensateClockChange();

    std::string prefsKey, startTimeKey, finishTimeKey, seenTimeKey;
    std::shared_ptr<IPrefsService> prefsService;  // currently unused
    DateTime latestTime;                          // latest time seen in this run
};

}  // namespace Mirovane
