/*
 * Checks both directions of the connection between the mediation code and the phone's plug-in. One
 * fixture replaces a plug-in function to capture what initialisation sends: module numbers, ids
 * and a JSON object with an entry per network. The derived fixture works with test ads and turns
 * the events of the service's modules into short texts, so that a test can compare their order.
 * Consent has to be given before initialisation, and much of what the test ads report arrives only
 * as time is run.
 */
#include <nlohmann/json.hpp>

#include "ads/AdsTest.h"
#include "ads/mediation/KxMoPubManager.h"
#include "ads/mediation/MoPubAdvertisingServiceImplementor.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/base/GameEventService.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/TestAds.h"

using namespace Engine;
using namespace Modules::Advertising;
using Ostrakit::TestAds;
using testing::ElementsAre;
using Result = AdActionResultType;

class MediationTest : public AdsTest {
protected:
    /// The arguments that the phone's plug-in receives on initialisation.
    struct Start {
        std::vector<int32_t> modules;
        JavaStrings ids, customClasses;
        Json adapters;
    };
    // The replacement function writes into a local variable, so the plug-in has to be called while
    // Initialize runs; no frame passes before the result is returned.
    Start StartWith(const MoPubSettings& settings) {
        Start start;
        const Ostrakit::PluginClass phone{
            "KxMoPubManager",
            {{"KxMoPubManagerInit", [&](const std::vector<int32_t>& modules, const JavaStrings& ids, const JavaStrings& customClasses,
                                        const std::string& adapters, int, int, int, int, int, int, int,
                                        Ostrakit::Callback<int, int, std::string>, Ostrakit::Callback<>) {
                  start = {modules, ids, customClasses, ParseJson(adapters)};
              }}}};
        KxMoPubManager::SetUserConsent(true);
        KxMoPubManager::Initialize(settings);
        return start;
    }
    static std::vector<std::string> Keys(const Json& json) {
        std::vector<std::string> keys;
        // Shortens com.mopub.mobileads.VungleAdapterConfiguration to Vungle. The order of the
        // entries is kept, and the tests rely on it: their expected lists are not alphabetical.
        for (const auto& [key, value] : json.items())
            keys.push_back(ReplaceAll(ReplaceAll(key, "com.mopub.mobileads.", ""), "AdapterConfiguration", ""));
        return keys;
    }
};

TEST_F(MediationTest, InitializesEachNetworkWithItsIds) {
    const auto keys = std::make_shared<MoPubAbTestKeysData>();
    keys->moPubRewardedVideoModuleId = "remote-video";
    keys->adColonyMoPubAdapterAllZoneIds = {"a", "b"};
    keys->adMobMoPubAdapterApplicationId = "remote";
    keys->applovinMoPubAdapterSdkKey = "remote";
    KxMoPubSettings& settings = KxMoPubSettings::Instance();
    settings.adMobMoPubAdapter.applicationId = "own";
    settings.adMobMoPubAdapter.npa = true;
    settings.vungleMoPubAdapter.appId = "own";
    ::setenv("MIROVANE_CHARTBOOST_APPID", "secret", 1);
    // These settings are fetched before the remote keys are set, yet the start below must use the
    // remote ids. Fetching must therefore not freeze them.
    const MoPubSettings earlier = KxMoPubSettings::GetMoPubSettings();
    KxMoPubSettings::SetAbTestKeysData(keys);
    const Start start = StartWith(earlier);
    ::unsetenv("MIROVANE_CHARTBOOST_APPID");

    EXPECT_THAT(start.modules, ElementsAre(1, 2));
    EXPECT_THAT(start.ids, ElementsAre("remote-video", "test-inter"));
    EXPECT_THAT(start.customClasses, ElementsAre("com.mopub.mobileads.PangleAdapterConfiguration"));
    EXPECT_THAT(Keys(start.adapters), ElementsAre("AdColony", "GooglePlayServices", "AppLovin", "Chartboost", "Facebook", "IronSource",
                                                  "MotorAds", "Vungle", "Pangle"));
    const auto parameters = [&](const std::string& network) {
        return start.adapters["com.mopub.mobileads." + network + "AdapterConfiguration"].dump();
    };
    // The zones travel as text, a JSON array inside a JSON string, hence the escaped quotes.
    EXPECT_EQ(parameters("AdColony"), R"({"appId":"","allZoneIds":"[\"a\",\"b\"]"})");
    // An id from the app's own settings wins over the remote one, while AppLovin, for which the
    // test sets no own key, gets the remote key. The value of npa is 0 although the setting is
    // true, in a run where the user has consented.
    EXPECT_EQ(parameters("GooglePlayServices"), R"({"appid":"own","npa":"0"})");
    EXPECT_EQ(parameters("AppLovin"), R"({"sdk_key":"remote"})");
    // This id comes from the environment variable, which is removed after the start so that it
    // cannot influence later tests.
    EXPECT_EQ(parameters("Chartboost"), R"({"appId":"secret","appSignature":""})");
    EXPECT_EQ(parameters("Vungle"), R"({"appId":"own"})");
}

