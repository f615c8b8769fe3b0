#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::Advertising {

using namespace General;

/// How often interstitials may appear, and when. Read on every check, so changes take effect immediately.
class IInGameAdvertisingAbTestData : public virtual IAdvertisingAbTestData {
public:
    using Intervals = Engine::OrderedMap<AdModule, float>;

    /// Seconds between two analytics events on availability.
    Intervals advertisingAvailabilityEventInfo{{AdModule::RewardedVideo, 10.0f}, {AdModule::Interstitial, 15.0f}, {AdModule::Banner, 5.0f}};
    int minLevelForBannerShowing = 0;
    int minLevelForInterstitialShowing = 0;
    float delayBetweenInterstitials = 30;  // seconds since the last full-screen ad
    bool isNeedShowInterstitialBeforeResult = true;
    bool isNeedShowInterstitialAfterResult = false;
    bool isNeedShowInterstitialAfterBackground = true;
    bool isNeedShowInactivityInterstitial = true;
    float delayBetweenInactivityInterstitials = 60;  // seconds without a touch
    bool isNeedShowSettingsOpenInterstitials = false;
    bool isNeedShowSettingsCloseInterstitials = false;
    bool isNeedShowGalleryOpenInterstitials = false;
    bool isNeedShowGalleryCloseInterstitials = false;
    bool isNeedShowInGameRestartInterstitial = false;
    bool isNeedShow9ChestInterstitial = true;
    bool isNeedShowInterstitialBetweenLevelSegments = true;
};

/// Default values, unless overridden by remote configuration.
class DefaultAdvertisingTestData final : public Engine::Object, public IInGameAdvertisingAbTestData {
    REFLECT(DefaultAdvertisingTestData, Engine::Object, advertisingAvailabilityEventInfo, minLevelForBannerShowing,
            minLevelForInterstitialShowing, delayBetweenInterstitials, isNeedShowInterstitialBeforeResult,
            isNeedShowInterstitialAfterResult, isNeedShowInterstitialAfterBackground, isNeedShowInactivityInterstitial,
            delayBetweenInactivityInterstitials, isNeedShowSettingsOpenInterstitials, isNeedShowSettingsCloseInterstitials,
            isNeedShowGalleryOpenInterstitials, isNeedShowGalleryCloseInterstitials, isNeedShowInGameRestartInterstitial,
            isNeedShow9ChestInterstitial, isNeedShowInterstitialBetweenLevelSegments)
};

}  // namespace Modules::Advertising
