/*
 * An interface through which the kit requests adverts at set moments, such as a restart or a
 * result, while the implementation decides how to respond.
 */
#pragma once
#include "framework/abstraction/Advertising.h"

namespace Modules::UiKit {

using General::AdCallback;

/// The kit's access to advertising.
class IUiAdsController {
public:
    virtual ~IUiAdsController() = default;
    // The callback is optional here and in the requests below, so an implementation has to accept
    // an empty one.
    virtual void TryShowGalleryScreenShowInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowGalleryScreenHideInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowSettingsScreenShowInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowSettingsScreenHideInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowInGameRestartInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultFailInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultWinInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowNineChestInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultRewardVideo(AdCallback callback = {}) = 0;
    // Time reaches an implementation through this parameter, so its owner has to keep calling it.
    virtual void CustomUpdate(float deltaTime) = 0;
};

}  // namespace Modules::UiKit
