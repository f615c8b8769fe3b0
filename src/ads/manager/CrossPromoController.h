#pragma once
#include "ads/manager/AdvertisingController.h"

namespace Modules::Advertising {

/// Shows interstitials for our other games, and counts them per day. A day starts with the first of them.
class CrossPromoController final : public AdvertisingController<CrossPromoModuleImplementor> {
public:
    static constexpr int SecondsPerDay = 86400;

    static int CountInterstitialShownPerDay();
    /// In Unix time; -1 if there was none yet.
    static int FirstInterstitialShownDataInSeconds();
    void UpdateInterstitialDailyData();
    /// Returns the network that would show it, or null.
    Info* IsInterstitialAvailable(const std::string& placement);
    void ShowInterstitial(const std::string& placement, const AdCallback& callback);

private:
    bool IsAvailable(CrossPromoModuleImplementor& element) override { return element.IsInterstitialAvailable(); }
    void Show(CrossPromoModuleImplementor& element) override;
    void AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay, Text error,
                                     Text adIdentifier) override;
};

}  // namespace Modules::Advertising
