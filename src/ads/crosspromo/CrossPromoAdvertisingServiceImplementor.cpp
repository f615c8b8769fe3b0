/*
 * Translates between CrossPromoService and the general ads-module interface, so that the
 * cross-promo interstitial can be shown like one from a network. Calls go down through the plugin
 * module to the CrossPromoService singleton, whose events come back up and are raised again as
 * Invoke_OnAd notifications. The module is created together with the service implementor and
 * subscribes at once, before Initialize starts the singleton, so early events are not missed.
 */
#include "ads/crosspromo/CrossPromoAdvertisingServiceImplementor.h"

namespace CrossPromo {

using namespace Modules::General;

namespace {

class CrossPromoPluginModuleImplementor final : public Modules::Advertising::CrossPromoModuleImplementor {
public:
    explicit CrossPromoPluginModuleImplementor(IAdvertisingService* service) : CrossPromoModuleImplementor(service) {
        CrossPromoService& promotions = CrossPromoService::Instance();
        promotions.AdAvailable.Add(this, &CrossPromoPluginModuleImplementor::CrossPromoService_AdAvailable);
        promotions.AdStarted.Add(this, &CrossPromoPluginModuleImplementor::CrossPromoService_AdStarted);
        promotions.AdClosed.Add(this, &CrossPromoPluginModuleImplementor::CrossPromoService_AdClosed);
    }
    bool IsInterstitialAvailable() override { return CrossPromoService::Instance().IsAdAvailable(AdType::Interstitial); }
    void ShowInterstitial() override { CrossPromoService::Instance().ShowAd(AdType::Interstitial); }

private:
    // The service raises the same events for every ad type, so each handler drops those of in-game
    // videos.
    void CrossPromoService_AdAvailable(AdType adType) {
        if (adType == AdType::Interstitial) Invoke_OnAdRespond(0, AdActionResultType::Success, "", "");
    }
    void CrossPromoService_AdStarted(AdType adType) {
        if (adType == AdType::Interstitial) Invoke_OnAdShow(AdActionResultType::Success, 0, "", "");
    }
    void CrossPromoService_AdClosed(AdType adType, const AdImpressionResult& result) {
        if (adType != AdType::Interstitial) return;
        const auto hide = [this](AdActionResultType type, const char* error) { Invoke_OnAdHide(type, error, "Cross-promo"); };
        // NotSupported and Busy both become Error, so only the text tells them apart.
        switch (result.Status) {
            case AdImpressionStatus::NotAvailable:
                hide(AdActionResultType::NotAvailable, "Not Available");
                break;
            case AdImpressionStatus::NotSupported:
                hide(AdActionResultType::Error, "Not Supported");
                break;
            case AdImpressionStatus::Busy:
                hide(AdActionResultType::Error, "Busy");
                break;
            case AdImpressionStatus::Ok:
                hide(AdActionResultType::Success, "");
                break;
            // The default status of a result: no hide is raised, but a click is still reported
            // below.
            case AdImpressionStatus::None:
                break;
        }
        // The click is taken from the closing result, so it is reported after the hide.
        if (result.IsClicked) Invoke_OnAdClick("");
    }
};

}  // namespace

// The pointers are only stored here; a null one makes CrossPromoService::Initialize throw later.
CrossPromoAdvertisingServiceImplementor::CrossPromoAdvertisingServiceImplementor(std::shared_ptr<IAdvertisingNecessaryInfo> gameData,
                                                                                 std::shared_ptr<ICrossPromoAbTestData> abTestData,
                                                                                 std::shared_ptr<ICrossPromoTracker> tracker)
    : crossPromoGameData(std::move(gameData)),
      crossPromoAbTestData(std::move(abTestData)),
      crossPromoTracker(std::move(tracker)),
      supportedAdsModules{std::make_shared<CrossPromoPluginModuleImplementor>(this)} {}

void CrossPromoAdvertisingServiceImplementor::Initialize() {
    // CreateApiClient throws for an empty address or key, so without this test a game with no
    // server would fail here instead of running without promotions.
    if (!CrossPromoSettings::Endpoint().empty() && !CrossPromoSettings::Instance().SecretKey().empty())
        CrossPromoService::Instance().Initialize(CrossPromoSettings::Instance(), crossPromoGameData, crossPromoAbTestData,
                                                 crossPromoTracker);
    // Raised on both paths before Initialize returns, so Success doesn't mean that there are
    // promotions.
    onServiceInitialized.Raise(this, InitializationStatus::Success);
}

}  // namespace CrossPromo
