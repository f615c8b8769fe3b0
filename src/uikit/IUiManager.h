#pragma once
#include "uikit/IUiAdsController.h"
#include "uikit/UiPopupManager.h"
#include "uikit/UiScreenManager.h"

namespace Modules::UiKit {

using General::IAdvertisingManager;

/// The kit's screens and popups, the fade over all of them, and their access to ads.
class IUiManager {
public:
    virtual ~IUiManager() = default;
    virtual IAdvertisingManager* UiAdvertisingInfo() const = 0;
    virtual void SetUiAdvertisingInfo(IAdvertisingManager* value) = 0;
    virtual UiScreenManager& ScreenManager() const = 0;
    virtual UiPopupManager& PopupManager() const = 0;
    virtual IUiAdsController* UiAdsController() const = 0;
    virtual void SetUiAdsController(std::shared_ptr<IUiAdsController> value) = 0;
    virtual Engine::Camera* UiCamera() const = 0;
    /// Called by programs that don't use the start-up queue. Advertising may be null.
    virtual void Initialize(IAdvertisingManager* uiAdvertisingInfo) = 0;
    /// Shows the screen with that name, or else the popup.
    virtual void Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) = 0;
    /// Hides the current screen if `type` is a screen, otherwise the topmost popup, whatever their names.
    virtual void Hide(const std::string& type, Action hideCallback = {}, Action hiddenCallback = {}) = 0;
    virtual void FadeIn(Action callback) = 0;
    virtual void FadeOut(Action callback) = 0;
    virtual void FadeInOut(Action inCallback, Action outCallback) = 0;
};

}  // namespace Modules::UiKit
