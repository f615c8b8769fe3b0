#pragma once
#include "game/base/GameEventService.h"
#include "game/roulette/RealtimeTimer.h"
#include "game/roulette/RouletteData.h"

namespace Hc::Services {

class IPlayerDataService;

/// The wheel's prizes and its free spin: both come anew whenever a countdown in real time has run down.
class IRouletteService {
public:
    virtual ~IRouletteService() = default;
    /// It may be turned for free.
    virtual bool IsRouletteRefreshed() = 0;
    /// What is on the wheel, field by field.
    virtual Mirovane::Data::RouletteData::Pack LastRewardData() = 0;
    virtual TimeSpan TimeUntilRefresh() = 0;
    /// Brings new prizes when it is time. Asked in every frame while the wheel waits.
    virtual bool TryRefresh() = 0;
    virtual bool IsUnlocked() = 0;
    virtual void SetFreeSpinUnavailable() = 0;
    /// Once for each free spin.
    virtual bool ShouldShowRouletteAutomatically() = 0;
    virtual void WriteRouletteShow() = 0;
};

class RouletteService final : public Object, public IRouletteService {
public:
    RouletteService(std::shared_ptr<IPlayerDataService> playerDataService, std::shared_ptr<Mirovane::IGameEventService> gameEventService,
                    std::shared_ptr<IPrefsService> prefsService);

    bool IsRouletteRefreshed() override;
    Mirovane::Data::RouletteData::Pack LastRewardData() override;
    TimeSpan TimeUntilRefresh() override { return refreshTimer.TimeLeft(); }
    bool TryRefresh() override;
    bool IsUnlocked() override;
    void SetFreeSpinUnavailable() override;
    bool ShouldShowRouletteAutomatically() override;
    void WriteRouletteShow() override;

private:
    void RefreshTimer_OnTimeOver() { TryRefresh(); }
    void DrawPrizes();

    std::shared_ptr<IPlayerDataService> playerDataService;
    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    std::shared_ptr<IPrefsService> prefsService;
    Mirovane::RealtimeTimer refreshTimer;
    Mirovane::Data::RouletteData* rouletteData;
};

}  // namespace Hc::Services
