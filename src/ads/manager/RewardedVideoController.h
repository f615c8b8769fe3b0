/*
 * Connects rewarded videos to AdvertisingController, which does the searching and showing; the
 * overrides here translate its questions into the video calls of one network. A request to hide a
 * video is turned down through RefuseHide.
 */
#pragma once
#include "ads/manager/AdvertisingController.h"

namespace Modules::Advertising {

class RewardedVideoController final : public AdvertisingController<RewardedVideoModuleImplementor> {
public:
    /// Returns the network that would show it, or null.
    Info* IsRewardedVideoAvailable(const std::string& placement) { return FindAvailable(placement); }
    void ShowVideo(const std::string& placement, const AdCallback& callback) { ShowFullScreen(placement, callback); }
    void HideRewardedVideo(const AdCallback& callback) {
        RefuseHide(callback, "HideRewardedVideo method for IRewardedVideo not implemented");
    }

private:
    bool IsAvailable(RewardedVideoModuleImplementor& element) override { return element.IsVideoAvailable(); }
    // Only the network is passed in, so the placement is read from advertisingPlacement.
    void Show(RewardedVideoModuleImplementor& element) override { element.ShowVideo(advertisingPlacement); }
};

}  // namespace Modules::Advertising
