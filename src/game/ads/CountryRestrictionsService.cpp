/*
 * Creates the settings with which A/B testing and advertising start, and links the two through
 * shared test data. CreateAbTestServiceSettings has to run first: it creates the data objects and
 * keeps them, and CreateAdvertisingManagerSettings then passes the same objects to the ad
 * services. The service class only selects which restriction object does this work.
 */
#include "game/ads/CountryRestrictionsService.h"

#include "ads/crosspromo/AppsFlyerCrossPromoTracker.h"
#include "ads/crosspromo/CrossPromoAdvertisingServiceImplementor.h"
#include "ads/crosspromo/InGameVideoViewController.h"
#include "ads/manager/AdvertisingManager.h"
#include "ads/mediation/MoPubAdapters.h"
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"
#include "ads/simulator/EditorAdvertisingServiceImplementor.h"
#include "game/ServicesHub.h"
#include "game/ads/AdvertisingNecessaryInfoImpl.h"
#include "game/ads/RewardedVideoAbTestData.h"
#include "game/base/AbTestData.h"
#include "platform/abtest/AbTestServiceSettings.h"

namespace Hc::Services {

using namespace Modules::Advertising;

std::shared_ptr<AbTest::AbTestServiceSettings> CommonCountryRestriction::CreateAbTestServiceSettings(
    const std::string& projectName, std::shared_ptr<AbTestData> abTestData) {
    // Each call replaces these four objects. Advertising settings made earlier would still hold
    // the previous ones, so both settings should come from one round of calls.
    moPubAbTestKeysData = std::make_shared<MoPubAbTestKeysData>();
    advertisingAbTestData = std::make_shared<DefaultAdvertisingTestData>();
    rewardedVideoAbSettingsData = std::make_shared<Mirovane::RewardedVideoAbTestData>();
    crossPromoAbTestData = std::make_shared<CrossPromo::CrossPromoAbTestData>();
    auto settings = std::make_shared<AbTest::AbTestServiceSettings>();
    settings->ProjectName = projectName;
    // The caller's abTestData goes only to the A/B settings. The other four are also kept in
    // members for the advertising settings.
    settings->SetTestData(
        {std::move(abTestData), moPubAbTestKeysData, advertisingAbTestData, rewardedVideoAbSettingsData, crossPromoAbTestData});
    return settings;
}

std::shared_ptr<AdvertisingManagerSettings> CommonCountryRestriction::CreateAdvertisingManagerSettings() {
    auto settings = std::make_shared<AdvertisingManagerSettings>();
    // Comes before the list of ad services, because the cross-promotion service takes this object
    // in its constructor.
    settings->AdvertisingInfo = std::make_shared<Mirovane::AdvertisingNecessaryInfoImpl>(ServicesHub::Instance().PlayerDataService());
    const AdvertisingEditorSettings simulator{.supportedModules = {AdModule::Banner, AdModule::Interstitial, AdModule::RewardedVideo},
                                              .deviceSettings = {DeviceDPI::Iphone7Plus},
                                              .videoSettings = {.fullScreenAdDuration = 2, .interstitialCloseButtonDelay = 2}};
    settings->AdServices = {
        std::make_shared<EditorAdvertisingServiceImplementor>(simulator),
        std::make_shared<MoPubAdvertisingServiceImplementor>(moPubAbTestKeysData),
        std::make_shared<CrossPromo::CrossPromoAdvertisingServiceImplementor>(settings->AdvertisingInfo, crossPromoAbTestData,
                                                                              std::make_shared<CrossPromo::AppsFlyerCrossPromoTracker>())};
    // Shares the pointers given to the A/B settings, so a value written there is visible here too.
    // The MoPub keys are not in this list, as their ad service received them directly.
    settings->AbTestData = {advertisingAbTestData, rewardedVideoAbSettingsData, crossPromoAbTestData};
    return settings;
}

void CommonCountryRestriction::ApplyInGameVideoRestrictions(SceneObject& screen, bool canShow) {
    // Switches the whole scene object that owns the window, not just the component.
    for (auto* window : screen.GetComponentsInChildren<CrossPromo::InGameVideoViewController>()) window->Owner().SetActive(canShow);
}

CountryRestrictionsService::CountryRestrictionsService() {
    // Each type gets its own object, so test data created through one is not visible through the
    // other.
    for (const CountryType type : {CountryType::None, CountryType::Common})
        countryToRestriction[type] = std::make_shared<CommonCountryRestriction>();
}

}  // namespace Hc::Services
