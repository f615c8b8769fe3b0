#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::Advertising {

using namespace General;

/// How often interstitials may come, and at which moments. Read anew at every question, so a change holds at once.
class IInGameAdvertisingAbTestData : public virtual IAdvertisingAbTestData {
public:
    using Intervals = Engine::OrderedMap<AdModule, float>;

    /// Seconds between two reports of whether an advertisement was available.
    Intervals advertisingAvailabilityEventInfo{{AdModule::RewardedVideo, 10.0f}, {AdModule::Interstitial, 15.0f}, {AdModule::Banner, 5.0f}};
    int minLevelForBannerShowing = 0;
    int minLevelForInterstitialShowing = 0;
    float delayBetweenInterstitials = 30;  // seconds since the last advertisement that filled the screen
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

/// The values in force until the remote configuration says otherwise.
class DefaultAdvertisingTestData final : public Engine::Object, public IInGameAdvertisingAbTestData {
    REFLECT(DefaultAdvertisingTestData, Engine::Object, advertisingAvailabilityEventInfo, minLevelForBannerShowing,
            minLevelForInterstitialShowing, delayBetweenInterstitials, isNeedShowInterstitialBeforeResult,
            isNeedShowInterstitialAfterResult, isNeedShowInterstitialAfterBackground, isNeedShowInactivityInterstitial,
            delayBetweenInactivityInterstitials, isNeedShowSettingsOpenInterstitials, isNeedShowSettingsCloseInterstitials,
            isNeedShowGalleryOpenInterstitials, isNeedShowGalleryCloseInterstitials, isNeedShowInGameRestartInterstitial,
            isNeedShow9ChestInterstitial, isNeedShowInterstitialBetweenLevelSegments)
};

}  // namespace Modules::Advertising
