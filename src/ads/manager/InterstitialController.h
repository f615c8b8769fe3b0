/*
 * Fits interstitials into the shared flow of AdvertisingController: public calls pass to its
 * search and full-screen methods, while the private overrides query and start a single network.
 * Hiding is refused with an error text for the callback.
 */
#pragma once
#include "ads/manager/AdvertisingController.h"

namespace Modules::Advertising {

class InterstitialController final : public AdvertisingController<InterstitialModuleImplementor> {
public:
    /// Returns the network that would show it, or null.
    Info* IsInterstitialAvailable(const std::string& placement) { return FindAvailable(placement); }
    void ShowInterstitial(const std::string& placement, const AdCallback& callback) { ShowFullScreen(placement, callback); }
    void HideInterstitial(const AdCallback& callback) { RefuseHide(callback, "HideInterstitial method for IInterstitial not implemented"); }

private:
    bool IsAvailable(InterstitialModuleImplementor& element) override { return element.IsInterstitialAvailable(); }
    // The placement comes from advertisingPlacement, as this override receives only the network.
    void Show(InterstitialModuleImplementor& element) override { element.ShowInterstitial(advertisingPlacement); }
};

}  // namespace Modules::Advertising
