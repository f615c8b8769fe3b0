/*
 * Declares the service that asks players for a rating. Callers use IRateUsService to request the
 * popup, while the popup works through IRateUsPersistence to read and set its flags.
 */
#pragma once
#include "game/base/PlayerDataService.h"
#include "uikit/RateUsSettings.h"

namespace Hc::Services {

class IRateUsService {
public:
    virtual ~IRateUsService() = default;
    /// Asks for a rating once per player, after the first levels.
    virtual bool TryShowRateUs() = 0;
};

// One object fills both roles. TryShowRateUs itself tests just the level; whether the popup was
// shown before is available through WasRateUsShown.
class RateUsServiceImpl final : public Object, public IRateUsService, public Modules::UiKit::IRateUsPersistence {
public:
    RateUsServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<IPlayerDataService> playerDataService)
        : prefsService(std::move(prefsService)), playerDataService(std::move(playerDataService)) {}
    bool TryShowRateUs() override;
    bool WasRateUsShown() override;
    void SetRateUsShown() override;
    void SetGameRated() override;

private:
    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<IPlayerDataService> playerDataService;
};

}  // namespace Hc::Services
