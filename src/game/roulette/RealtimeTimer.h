#pragma once
#include "engine/base/Time.h"
#include "game/base/PrefsService.h"

namespace Mirovane {

/// A countdown in real time that runs on while the game is closed: it keeps its start and its end in the
/// preferences. When somebody sets the clock back, it goes on from where it was.
class RealtimeTimer final : public Object {
public:
    RealtimeTimer(const std::string& prefsKey, std::shared_ptr<IPrefsService> prefsService);

    /// It has run down, and stopped.
    Event<> onTimeOver;

    /// An invalid operation while it runs.
    void Start(float duration);
    void Stop();
    /// Whoever waits for the end calls this now and then.
    void Tick();

    bool IsTimerActive() const;
    bool IsTimeOver() { return TimeLeft().TotalSeconds() <= 0; }
    /// Zero while it does not run; negative once it should have ended.
    TimeSpan TimeLeft();
    DateTime StartTime() const;
    DateTime FinishTime() const;

private:
    void FollowClock();

    std::string prefsKey, startTimeKey, finishTimeKey, seenTimeKey;
    std::shared_ptr<IPrefsService> prefsService;
    DateTime latestTime;  // that was seen in this run
};

}  // namespace Mirovane
