/*
 * Plans notifications when the game goes to the background and clears them when it comes back.
 * Each plan is made from scratch: the novice and roulette notifications come first, and the days
 * they take are then left out of the daily series. All times pass through the same clamp to
 * daytime hours before they reach the phone.
 */
#include "game/reminders/LocalNotificationsService.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "framework/extensions/ArrayExtension.h"
#include "game/base/PlayerDataService.h"
#include "game/roulette/RouletteService.h"
#include "platform/activity/KxApplicationStateRegister.h"
#include "platform/notifications/MotorNotificationManager.h"

namespace Hc::Services {

using Modules::General::ArrayExtension;
using Modules::Notification::MotorNotificationManager;

// Date() drops the time of day, so 15:20 becomes 10:00 on the same day: 10 * 3600 seconds after
// midnight.
static DateTime AtStartHour(const DateTime& day) { return day.Date().AddSeconds(LocalNotificationServiceImpl::StartHour * 3600); }

// Returns the clamped time, not the one asked for. RescheduleAll needs the day on which the
// notification will really appear.
static ScheduledLocalNotification ScheduleWithDef(const std::string& id, const LocalNotificationDef& def, const DateTime& fireDateTime) {
    const DateTime clamped = LocalNotificationServiceImpl::GetDayClampedDateTime(fireDateTime);
    return {MotorNotificationManager::ScheduleLocalNotification(id, def.Title, def.Text, clamped), clamped};
}

LocalNotificationServiceImpl::LocalNotificationServiceImpl(std::shared_ptr<IPlayerDataService> playerData,
                                                           std::shared_ptr<IRouletteService> roulette,
                                                           std::shared_ptr<ICurrencyService> currency)
    : playerDataService(std::move(playerData)), rouletteService(std::move(roulette)), currencyService(std::move(currency)) {}

void LocalNotificationServiceImpl::Start() {
    MotorNotificationManager::Initialize();
    // Removes what an earlier run had planned, since the player is now back.
    MotorNotificationManager::ClearAllNotifications();
    Modules::General::KxApplicationStateRegister::OnApplicationEnteredBackground().Add(
        this, &LocalNotificationServiceImpl::KxApplicationStateRegister_OnApplicationEnteredBackground);
}

void LocalNotificationServiceImpl::KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground) {
    // Players who had their data deleted get no notifications.
    auto* privacy = Modules::General::Services::PrivacyManager();
    // A missing privacy manager counts as no deletion. Returning to the game takes the other
    // branch, so nothing planned is left during play.
    if (isEnteredBackground && !(privacy && privacy->WasPersonalDataDeleted())) RescheduleAll();
    else MotorNotificationManager::ClearAllNotifications();
}

DateTime LocalNotificationServiceImpl::GetDayClampedDateTime(const DateTime& dateTime) {
    // 08:30 moves to 10:00 on the same day.
    if (dateTime.Hour() < StartHour) return AtStartHour(dateTime);
    // Only whole hours are compared: 22:59 is kept, while 23:00 moves to 10:00 on the next day.
    return dateTime.Hour() > EndHour ? AtStartHour(dateTime.AddDays(1)) : dateTime;
}

void LocalNotificationServiceImpl::RescheduleAll() {
    // The game can go to the background many times, and without this each time would add another
    // full set.
    MotorNotificationManager::ClearAllNotifications();
    std::vector<DateTime> scheduledTimes;
    // A notification that does not apply is empty and excludes no day.
    for (const auto& scheduled : {ScheduleNovice(), ScheduleRoulette()})
        if (scheduled) scheduledTimes.push_back(scheduled->FireDateTime);
    ScheduleDaily(scheduledTimes);
}

std::optional<ScheduledLocalNotification> LocalNotificationServiceImpl::ScheduleNovice() {
    // Levels up to and including 3 count as the first ones.
    if (playerDataService->CurrentLevel() > 3) return {};
    // Leaving at 21:15 gives 22:15, which is kept. Leaving at 22:15 gives 23:15, which becomes
    // 10:00 the next morning.
    return ScheduleWithDef(Random::NewGuid(), ArrayExtension::RandomObject(LocalNotificationDefs::Novice),
                           Time::LocalNow().AddSeconds(3600));
}

std::optional<ScheduledLocalNotification> LocalNotificationServiceImpl::ScheduleRoulette() {
    if (!rouletteService->IsUnlocked()) return {};
    // Done before the remaining time is read, so that the time belongs to the current state of the
    // roulette.
    rouletteService->TryRefresh();
    const DateTime refresh = Time::UtcNow() + rouletteService->TimeUntilRefresh();  // local clocks may change before then
    // The clamp compares local hours, so the UTC time has to be converted first.
    return ScheduleWithDef(Random::NewGuid(), LocalNotificationDefs::Roulette, refresh.ToLocal());
}

// Finds the first start hour that lies at least a full day after the first launch. The result is
// always at 10:00.
DateTime LocalNotificationServiceImpl::FirstDay() const {
    playerDataService->WriteFirstLaunchDateTimeIfNeeded();  // the developer menu can delete all data while the game runs
    const DateTime now = Time::LocalNow(), today = AtStartHour(now);
    const DateTime firstLaunch = std::min(playerDataService->FirstLaunchDateTime(), now);  // the clock may have been ahead then
    const DateTime earliest = firstLaunch.AddDays(1);
    if (today >= earliest) return today;
    // A first launch on Monday at 15:00 makes Tuesday 15:00 the earliest time. Tuesday 10:00 is
    // too soon, so the result is Wednesday 10:00. A launch on Monday at 08:00 allows Tuesday
    // 10:00.
    const DateTime next = AtStartHour(GetDayClampedDateTime(earliest));
    return next >= earliest ? next : next.AddDays(1);
}

void LocalNotificationServiceImpl::ScheduleDaily(const std::vector<DateTime>& excludedDateTimes) {
    const DateTime first = FirstDay();
    std::vector<LocalNotificationDef> defs = LocalNotificationDefs::GenerateDaily(*currencyService);
    // Starting at the end makes the first pass of the loop shuffle the texts.
    size_t next = defs.size();
    // Covers days 0 to 8 counted from the first day.
    for (int day = 0; day < DailyDaysRepeat; day += DailyInterval) {
        const DateTime fireDateTime = GetDayClampedDateTime(first.AddDays(day));
        const auto isSameDay = [&](const DateTime& excluded) { return excluded.Date() == fireDateTime.Date(); };
        // Skipped before a text is taken, so an excluded day does not use one up.
        if (std::any_of(excludedDateTimes.begin(), excludedDateTimes.end(), isSameDay)) continue;
        // No text comes twice until all have been used. With eight texts and no excluded day, the
        // ninth day begins a new round.
        if (next == defs.size()) {
            ArrayExtension::Shuffle(defs);
            next = 0;
        }
        ScheduleWithDef(Random::NewGuid(), defs[next++], fireDateTime);
    }
}

}  // namespace Hc::Services
