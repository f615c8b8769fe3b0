/*
 * Schedules local notifications under a text key and cancels them by that key. A daily repetition
 * becomes a series of separate notifications, whose ids are kept in a multimap, so one key can
 * cover several schedules and days. The ids are held in memory only, until CancelAll or a reset
 * removes them.
 */
#include <cstdio>
#include <map>

#include "engine/base/Statics.h"
#include "platform/desktop/NotificationCenter.h"
#include "platform/desktop/PluginClass.h"

// The older notification interface. It uses the same notification centre, and only adds keys for groups of notifications.

namespace Ostrakit {

using Text = std::optional<std::string>;

static std::mutex mutex;
static std::multimap<std::string, int>& Ids() {
    static auto* ids = new std::multimap<std::string, int>();
    return *ids;
}
static const Engine::Statics::Reset reset{[] { Ids().clear(); }};

static void Schedule(const std::string& key, const std::string& /*id*/, const Text& icon, const Text& /*viewIcon*/,
                     const Text& /*background*/, const std::string& title, int /*titleColor*/, const std::string& description,
                     int /*descriptionColor*/, const std::string& fireDate, int daysRepeat, const Text& /*viewFactory*/) {
    int month, day, year, hour, minute, second;
    // The month comes before the day, so 3/9 is 9 March, and the time is local. Fewer than six
    // numbers throw before anything is scheduled.
    if (std::sscanf(fireDate.c_str(), "%d/%d/%d %d:%d:%d", &month, &day, &year, &hour, &minute, &second) != 6)
        throw Engine::FormatError("Invalid date: " + fireDate);
    const auto first = Engine::DateTime::Of(year, month, day, hour, minute, second, Engine::DateTimeKind::Local);
    // Held for the whole series, so that a CancelAll on another thread finds either all of its ids
    // or none.
    std::lock_guard lock(mutex);
    // A daysRepeat of 3 sends one notification for the first day and one for each of the next two;
    // 0 or less sends none.
    for (int i = 0; i < daysRepeat; ++i)
        Ids().emplace(key, NotificationCenter::Send({0, "", title, description, icon.value_or(""), "", first.AddDays(i)}));
}

static void CancelAll(const std::string& key) {
    std::lock_guard lock(mutex);
    // An unknown key gives an empty range, so nothing is cancelled or erased.
    const auto [begin, end] = Ids().equal_range(key);
    for (auto it = begin; it != end; ++it) NotificationCenter::Cancel(it->second);
    Ids().erase(begin, end);
}

static const PluginClass plugin{"KxNotificationManager",
                                {{"KxNotificationInit", [] {}},
                                 {"KxNotificationScheduleLocalNotification", &Schedule},
                                 {"KxNotificationCancelAllLocalNotificationWithKey", &CancelAll}}};

}  // namespace Ostrakit
