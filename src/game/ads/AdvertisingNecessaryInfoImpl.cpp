/*
 * Connects advertising to the player's level and privacy state, and blocks interstitials for a
 * named reason. Level changes come from the player data service and are raised again as this
 * class's own event.
 */
#include "game/ads/AdvertisingNecessaryInfoImpl.h"

#include "framework/Services.h"
#include "platform/privacy/KxPrivacyManager.h"

namespace Mirovane {

using Modules::General::KxPrivacyManager;

// Keeps a reference to the service, which therefore has to outlive this object.
AdvertisingNecessaryInfoImpl::AdvertisingNecessaryInfoImpl(IPlayerDataService& playerDataService) : playerDataService(playerDataService) {
    playerDataService.CurrentLevelChanged().Add(this, &AdvertisingNecessaryInfoImpl::PlayerDataService_CurrentLevelChanged);
}

bool AdvertisingNecessaryInfoImpl::IsPersonalDataDeleted() {
    // Without a privacy manager the answer is false, the same as for data that was not deleted.
    auto* privacyManager = Modules::General::Services::PrivacyManager();
    return privacyManager && privacyManager->WasPersonalDataDeleted();
}

Event<>& AdvertisingNecessaryInfoImpl::OnPersonalDataDeletingDetect() { return KxPrivacyManager::OnPersonalDataDeletingDetect(); }

void AdvertisingLockReasons::SetLockedForRateUs(bool locked) {
    auto* advertising = Modules::General::Services::AdvertisingManager();
    // Without an advertising manager the request is dropped and not repeated later.
    if (!advertising) return;
    // Locking and unlocking pass the same reason, so this call releases the lock it set itself.
    if (locked) advertising->LockAd(AdModule::Interstitial, InterstitialLockRateUs);
    else advertising->UnlockAd(AdModule::Interstitial, InterstitialLockRateUs);
}

}  // namespace Mirovane
