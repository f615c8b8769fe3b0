#pragma once
#include "framework/abstraction/Advertising.h"
#include "framework/events/EventDispatcher.h"
#include "framework/events/FrameworkEvents.h"

namespace Modules::Advertising {

using namespace General;

/// Provides advertising with information about the player, from the services registered in the framework's container.
/// They may be registered later.
class AdsNecessaryInfoServiceImplementation final : public Engine::Object, public IAdvertisingNecessaryInfo {
public:
    ~AdsNecessaryInfoServiceImplementation() override { EventDispatcher::Unsubscribe(subscription); }

    bool IsPersonalDataDeleted() override;
    Engine::Event<>& OnPersonalDataDeletingDetect() override { return onPersonalDataDeletingDetect; }
    /// -1 if levels aren't counted. Interstitials and banners then need a minimum level below that.
    int CurrentPlayerLevel() override;
    Engine::Event<int>& OnPlayerLevelUpdate() override { return onPlayerLevelUpdate; }

private:
    void OnPersonalDataDeletingDetected(const PrivacyPersonalDataDeletingDetected&) { onPersonalDataDeletingDetect.Raise(); }
    void StatisticsManager_OnCurrentLevelChanged(int) { onPlayerLevelUpdate.Raise(CurrentPlayerLevel()); }

    Engine::Event<> onPersonalDataDeletingDetect;
    Engine::Event<int> onPlayerLevelUpdate;
    SubscriptionTokenPtr subscription;
    bool isListeningForLevels = false;
};

}  // namespace Modules::Advertising
