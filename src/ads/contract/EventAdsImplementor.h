#pragma once
#include "framework/abstraction/IEventAds.h"

namespace Modules::Advertising {

using namespace General;

/// Base class for a network's adapter for one type of ad. It must report the result of each show call, even a
/// failure, and then raise a hide event for each ad that was shown. All of this on the main thread: a network that
/// calls back on another one gets there with Scheduler::Instance().CallMethodWithDelay(this, ..., 0).
class EventAdsImplementor : public Engine::Object, public IEventAds {
public:
    explicit EventAdsImplementor(IAdvertisingService* advertisingService) : advertisingService(advertisingService) {}

    virtual General::AdModule AdModule() const = 0;

    void Invoke_OnImpressionDataReceive(Text json, Text adIdentifier, float revenue) override {
        OnImpressionDataReceive.Raise(advertisingService, AdModule(), json, adIdentifier, revenue);
    }
    void Invoke_OnAdRequested(Text adIdentifier) override { OnAdRequested.Raise(advertisingService, AdModule(), adIdentifier); }
    void Invoke_OnAdRespond(int delay, AdActionResultType result, Text error, Text adIdentifier) override {
        OnAdRespond.Raise(advertisingService, AdModule(), delay, result, error, adIdentifier);
    }
    void Invoke_OnAdShow(AdActionResultType result, int delay, Text error, Text adIdentifier) override {
        OnAdShow.Raise(advertisingService, AdModule(), result, delay, error, adIdentifier);
    }
    void Invoke_OnAdHide(AdActionResultType result, Text error, Text adIdentifier) override {
        OnAdHide.Raise(advertisingService, AdModule(), result, error, adIdentifier);
    }
    void Invoke_OnAdClick(Text adIdentifier) override { OnAdClick.Raise(advertisingService, AdModule(), adIdentifier); }
    void Invoke_OnAdExpire(int delay, Text adIdentifier) override { OnAdExpire.Raise(advertisingService, AdModule(), delay, adIdentifier); }

protected:
    IAdvertisingService* const advertisingService;
};

// Base classes for the four types of ads. Availability is checked every frame; true means that an
// ad could be shown immediately.

class InterstitialModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    General::AdModule AdModule() const final { return AdModule::Interstitial; }
    virtual bool IsInterstitialAvailable() = 0;
    virtual void ShowInterstitial(const std::string& placementName) = 0;
};

class RewardedVideoModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    General::AdModule AdModule() const final { return AdModule::RewardedVideo; }
    virtual bool IsVideoAvailable() = 0;
    virtual void ShowVideo(const std::string& placementName) = 0;
};

class BannerModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    General::AdModule AdModule() const final { return AdModule::Banner; }
    virtual bool IsBannerAvailable() = 0;
    virtual void ShowBanner(const std::string& placementName) = 0;
    virtual void HideBanner() = 0;
};

/// Interstitials for our other games.
class CrossPromoModuleImplementor : public EventAdsImplementor {
public:
    using EventAdsImplementor::EventAdsImplementor;
    General::AdModule AdModule() const final { return AdModule::Interstitial; }
    virtual bool IsInterstitialAvailable() = 0;
    virtual void ShowInterstitial() = 0;
};

}  // namespace Modules::Advertising
