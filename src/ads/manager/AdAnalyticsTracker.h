#pragma once
#include "ads/manager/DefaultAdvertisingTestData.h"
#include "engine/base/DateTime.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::Advertising {

/// Sends analytics for the life cycle of ads. For banners, only visible ones are reported.
class AdAnalyticsTracker {
public:
    using Text = const std::string&;
    using Intervals = IInGameAdvertisingAbTestData::Intervals;

    /// Kinds without an entry send no availability events. The map is read on every check.
    void SetAdvertisingAvailabilityEventInfo(std::shared_ptr<const Intervals> map) { advertisingAvailabilityEventInfo = std::move(map); }

    void SendAdRequested(IAdvertisingService& service, AdModule module, Text adIdentifier) const;
    void SendAdRespond(IAdvertisingService& service, AdModule module, int delay, AdActionResultType result, Text error,
                       Text adIdentifier) const;
    void SendImpressionDataReceive(IAdvertisingService& service, Text json, Text adIdentifier, float revenue) const;
    void SendAdShow(IAdvertisingService& service, AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier,
                    Text placement) const;
    void SendAdClick(IAdvertisingService& service, AdModule module, Text adIdentifier, Text placement) const;
    void SendAdExpire(IAdvertisingService& service, AdModule module, int delay, Text adIdentifier) const;
    /// Called every frame, so at most one event is sent per interval, whatever the network.
    void SendAdAvailabilityCheck(IAdvertisingService& service, AdModule module, bool isAvailable, Text placement);

private:
    Engine::DateTime& LastSend(AdModule module, Text placement);

    std::shared_ptr<const Intervals> advertisingAvailabilityEventInfo;
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Engine::DateTime>> lastSends;  // as saved in the preferences
};

}  // namespace Modules::Advertising
