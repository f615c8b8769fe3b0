/*
 * Asks the privacy and statistics services on each call and starts listening to one when its
 * getter first finds it. Until that getter has been called with the service present, the matching
 * event isn't raised.
 */
#include "ads/manager/AdsNecessaryInfoServiceImplementation.h"

#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/IStatisticsManager.h"

namespace Modules::Advertising {

bool AdsNecessaryInfoServiceImplementation::IsPersonalDataDeleted() {
    IPrivacyManager* privacyManager = Services::PrivacyManager();
    if (!privacyManager) return false;
    if (!subscription)
        subscription = EventDispatcher::Subscribe<PrivacyPersonalDataDeletingDetected>(
            this, &AdsNecessaryInfoServiceImplementation::OnPersonalDataDeletingDetected);
    return privacyManager->WasPersonalDataDeleted();
}

int AdsNecessaryInfoServiceImplementation::CurrentPlayerLevel() {
    IStatisticsManager* statisticsManager = Services::StatisticsManager();
    if (!statisticsManager) return -1;
    // The exchange adds the handler just once, although that handler calls this method again for
    // each level change.
    if (!std::exchange(isListeningForLevels, true))
        statisticsManager->OnCurrentLevelChanged().Add(this,
                                                       &AdsNecessaryInfoServiceImplementation::StatisticsManager_OnCurrentLevelChanged);
    return statisticsManager->CurrentLevelNumber();
}

}  // namespace Modules::Advertising
