/*
 * Turns calls about the life cycle of ads into analytics events, adding the service's name and a
 * short name for the ad type. Availability checks are the part with state: they are limited by an
 * interval per type and placement. The time of the last event is held in memory and also stored in
 * the preferences, so the interval carries over to the next session.
 */
#include "ads/manager/AdAnalyticsTracker.h"

#include "engine/base/Time.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/analytics/CommonEvents.h"

namespace Modules::Advertising {

using namespace Engine;

// These names go into the events and also into the preference keys, so changing one loses the
// stored times for that type.
static std::string AdTypeName(AdModule module) {
    switch (module) {
        case AdModule::RewardedVideo:
            return "video";
        case AdModule::Interstitial:
            return "interstitial";
        case AdModule::Banner:
            return "banner";
        default:
            return EnumName(module);
    }
}

// For a rewarded video in placement "shop" this gives "last_send_video_shop". The service isn't
// part of the key, which is why networks share one interval.
static std::string KeyOf(AdModule module, const std::string& placement) { return "last_send_" + AdTypeName(module) + "_" + placement; }

void AdAnalyticsTracker::SendAdRequested(IAdvertisingService& service, AdModule module, Text adIdentifier) const {
    if (module == AdModule::Banner) return;
    CommonEvents::SendAdRequest(service.ServiceName(), AdTypeName(module), adIdentifier);
}

void AdAnalyticsTracker::SendAdRespond(IAdvertisingService& service, AdModule module, int delay, AdActionResultType result, Text error,
                                       Text adIdentifier) const {
    if (module == AdModule::Banner) return;
    CommonEvents::SendAdRespond(service.ServiceName(), AdTypeName(module), delay, EnumName(result), error, adIdentifier);
}

// The event has no field for the type, so the module is ignored and banners are reported too.
void AdAnalyticsTracker::SendImpressionDataReceive(IAdvertisingService& service, AdModule, Text json, Text adIdentifier,
                                                   float revenue) const {
    CommonEvents::SendImpressionData(service.ServiceName(), json, adIdentifier, revenue);
}

void AdAnalyticsTracker::SendAdShow(IAdvertisingService& service, AdModule module, AdActionResultType result, int delay, Text error,
                                    Text adIdentifier, Text placement) const {
    CommonEvents::SendAdShow(service.ServiceName(), AdTypeName(module), EnumName(result), delay, error, adIdentifier, placement);
}

void AdAnalyticsTracker::SendAdClick(IAdvertisingService& service, AdModule module, Text adIdentifier, Text placement) const {
    CommonEvents::SendAdClick(service.ServiceName(), AdTypeName(module), adIdentifier, placement);
}

void AdAnalyticsTracker::SendAdExpire(IAdvertisingService& service, AdModule module, int delay, Text adIdentifier) const {
    if (module == AdModule::Banner) return;
    CommonEvents::SendAdExpire(service.ServiceName(), AdTypeName(module), delay, adIdentifier);
}

// Reads the preference on the first request for a pair and answers from memory afterwards. The
// caller gets a reference into lastSends and updates the entry through it.
DateTime& AdAnalyticsTracker::LastSend(AdModule module, Text placement) {
    auto& sends = lastSends[module];
    if (DateTime* last = sends.Find(placement)) return *last;
    return sends[placement] = CustomPrefStore::GetOrDefault<DateTime>(KeyOf(module, placement)).ToUtc();
}

void AdAnalyticsTracker::SendAdAvailabilityCheck(IAdvertisingService& service, AdModule module, bool isAvailable, Text placement) {
    // Null if no map was set or the type has no entry, and then nothing is sent.
    const float* interval = advertisingAvailabilityEventInfo ? advertisingAvailabilityEventInfo->Find(module) : nullptr;
    if (!interval) return;
    DateTime& last = LastSend(module, placement);
    const DateTime now = Time::UtcNow();
    // With an interval of 30 seconds, a check 29 seconds after the last event is dropped and one
    // after 30 seconds is sent.
    if ((now - last).TotalSeconds() < *interval) return;
    last = now;
    CustomPrefStore::SetDateTime(KeyOf(module, placement), now);  // not saved immediately, which would delay the frame
    CommonEvents::SendAdAvailabilityCheck(service.ServiceName(), AdTypeName(module), isAvailable, placement);
}

}  // namespace Modules::Advertising
