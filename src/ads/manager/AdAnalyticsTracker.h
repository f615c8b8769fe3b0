#pragma once
#include "ads/manager/DefaultAdvertisingTestData.h"
#include "engine/base/DateTime.h"
#include "framework/abstraction/Advertising.h"

namespace Modules::Advertising {

/// Sends the life of each advertisement to the statistics. Of banners only what somebody sees.
class AdAnalyticsTracker {
public:
    using Text = const std::string&;
    using Intervals = IInGameAdvertisingAbTestData::Intervals;

    /// Without an entry a module sends no availability checks at all. The map is read at each of them.
    void SetAdvertisingAvailabilityEventInfo(std::shared_ptr<const Intervals> map) { advertisingAvailabilityEventInfo = std::move(map); }

    void SendAdRequested(IAdvertisingService& service, AdModule module, Text adIdentifier) const;
    void SendAdRespond(IAdvertisingService& service, AdModule module, int delay, AdActionResultType result, Text error,
                       Text adIdentifier) const;
    void SendImpressionDataReceive(IAdvertisingService& service, Text json, Text adIdentifier, float revenue) const;
    void SendAdShow(IAdvertisingService& service, AdModule module, AdActionResultType result, int delay, Text error, Text adIdentifier,
                    Text placement) const;
    void SendAdClick(IAdvertisingService& service, AdModule module, Text adIdentifier, Text placement) const;
    void SendAdExpire(IAdvertisingService& service, AdModule module, int delay, Text adIdentifier) const;
    /// Asked in every frame, so one report stands for all of its interval, whichever network it was.
    void SendAdAvailabilityCheck(IAdvertisingService& service, AdModule module, bool isAvailable, Text placement);

private:
    Engine::DateTime& LastSend(AdModule module, Text placement);

    std::shared_ptr<const Intervals> advertisingAvailabilityEventInfo;
    Engine::OrderedMap<AdModule, Engine::OrderedMap<std::string, Engine::DateTime>> lastSends;  // as they are stored
};

}  // namespace Modules::Advertising
