#pragma once
#include <memory>
#include <optional>

#include "engine/base/DateTime.h"
#include "engine/base/Object.h"
#include "game/reminders/LocalNotificationDefs.h"

namespace Hc::Services {

class IPlayerDataService;
class IRouletteService;

struct ScheduledLocalNotification {
    std::string Id;  // assigned by the phone
    Engine::DateTime FireDateTime;
};

class ILocalNotificationsService {
public:
    virtual ~ILocalNotificationsService() = default;
    virtual void Start() = 0;
};

/// Schedules notifications for players who have stopped playing: an hour after their first levels, when a free
/// spin is available, and once a day. Never at night, and never during play.
class LocalNotificationServiceImpl final : public Engine::Object, public ILocalNotificationsService {
public:
    static constexpr int StartHour = 10, EndHour = 22;  // local time
    static constexpr int DailyDaysRepeat = 9, DailyInterval = 1;

    LocalNotificationServiceImpl(std::shared_ptr<IPlayerDataService> playerDataService, std::shared_ptr<IRouletteService> rouletteService,
                                 std::shared_ptr<ICurrencyService> currencyService);
    void Start() override;

    /// Returns the same time, or the next one during the day.
    static Engine::DateTime GetDayClampedDateTime(const Engine::DateTime& dateTime);

private:
    void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
    void RescheduleAll();
    std::optional<ScheduledLocalNotification> ScheduleNovice();
    std::optional<ScheduledLocalNotification> ScheduleRoulette();
    /// One per day, except on days that already have another one.
    void ScheduleDaily(const std::vector<Engine::DateTime>& excludedDateTimes);
    Engine::DateTime FirstDay() const;

    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<IRouletteService> rouletteService;
    std::shared_ptr<ICurrencyService> currencyService;
};

}  // namespace Hc::Services