TEST_F(MediationTest, OmitsNetworksWithoutBannersIfOnlyBannersAreUsed) {
    MoPubSettings settings = KxMoPubSettings::GetMoPubSettings();
    // With banners as the only module, Chartboost, IronSource and Pangle drop out of the nine
    // networks in the full list. Without modules no network is configured.
    settings.ModuleInfos = {std::make_shared<ModuleInfo>(AdModule::Banner, "banner")};
    EXPECT_THAT(Keys(StartWith(settings).adapters),
                ElementsAre("AdColony", "GooglePlayServices", "AppLovin", "Facebook", "MotorAds", "Vungle"));
    settings.ModuleInfos = {};
    EXPECT_TRUE(StartWith(settings).adapters.empty());
}

TEST_F(MediationTest, RequiresConsent) {
    ExpectLog("You should call SetUserConsent method before Initialize!");
    // Without consent, Initialize logs the message and makes the program quit; the caller gets no
    // exception.
    KxMoPubManager::Initialize();
    EXPECT_TRUE(Program::IsQuitting());
}

// ---- with the phone's test ads

class TestAdsTest : public MediationTest {
protected:
    void Initialize() {
        Ostrakit::PhoneSettings::Instance().hasInterstitials = true;
        service = std::make_unique<MoPubAdvertisingServiceImplementor>();
        // Listeners are attached before the service starts, since the first status and the first
        // loaded ads would otherwise go unnoticed.
        service->OnServiceInitialized().Add([this](IInitializable*, InitializationStatus status) { Record(EnumName(status)); });
        for (const auto& module : service->SupportedAdsModules()) {
            module->OnAdRespond.Add([this](auto, AdModule kind, int, Result result, auto&, auto&) { Record(kind, "ready", result); });
            module->OnAdShow.Add([this](auto, AdModule kind, Result result, int, auto&, auto&) { Record(kind, "show", result); });
            module->OnAdHide.Add([this](auto, AdModule kind, Result result, auto&, auto&) { Record(kind, "hide", result); });
            module->OnAdExpire.Add([this](auto, AdModule kind, int, auto&) { Record(EnumName(kind) + " expire"); });
            module->OnImpressionDataReceive.Add([this](auto, AdModule, auto&, auto&, float value) { revenue += value; });
        }
        KxMoPubManager::SetUserConsent(true);
        service->Initialize();
        // Gives the test ads time to load, so after a successful start a video and an interstitial
        // are ready.
        Run(1);
    }
    void Record(std::string text) { events.push_back(std::move(text)); }
    void Record(AdModule module, const char* what, Result result) { Record(EnumName(module) + " " + what + " " + EnumName(result)); }
    // Empties the list as it returns it, so each comparison covers just what happened since the
    // previous call.
    std::vector<std::string> Events() { return std::exchange(events, {}); }
    template <class T>
    T& Element() {
        // Finds the module by its type. Initialize must have run, because the service does not
        // exist before.
        for (const auto& module : service->SupportedAdsModules())
            if (T* found = dynamic_cast<T*>(module.get())) return *found;
        throw Error("missing");
    }

    std::unique_ptr<MoPubAdvertisingServiceImplementor> service;
    std::vector<std::string> events;
    float revenue = 0;
};

