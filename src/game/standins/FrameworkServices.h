/*
 * Gives the start-up queue an advertising manager that works without any advertising service
 * behind it. Registered does the start-up part: it binds the derived object to its interface and
 * reports completion within the same call. After that the manager answers requests from its locks
 * and isShowing, and raises the show and hide events around a card.
 */
#pragma once
#include <set>

#include "framework/Services.h"
#include "framework/abstraction/Advertising.h"
#include "framework/startup/IRegisterable.h"

// Advertising, which nobody has built yet. It starts in its place in the queue and answers at once.

namespace Modules::General {

using Engine::Delegate;
using Engine::Event;
using Engine::Object;

/// Binds a service under its interface and goes on.
template <class T, class TInterface, int order>
class Registered : public Object, public IRegisterable {
public:
    // The same template argument is also the service id, so changing one changes the other; the
    // advertising manager has 4 for both.
    int Order() const override { return order; }
    int ServiceId() const override { return order; }
    void Register(IServiceContainer&, const Engine::Action& onComplete, const ErrorCallback&) override {
        // T must be the class that derives from this one, since the downcast isn't checked at run
        // time.
        Services::CreateServiceSingleton<TInterface, T>(static_cast<T*>(this));
        // Comes after the binding, so that whatever starts next can already find the service.
        onComplete();
    }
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
    // Nothing to set up: placements are fixed in GetPlacementSettings, and availability follows
    // from the module, the locks and isShowing.
    void Initialize(const std::vector<std::shared_ptr<IAdvertisingService>>&, std::shared_ptr<IAdvertisingNecessaryInfo>,
                    const std::vector<std::shared_ptr<IAdvertisingAbTestData>>&, const std::vector<AdAvailabilityParameter>&,
                    const std::vector<AdPlacementModel>&) override {}
    void TryShowAdByModule(AdModule module, const std::string& placement, AdCallback callback) override;
    // A card can't be taken down early; the caller hears so at once, and the card runs to its end.
    void TryHideAdByModule(AdModule, AdCallback callback) override { callback.Call(AdActionResultType::NotAvailable); }
    bool IsAdModuleByPlacementAvailable(AdModule module, const std::string& placementName) override;
    RewardedVideoPlacementSettings GetPlacementSettings(const std::string& placement) override;
    void UpdateInactivityTimer(float) override {}
    void ResetInactivityTimer() override {}
    // Locks aren't counted: the same module and reason given twice make one entry, which a single
    // UnlockAd removes.
    void LockAd(AdModule adModule, const std::string& reason) override { locks.emplace(adModule, reason); }
    // Needs the very reason that was given to LockAd; with another one, nothing is removed.
    void UnlockAd(AdModule adModule, const std::string& reason) override { locks.erase({adModule, reason}); }
    std::vector<std::shared_ptr<IAdvertisingService>> RunningServices() override { return {}; }
    bool IsFullScreenAdShowing() override { return isShowing; }
    REFLECT(AdvertisingManager, Object)

private:
    std::set<std::pair<AdModule, std::string>> locks;
    // Set just before the show event and cleared just before the hide event, so listeners to the
    // latter already read false.
    bool isShowing = false;
    Event<InitializationStatus> onInitialized;
    Event<AdModule, AdActionResultType> onAdRespond, onAdShow, onAdHide;
    Event<AdModule> onAdClick;
};

}  // namespace Modules::General
