#pragma once
#include "framework/abstraction/Advertising.h"
#include "framework/events/EventDispatcher.h"
#include "framework/events/FrameworkEvents.h"

namespace Modules::Advertising {

using namespace General;

/// What the advertising wants to know of the player, for games whose services stand in the framework's locator.
/// It looks for them until they are there.
class AdsNecessaryInfoServiceImplementation final : public Engine::Object, public IAdvertisingNecessaryInfo {
public:
    ~AdsNecessaryInfoServiceImplementation() override { EventDispatcher::Unsubscribe(subscription); }

    bool IsPersonalDataDeleted() override;
    Engine::Event<>& OnPersonalDataDeletingDetect() override { return onPersonalDataDeletingDetect; }
    /// -1 when nobody counts levels.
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
