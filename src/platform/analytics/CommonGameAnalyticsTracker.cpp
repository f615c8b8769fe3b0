/*
 * Turns program starts and background changes into session and retention events. Initialize
 * reports a due return, starts the first session and subscribes to the application's state; from
 * then on, entering the background finishes a session and coming back starts another. The first
 * launch date and the retention events already sent are kept in CustomPrefStore, so they outlast
 * the program.
 */
#include "platform/analytics/CommonGameAnalyticsTracker.h"

#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/activity/KxApplicationStateRegister.h"
#include "platform/analytics/AnalyticsManager.h"
#include "platform/analytics/CommonEvents.h"

namespace Modules::General {

using namespace Engine;

static constexpr const char* FirstLaunchKey = "first_launch";

static double sessionStartTimeInSeconds = 0;  // the first session starts with the program
static const Statics::Reset reset{[] { sessionStartTimeInSeconds = 0; }};

void CommonGameAnalyticsTracker::Initialize() {
    TrySendRetentionEvent();
    CommonEvents::SendSessionStart();
    KxApplicationStateRegister::OnApplicationEnteredBackground().Add(
        &CommonGameAnalyticsTracker::KxApplicationStateRegister_OnApplicationEnteredBackground);
}

DateTime CommonGameAnalyticsTracker::FirstLaunchDate() { return CustomPrefStore::GetOrDefault<DateTime>(FirstLaunchKey); }

void CommonGameAnalyticsTracker::SetFirstLaunchDate(const DateTime& value) { CustomPrefStore::SetDateTime(FirstLaunchKey, value, true); }

int CommonGameAnalyticsTracker::CurrentRetentionDay() {
    const DateTime first = FirstLaunchDate(), now = Time::LocalNow();
    // No stored date means that this is the first launch. After a first launch at 22:00, playing
    // at 01:00 is only 3 hours later and gives -1.
    if (first == DateTime() || (now - first).TotalHours() < FirstDayRetentionHoursOffset) return -1;
    // Counts from midnight of the first day, so calendar days matter. First launch Monday 22:00,
    // now Tuesday 02:00: 26 hours since Monday 00:00, so day 1.
    const int day = (now - first.Date()).Days();
    return day == 1 || day == 2 ? day : -1;
}

bool CommonGameAnalyticsTracker::IsRetentionEventAvailable(const std::string& name) { return !CustomPrefStore::GetBool(name); }
void CommonGameAnalyticsTracker::SaveRetentionEvent(const std::string& name) { CustomPrefStore::SetBool(name, true); }

void CommonGameAnalyticsTracker::TrySendRetentionEvent() {
    const int day = CurrentRetentionDay();
    const std::string name = RetentionEventName(day);
    if (day != -1 && IsRetentionEventAvailable(name)) {
        AnalyticsManager::Instance().SendEvent(name);
        SaveRetentionEvent(name);
    } else if (FirstLaunchDate() == DateTime()) {
        // Stored only while there is no date, because overwriting it would restart the count of
        // days.
        SetFirstLaunchDate(Time::LocalNow());
    }
}

void CommonGameAnalyticsTracker::KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground) {
    const double now = Time::RealSinceStart();
    // The part of a second is cut off: a session from 100.0 to 160.7 is reported as 60.
    if (isEnteredBackground) return CommonEvents::SendSessionFinish(static_cast<int>(now - sessionStartTimeInSeconds));
    sessionStartTimeInSeconds = now;
    CommonEvents::SendSessionStart();
}

}  // namespace Modules::General
