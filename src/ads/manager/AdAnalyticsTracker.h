#pragma once
#include "ads/manager/DefaultAdvertisingTestData.h"
#include "engine/base/DateTime.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::Advertising {

/// Sends analytics for the life cycle of ads. For banners, requests, responses and expiry aren't reported.
class AdAnalyticsTracker {
public:
    using Text = const std::string&;
    using Intervals = IInGameAdvertisingAbTestData::Intervals;

    /// Seconds between two availability events. Types without an entry send none. The map is read on every check.
    void SetAdvertisingAvailabilityEventInfo(std::shared_ptr<const Intervals> map) { advertisingAvailabilityEventInfo = std::move(map); }

    void SendAdRequested(IAdvertisingService& service, AdModule module, Text adIdentifier) const;
    void SendAdRespond(IAdvertisingService& service, AdModule module, int delay, AdActionResultType result, Text error,
                       Text adIdentifier) const;
    void SendImpressionDataReceive(IAdvertisingService& service, AdModule module, Text json, Text adIdentifier, float revenue) const;
    void SendAdShow(IAdvertisingService& service, AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier,
                    Text placement) const;
    void SendAdClick(IAdvertisingService& service, AdModule module, Text adIdentifier, Text placement) const;
    void SendAdExpire(IAdvertisingService& service, AdModule module, int delay, Text adIdentifier) const;
    /// Called every frame, but sends at most one event per interval and placement, for all networks together.
    void SendAdAvailabilityCheck(IAdvertisingService& service, AdModule module, bool isAvailable, Text placement);

private:
    Engine::DateTime& LastSend(AdModule module, Text placement);

    std::shared_ptr<const Intervals> advertisingAvailabilityEventInfo;
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Engine::DateTime>> lastSends;  // as saved in the preferences
};

}  // namespace Modules::Advertising
