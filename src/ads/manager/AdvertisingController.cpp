/*
 * Stands between the advertising services and the rest of the game: each service event is logged,
 * sent to analytics and, for responses, shows, hides and clicks, raised again as the controller's
 * own event. Responses, shows and clicks of cross promotion are kept out of the analytics here.
 * isShowing and advertisingHideCallback belong to the ad on screen, and either a failed show or a
 * hide ends both.
 */
#include "ads/manager/AdvertisingController.h"

#include "framework/log/CustomDebug.h"

namespace Modules::Advertising {

using namespace Engine;

/// Our own promotions have analytics events of their own.
static bool IsCrossPromo(IAdvertisingService& service) { return service.ServiceName() == "crosspromo"; }

// The handlers receive the service as an argument, so one set of them can serve several services.
void AdvertisingControllerBase::SubscribeOnServiceEvents(IEventAds& element) {
    element.OnAdClick.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdClick);
    element.OnAdShow.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdShow);
    element.OnAdHide.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdHide);
    element.OnAdExpire.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdExpire);
    element.OnAdRequested.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdRequested);
    element.OnAdRespond.Add(this, &AdvertisingControllerBase::AdvertisingService_OnAdRespond);
    element.OnImpressionDataReceive.Add(this, &AdvertisingControllerBase::AdvertisingService_OnImpressionDataReceive);
}

// Ends the current show and answers the callback before throwing, so whoever waits for the hide
// gets an Error result and isShowing doesn't stay set. This method doesn't return normally.
void AdvertisingControllerBase::RefuseHide(const AdCallback& callback, const char* reason) {
    isShowing = false;
    callback.Call(AdActionResultType::Error);
    throw NotImplementedError(reason);
}

void AdvertisingControllerBase::AdvertisingService_OnAdRespond(IAdvertisingService* service, AdModule module, int delay,
                                                               AdActionResultType result, Text error, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdRespond: AdType = {}; AdId = {}; Result = {}; Error: {}; Delay = {}", service->ServiceName(),
                           EnumName(module), adIdentifier, EnumName(result), error, delay);
    // A failed response leaves the unit id from an earlier success in place.
    if (result == AdActionResultType::Success) SetUnitId(service, adIdentifier);
    if (!IsCrossPromo(*service)) analyticsTracker->SendAdRespond(*service, module, delay, result, error, adIdentifier);
    // Listeners hear of failures and of cross promotion as well, as only the analytics are
    // filtered.
    OnAdRespond.Raise(module, delay, result, error, adIdentifier);
}

void AdvertisingControllerBase::AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result,
                                                            int delay, Text error, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdShow: AdType = {}; AdId = {}; Result = {}; Error: {}; Delay = {}", service->ServiceName(),
                           EnumName(module), adIdentifier, EnumName(result), error, delay);
    // The service's event has no placement, so the one stored in the controller is used for both
    // analytics and listeners.
    if (!IsCrossPromo(*service)) analyticsTracker->SendAdShow(*service, module, result, delay, error, adIdentifier, advertisingPlacement);
    // A failed show is finished here, without waiting for a hide. With any other result, isShowing
    // and the callback stay as they are until AdvertisingService_OnAdHide.
    if (result == AdActionResultType::Error) {
        isShowing = false;
        // The callback runs before OnAdShow is raised, so its code acts before the listeners learn
        // of the failure. A hide does it the other way round.
        TakeCallback(advertisingHideCallback).Call(result);
    }
    OnAdShow.Raise(module, result, delay, error, adIdentifier, advertisingPlacement);
}

void AdvertisingControllerBase::AdvertisingService_OnAdHide(IAdvertisingService* service, AdModule module, AdActionResultType result,
                                                            Text error, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdHide: AdType = {}; AdId = {}; Result = {}; Error: {};", service->ServiceName(), EnumName(module),
                           adIdentifier, EnumName(result), error);
    // Cleared before any handler runs, so one that asks for the next ad doesn't find this one
    // still showing.
    isShowing = false;
    const AdCallback callback = TakeCallback(advertisingHideCallback);  // handlers may already request the next one
    OnAdHide.Raise(module, result, error, adIdentifier);
    callback.Call(result);
}

void AdvertisingControllerBase::AdvertisingService_OnAdClick(IAdvertisingService* service, AdModule module, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdClick: AdType = {}; AdId = {};", service->ServiceName(), EnumName(module), adIdentifier);
    // Uses the stored placement, as the show does, so that both events of an ad can be matched as
    // long as it hasn't changed in between.
    if (!IsCrossPromo(*service)) analyticsTracker->SendAdClick(*service, module, adIdentifier, advertisingPlacement);
    OnAdClick.Raise(module, adIdentifier, advertisingPlacement);
}

// Goes to the log and analytics alone; no event of the controller is raised. The same holds for
// expiry and impression data.
void AdvertisingControllerBase::AdvertisingService_OnAdRequested(IAdvertisingService* service, AdModule module, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdRequested: AdType = {}; AdId = {}", service->ServiceName(), EnumName(module), adIdentifier);
    analyticsTracker->SendAdRequested(*service, module, adIdentifier);
}

void AdvertisingControllerBase::AdvertisingService_OnAdExpire(IAdvertisingService* service, AdModule module, int delay, Text adIdentifier) {
    CustomDebug::LogFormat("On {} AdExpire: AdType = {}; AdId = {}; Delay = {}", service->ServiceName(), EnumName(module), adIdentifier,
                           delay);
    // Expiry doesn't touch isShowing or the callback, so it has no effect on an ad that is on
    // screen.
    analyticsTracker->SendAdExpire(*service, module, delay, adIdentifier);
}

void AdvertisingControllerBase::AdvertisingService_OnImpressionDataReceive(IAdvertisingService* service, AdModule module, Text json,
                                                                           Text adIdentifier, float revenue) {
    // The json and the revenue are left out of the log and go just to analytics.
    CustomDebug::LogFormat("On {} ImpressionDataReceive: AdType = {}; AdId = {};", service->ServiceName(), EnumName(module), adIdentifier);
    analyticsTracker->SendImpressionDataReceive(*service, module, json, adIdentifier, revenue);
}

}  // namespace Modules::Advertising
