/*
 * Sends impressions, clicks and shows of promotions to AppsFlyer, each with the phone's
 * advertising id. The id arrives through a callback, so the Track methods put their whole work in
 * a lambda that WithAdvertisingIdentifier receives. Separately, Initialize listens for conversion
 * data, and the first notice is passed on through this class's own event.
 */
#include "ads/crosspromo/AppsFlyerCrossPromoTracker.h"

#include "ads/crosspromo/CrossPromoUtils.h"
#include "engine/base/MainThread.h"
#include "engine/net/Internet.h"
#include "platform/analytics/KxAppsFlyerManager.h"

namespace CrossPromo {

using namespace Modules::General;

// Builds the same parameters for impressions and clicks. The current app's id goes in twice, as
// af_siteid and af_sub5.
static EventParameters GetData(const ICrossPromoAdData& data, const std::string& advertisingId, const std::string& placement,
                               const std::string& version) {
    return {{"pid", data.MediaSource},
            {"c", data.CampaignName},
            {"af_c_id", data.CampainId},
            {"af_ad", data.PromotionName},
            {"af_siteid", data.CurrentAppId},
            {"af_sub1", version},
            {"af_sub2", placement},
            {"af_sub5", data.CurrentAppId},
            {"af_click_lookback", data.ClickLookbackPeriod},
            {"af_viewthrough_lookback", data.ViewthroughLookbackPeriod},
            {AppsFlyerCrossPromoTracker::AdIdentifierKey, advertisingId}};
}

std::string AppsFlyerCrossPromoTracker::CampaignName() { return KxAppsFlyerManager::GetCampaignName(); }

void AppsFlyerCrossPromoTracker::Initialize() {
    KxAppsFlyerManager::Initialize();
    KxAppsFlyerManager::OnConversionDataReceived().Add(this, &AppsFlyerCrossPromoTracker::KxAppsFlyerManager_OnConversionDataReceived);
}

void AppsFlyerCrossPromoTracker::KxAppsFlyerManager_OnConversionDataReceived() {
    // Unsubscribing first means that one Initialize leads to one notice, even if the manager
    // raises its event again.
    KxAppsFlyerManager::OnConversionDataReceived().Remove(this, &AppsFlyerCrossPromoTracker::KxAppsFlyerManager_OnConversionDataReceived);
    // Raise it on the main thread in a later frame: this may run before the caller of Initialize has subscribed.
    Engine::MainThread::Post({this, [this] { onConversionDataReceived.Raise(); }});
}

void AppsFlyerCrossPromoTracker::TrackImpression(const ICrossPromoAdData& data, const std::string& placement, const std::string& version) {
    // [=] copies the objects behind the reference parameters, so the lambda stays valid if the id
    // arrives after the caller's data is gone.
    CrossPromoUtils::WithAdvertisingIdentifier(
        [=](const std::string& id) { KxAppsFlyerManager::TrackCrossPromoImpression(data.StoreId, GetData(data, id, placement, version)); });
}

void AppsFlyerCrossPromoTracker::TrackClickAndOpenStore(const ICrossPromoAdData& data, const std::string& placement,
                                                        const std::string& version) {
    CrossPromoUtils::WithAdvertisingIdentifier([=](const std::string& id) {
        KxAppsFlyerManager::TrackCrossPromoClick(data.StoreId, GetData(data, id, placement, version));
        // The click is reported before the store opens and takes the player out of the game. If
        // the store app can't be opened, the promotion's web address is tried, unless it is empty.
        const bool hasStore = Engine::Internet::OpenAddress("market://details?id=" + data.StoreId);
        if (!hasStore && !data.StoreUrl.empty()) Engine::Internet::OpenAddress(data.StoreUrl);
    });
}

void AppsFlyerCrossPromoTracker::TrackAdShow(const std::string& eventName, const std::string& status, const ICrossPromoAdData& data,
                                             const std::string& isWatched) {
    CrossPromoUtils::WithAdvertisingIdentifier([=](const std::string& id) {
        EventParameters parameters{
            {"pid", "af_cross_promotion"}, {"status", status}, {"ad", data.PromotionName}, {AdIdentifierKey, id}, {"appname", data.AppId}};
        // An empty isWatched leaves the parameter out, rather than sending an empty value.
        if (!isWatched.empty()) parameters["is_watched"] = isWatched;
        KxAppsFlyerManager::LogRichEvent(eventName, parameters);
    });
}

}  // namespace CrossPromo
