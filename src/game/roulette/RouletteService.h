#pragma once
#include "game/base/GameEventService.h"
#include "game/roulette/RealtimeTimer.h"
#include "game/roulette/RouletteData.h"

namespace Hc::Services {

class IPlayerDataService;

/// The wheel's prizes and free spin. Both are renewed whenever a countdown in real time has ended.
class IRouletteService {
public:
    virtual ~IRouletteService() = default;
    /// True if there is a free spin.
    virtual bool IsRouletteRefreshed() = 0;
    /// The current prizes, segment by segment.
    virtual Mirovane::Data::RouletteData::Pack LastRewardData() = 0;
    virtual TimeSpan TimeUntilRefresh() = 0;
    /// Renews the prizes if it is time. Called every frame while the wheel is idle.
    virtual bool TryRefresh() = 0;
    virtual bool IsUnlocked() = 0;
    virtual void SetFreeSpinUnavailable() = 0;
    /// True for a free spin until WriteRouletteShow is called, and again only once that spin is used.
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
