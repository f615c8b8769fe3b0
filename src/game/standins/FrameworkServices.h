#pragma once
#include <set>

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "framework/abstraction/Analytics.h"
#include "framework/startup/IRegisterable.h"
#include "game/base/AbTestData.h"

// Services that speak with the world outside, which nobody has built yet. They start in their place in
// the queue and answer at once.

namespace Modules::General {

using Engine::Delegate;
using Engine::Event;
using Engine::Object;

/// Binds a service under its interface and goes on.
template <class T, class TInterface, int order>
class Registered : public Object, public IRegisterable {
public:
    int Order() const override { return order; }
    int ServiceId() const override { return order; }
    void Register(IServiceContainer&, const Engine::Action& onComplete, const ErrorCallback&) override {
        Services::CreateServiceSingleton<TInterface, T>(static_cast<T*>(this));
        onComplete();
    }
};

/// Consent is given.
class KxPrivacyManager final : public Registered<KxPrivacyManager, IPrivacyManager, -200>, public IPrivacyManager {
public:
    bool IsPrivacyButtonAvailable() override { return false; }
    bool WasPersonalDataDeleted() override { return false; }
    void SetWasPersonalDataDeleted(bool) override {}
    void GetTermsAndPolicyURI(Delegate<void(bool, const std::string&)> callback) override { callback(false, ""); }
    REFLECT(KxPrivacyManager, Object)
};

class AnalyticsManagerSettings final : public Object, public IAnalyticsManagerSettings {
public:
    const std::vector<std::shared_ptr<IAnalyticsService>>& Services() const override { return services; }

private:
    std::vector<std::shared_ptr<IAnalyticsService>> services;
};

/// Sends nothing.
class AnalyticsManager final : public Registered<AnalyticsManager, IAnalyticsManager, 1>, public IAnalyticsManager {
public:
    Event<InitializationStatus>& OnInitialized() override { return onInitialized; }
    void SendEvent(const std::string&, const EventParameters&) override {}
    void Initialize(const std::vector<std::shared_ptr<IAnalyticsService>>&) override {}
    std::vector<std::shared_ptr<IAnalyticsService>> RunningServices() override { return {}; }
    REFLECT(AnalyticsManager, Object)

protected:
    void SendEventTo(const Engine::TypeInfo&, const std::string&, const EventParameters&) override {}

private:
    Event<InitializationStatus> onInitialized;
};

class IAbTestServiceSettings {
public:
    virtual ~IAbTestServiceSettings() = default;
    std::string ProjectName;
    IAbTestService::TestsTable TestsData;
};
class AbTestServiceSettings final : public Object, public IAbTestServiceSettings {};

/// The built-in values stand.
class AbTestService final : public Registered<AbTestService, IAbTestService, 2>, public IAbTestService {
public:
    const TestsTable& TestsData() const override { return testsData; }
    void SetTestsData(const TestsTable& value) override { testsData = value; }
    bool ShouldUseTestUrl() const override { return false; }
    void SetShouldUseTestUrl(bool) override {}
    std::shared_ptr<IAbTestManifestModel> RemoteManifestModel() const override { return nullptr; }
    std::string GetDefaultGroupName() override { return "default"; }
    std::shared_ptr<IAbTestServiceData> LoadServiceData() override { return nullptr; }
    void SetManifest(std::shared_ptr<IAbTestManifestModel>, const std::string&, const Engine::Json&, const std::string&) override {}
    void ResetAbTestData() override {}
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;
    REFLECT(AbTestService, Object)

private:
    TestsTable testsData;
};

class AdvertisingManagerSettings final : public Object, public IAdvertisingManagerSettings {};

/// Every advertisement is a short card, after which the reward comes. Interstitials never do.
class AdvertisingManager final : public Registered<AdvertisingManager, IAdvertisingManager, 4>, public IAdvertisingManager {
public:
    Event<InitializationStatus>& OnInitialized() override { return onInitialized; }
    Event<AdModule, AdActionResultType>& OnAdRespond() override { return onAdRespond; }
    Event<AdModule, AdActionResultType>& OnAdShow() override { return onAdShow; }
    Event<AdModule, AdActionResultType>& OnAdHide() override { return onAdHide; }
    Event<AdModule>& OnAdClick() override { return onAdClick; }
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>&, std::shared_ptr<IAdvertisingNecessaryInfo>,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>&, const std::vector<AdAvailabilityParameter>&,
                    const std::vector<AdPlacementModel>&) override {}
    void TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback) override;
    void TryHideAdByModule(AdModule, AdCallback callback) override { callback.Call(AdActionResultType::NotAvailable); }
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& placementName) override;
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement) override;
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}
    void LockAd(AdModule adModule, const std::string& reason) override { locks.emplace(adModule, reason); }
    void UnlockAd(AdModule adModule, const std::string& reason) override { locks.erase({adModule, reason}); }
    std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() override { return {}; }
    bool IsFullScreenAdShowing() override { return isShowing; }
    REFLECT(AdvertisingManager, Object)

private:
    std::set<std::pair<AdModule, std::string>> locks;
    bool isShowing = false;
    Event<InitializationStatus> onInitialized;
    Event<AdModule, AdActionResultType> onAdRespond, onAdShow, onAdHide;
    Event<AdModule> onAdClick;
};

}  // namespace Modules::General
