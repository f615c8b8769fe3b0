#pragma once
#include "framework/abstraction/Advertising.h"
#include "game/base/PlayerDataService.h"

namespace Mirovane {

/// Provides advertising with information about the player.
class AdvertisingNecessaryInfoImpl final : public Object, public Modules::General::IAdvertisingNecessaryInfo {
public:
    explicit AdvertisingNecessaryInfoImpl(IPlayerDataService& playerDataService);

    bool IsPersonalDataDeleted() override;
    Event<>& OnPersonalDataDeletingDetect() override;
    int CurrentPlayerLevel() override { return playerDataService.CurrentLevel(); }
    /// Raised with the new level.
    Event<int>& OnPlayerLevelUpdate() override { return onPlayerLevelUpdate; }
    /// All matches ever played, despite its name. Currently unused.
    int MatchesCountSinceAppStart() { return playerDataService.MatchesPlayed(); }

private:
    void PlayerDataService_CurrentLevelChanged(int) { onPlayerLevelUpdate.Raise(CurrentPlayerLevel()); }

    IPlayerDataService& playerDataService;
    Event<int> onPlayerLevelUpdate;
};

/// Reasons for blocking interstitials.
namespace AdvertisingLockReasons {
inline const std::string InterstitialLockRateUs = "InterstitialLockRateUs";
void SetLockedForRateUs(bool locked);
}  // namespace AdvertisingLockReasons

}  // namespace Mirovane
