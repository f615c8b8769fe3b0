#pragma once
#include <algorithm>

#include "ads/contract/EventAdsImplementor.h"
#include "ads/manager/AdAnalyticsTracker.h"
#include "engine/base/MainThread.h"

namespace Modules::Advertising {

/// Shared by the controllers of all types of ads: forwards the networks' events, and reports the result of requests.
class AdvertisingControllerBase : public Engine::Object {
public:
    using Text = const std::string&;

    Engine::Event<AdModule, int /*delay*/, AdActionResultType, Text /*error*/, Text /*adIdentifier*/> OnAdRespond;
    Engine::Event<AdModule, AdActionResultType, int /*delay*/, Text /*error*/, Text /*adIdentifier*/, Text /*placement*/> OnAdShow;
    Engine::Event<AdModule, AdActionResultType, Text /*error*/, Text /*adIdentifier*/> OnAdHide;
    Engine::Event<AdModule, Text /*adIdentifier*/, Text /*placement*/> OnAdClick;

    bool IsShowing() const { return isShowing; }
    void SetIsShowing(bool value) { isShowing = value; }
    /// Of the most recent request.
    const std::string& AdvertisingPlacement() const { return advertisingPlacement; }
    void SetAdvertisingPlacement(std::string value) { advertisingPlacement = std::move(value); }

protected:
    virtual void SubscribeOnServiceEvents(IEventAds& element);
    virtual void AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay,
                                             Text error, Text adIdentifier);
    virtual void SetUnitId(IAdvertisingService* service, Text adIdentifier) = 0;
    /// Calls back with an error and throws, since full-screen ads can only be closed by the player.
    [[noreturn]] void RefuseHide(const AdCallback& callback, const char* reason);

    bool isShowing = false;
    std::string advertisingPlacement = "EMPTY_PLACEMENT";
    AdCallback advertisingHideCallback;
    AdAnalyticsTracker* analyticsTracker = nullptr;

private:
    void AdvertisingService_OnAdRespond(IAdvertisingService* service, AdModule module, int delay, AdActionResultType result, Text error,
                                        Text adIdentifier);
    void AdvertisingService_OnAdHide(IAdvertisingService* service, AdModule module, AdActionResultType result, Text error,
                                     Text adIdentifier);
    void AdvertisingService_OnAdClick(IAdvertisingService* service, AdModule module, Text adIdentifier);
    void AdvertisingService_OnAdRequested(IAdvertisingService* service, AdModule module, Text adIdentifier);
    void AdvertisingService_OnAdExpire(IAdvertisingService* service, AdModule module, int delay, Text adIdentifier);
    void AdvertisingService_OnImpressionDataReceive(IAdvertisingService* service, AdModule module, Text json, Text adIdentifier,
                                                    float revenue);
};

/// A network with its adapter for this type of ad.
template <class T>
struct AdvertisingServiceInfo {
    IAdvertisingService* advertisingService;
    std::shared_ptr<T> controlledElement;
    std::string unitId;
};

/// Shows one type of ad, using the first network that has one ready.
template <class T>
class AdvertisingController : public AdvertisingControllerBase {
public:
    using Info = AdvertisingServiceInfo<T>;

    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>& advertisingServices, AdAnalyticsTracker& adAnalyticsTracker) {
        analyticsTracker = &adAnalyticsTracker;
        for (const auto& service : advertisingServices) {
            const std::shared_ptr<T> element = FirstElement(*service);
            if (!element) continue;
            service->OnServiceInitialized().Add(this, &AdvertisingController::Service_OnServiceInitialized);
            SubscribeOnServiceEvents(*element);
        }
    }

protected:
    virtual bool IsAvailable(T& element) = 0;
    virtual void Show(T& element) = 0;

    /// Returns the first network that has an ad, or null.
    Info* FindAvailable(const std::string& placement, bool isReported = true) {
        for (Info& info : advertisingServiceInfos) {
            const bool isAvailable = IsAvailable(*info.controlledElement);
            if (isReported)
                analyticsTracker->SendAdAvailabilityCheck(*info.advertisingService, info.controlledElement->AdModule(), isAvailable,
                                                          placement);
            if (isAvailable) return &info;
        }
        return nullptr;
    }

    /// For full-screen ads. Calls back when the ad is closed or fails to show, or immediately if none is available.
    void ShowFullScreen(const std::string& placement, const AdCallback& callback, bool isReported = true) {
        if (isShowing || advertisingServiceInfos.empty()) return callback.Call(AdActionResultType::NotAvailable);
        advertisingPlacement = placement;
        Info* info = FindAvailable(placement, isReported);
        if (!info) return callback.Call(AdActionResultType::NotAvailable);
        advertisingHideCallback = callback;
        isShowing = true;
        Show(*info->controlledElement);
    }

    std::vector<Info> advertisingServiceInfos;  // in the order in which they became ready

private:
    static std::shared_ptr<T> FirstElement(IAdvertisingService& service) {
        for (const auto& each : service.SupportedAdsModules())
            if (auto element = std::dynamic_pointer_cast<T>(each)) return element;
        return nullptr;
    }

    void Service_OnServiceInitialized(IInitializable* initializable, InitializationStatus status) {
        if (status != InitializationStatus::Success) return;
        if (!Engine::MainThread::IsCurrent()) {  // networks may start on any thread
            const auto repeat = [this, initializable, status] { Service_OnServiceInitialized(initializable, status); };
            return Engine::MainThread::Post({this, repeat});
        }
        initializable->OnServiceInitialized().Remove(this, &AdvertisingController::Service_OnServiceInitialized);
        auto* service = dynamic_cast<IAdvertisingService*>(initializable);
        if (auto element = FirstElement(*service)) advertisingServiceInfos.push_back({service, std::move(element), ""});
    }

    void SetUnitId(IAdvertisingService* service, Text adIdentifier) override {
        const auto found = std::find_if(advertisingServiceInfos.begin(), advertisingServiceInfos.end(),
                                        [&](const Info& info) { return info.advertisingService == service; });
        if (found != advertisingServiceInfos.end()) found->unitId = adIdentifier;
    }
};

}  // namespace Modules::Advertising
