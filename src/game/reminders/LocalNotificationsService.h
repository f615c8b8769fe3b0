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
    std::string Id;  // the phone's own
    Engine::DateTime FireDateTime;
};

class ILocalNotificationsService {
public:
    virtual ~ILocalNotificationsService() = default;
    virtual void Start() = 0;
};

/// Reminds players who have stopped: an hour after their first levels, when the wheel may be turned for
/// free, and once a day. Never at night, and never while they play.
class LocalNotificationServiceImpl final : public Engine::Object, public ILocalNotificationsService {
public:
    static constexpr int StartHour = 10, EndHour = 22;  // by the player's own clock
    static constexpr int DailyDaysRepeat = 9, DailyInterval = 1;

    LocalNotificationServiceImpl(std::shared_ptr<IPlayerDataService> playerDataService, std::shared_ptr<IRouletteService> rouletteService,
                                 std::shared_ptr<ICurrencyService> currencyService);
    void Start() override;

    /// The same moment, or the next one at which somebody is awake.
    static Engine::DateTime GetDayClampedDateTime(const Engine::DateTime& dateTime);

private:
    void KxApplicationStateRegister_OnApplicationEnteredBackground(bool isEnteredBackground);
    void RescheduleAll();
    std::optional<ScheduledLocalNotification> ScheduleNovice();
    std::optional<ScheduledLocalNotification> ScheduleRoulette();
    /// One each day, but not on days that have another already.
    void ScheduleDaily(const std::vector<Engine::DateTime>& excludedDateTimes);
    Engine::DateTime FirstDay() const;

    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<IRouletteService> rouletteService;
    std::shared_ptr<ICurrencyService> currencyService;
};

}  // namespace Hc::Services
