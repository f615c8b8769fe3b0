#pragma once
#include "ads/manager/AdvertisingController.h"

namespace Modules::Advertising {

/// Shows the banner until it is hidden explicitly.
class BannerController final : public AdvertisingController<BannerModuleImplementor> {
public:
    /// Returns the network that would show it, or null.
    Info* IsBannerAvailable(const std::string& placement) { return FindAvailable(placement); }
    /// If the placement is empty, the previous one is used.
    void ShowBanner(const std::string& placement, const AdCallback& callback);
    void ShowBanner(const AdCallback& callback) { ShowBanner("", callback); }
    void HideBanner(const AdCallback& callback);

private:
    bool IsAvailable(BannerModuleImplementor& element) override { return element.IsBannerAvailable(); }
    void Show(BannerModuleImplementor& element) override { element.ShowBanner(advertisingPlacement); }
    void AdvertisingService_OnAdShow(IAdvertisingService* service, AdModule module, AdActionResultType result, int delay, Text error,
                                     Text adIdentifier) override;

    std::shared_ptr<BannerModuleImplementor> activeBanner;
};

}  // namespace Modules::Advertising