TEST_F(TestAdsTest, LoadsShowsAndClosesAds) {
    Initialize();
    EXPECT_THAT(Events(), ElementsAre("Success", "RewardedVideo ready Success", "Interstitial ready Success"));
    auto& video = Element<RewardedVideoModuleImplementor>();
    // Chooses how the ad will end. Skip arrives with the hide event, while the show event still
    // reports Success.
    TestAds::Current().end = Result::Skip;
    video.ShowVideo("chest");
    // A video counts as used up as soon as it is requested, before the phone has reported
    // anything.
    EXPECT_FALSE(video.IsVideoAvailable());
    // One second covers showing, closing and loading the next video. The 0.2 seconds further down
    // are enough to show and close the interstitial, but not to load another.
    Run(1);
    EXPECT_THAT(Events(), ElementsAre("RewardedVideo show Success", "RewardedVideo hide Skip", "RewardedVideo ready Success"));
    EXPECT_FLOAT_EQ(revenue, 0.01f);
    Element<InterstitialModuleImplementor>().ShowInterstitial("result");
    Run(0.2);
    EXPECT_THAT(Events(), ElementsAre("Interstitial show Success", "Interstitial hide Success"));
}

TEST_F(TestAdsTest, ReportsEachErrorOnce) {
    Initialize();
    auto& video = Element<RewardedVideoModuleImplementor>();
    Events();
    TestAds::Current().canShow = false;
    video.ShowVideo("chest");
    // The two requests give two errors in total, one at once and one after a short run, so neither
    // is answered twice.
    video.ShowVideo("chest");  // no longer available
    EXPECT_THAT(Events(), ElementsAre("RewardedVideo show Error"));
    TestAds::Current().hasFill = false;
    Run(0.2);
    EXPECT_THAT(Events(), ElementsAre("RewardedVideo show Error"));
    // The expired interstitial is loaded again without a request from the test. That load ends in
    // Error, which leaves no interstitial available.
    TestAds::Expire(AdModule::Interstitial);
    Run(1);
    EXPECT_THAT(Events(), ElementsAre("Interstitial expire", "RewardedVideo ready Success", "Interstitial ready Error"));
    EXPECT_FALSE(Element<InterstitialModuleImplementor>().IsInterstitialAvailable());
}

TEST_F(TestAdsTest, ReportsFailedInitializationAndLaterSuccess) {
    TestAds::Current().start = Result::Error;
    Initialize();
    EXPECT_THAT(Events(), ElementsAre("Failed"));
    // The service keeps listening after a failed start, so this event makes it report Success
    // without a second Initialize.
    KxMoPubManager::OnUserConsentStatusChange().Raise(true, Result::Success, "");
    EXPECT_THAT(Events(), ElementsAre("Success"));
}

TEST_F(TestAdsTest, FindsRevenueAtAnyDepth) {
    std::vector<float> found;
    KxMoPubManager::OnImpressionDataReceive().Add([&](AdModule, auto&, auto&, float revenue) { found.push_back(revenue); });
    JavaProxyPtr impression;
    // Stands in for the phone and answers the registration of the callbacks with three impressions
    // at once.
    const Ostrakit::PluginClass phone{
        "KxMoPubManager",
        {{"KxMoPubSetCoreCallbacks", [&](Ostrakit::Callback<int, std::string, std::string> callback, Ostrakit::Callback<int, std::string>,
                                         Ostrakit::Callback<int, int, int, std::string, std::string>) {
              for (const char* json :
                   {R"({"a":[{"publisher_revenue":" 1.5e0 "}],"publisher_revenue":2})", "{}", R"({"publisher_revenue":"much"})"})
                  callback(1, json, "id");
          }}}};
    KxMoPubManager::SetUserConsent(true);
    KxMoPubManager::Initialize();
    // The impressions arrive during initialisation; these frames let them be passed on to the
    // listener.
    RunFrames(3);
    // The search enters nested objects and arrays and takes the first match: 1.5 inside "a" comes
    // before the outer 2. A number given as text may have spaces around it and an exponent. A
    // missing or unreadable value gives 0, but the impression is still reported.
    EXPECT_THAT(found, ElementsAre(1.5f, 0.0f, 0.0f));
}
