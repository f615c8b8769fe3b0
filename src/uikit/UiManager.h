#pragma once
#include "engine/ui/Image.h"
#include "framework/abstraction/Advertising.h"
#include "framework/startup/IRegisterable.h"
#include "uikit/UiItemManagers.h"

namespace Modules::UiKit {

using General::AdActionResultType;
using General::AdCallback;
using General::IAdvertisingManager;
using General::InitializationStatus;
using General::IRegisterable;
using General::IServiceContainer;

/// The kit's one door to advertising.
class IUiAdsController {
public:
    virtual ~IUiAdsController() = default;
    virtual void TryShowGalleryScreenShowInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowGalleryScreenHideInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowSettingsScreenShowInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowSettingsScreenHideInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowInGameRestartInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultFailInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultWinInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowNineChestInterstitial(AdCallback callback = {}) = 0;
    virtual void TryShowResultRewardVideo(AdCallback callback = {}) = 0;
    virtual void CustomUpdate(float deltaTime) = 0;
};

/// A picture over everything, which takes all touches while it changes.
class FadeComponent : public Engine::Component {
public:
    virtual void FadeIn(Action callback) { DoFade(1, fadeInCurve, std::move(callback)); }
    virtual void FadeOut(Action callback) { DoFade(0, fadeOutCurve, std::move(callback)); }

protected:
    void OnStart() override { image->touches = false; }
    virtual void DoFade(float value, const Engine::Curve& curve, Action callback);

private:
    Ref<Engine::Image> image;
    Engine::Curve fadeInCurve = Engine::Curve::Linear(0, 0, 1, 1);
    Engine::Curve fadeOutCurve = Engine::Curve::Linear(0, 0, 1, 1);
    float duration = 0.3f;
    REFLECT(FadeComponent, Engine::Component, image, fadeInCurve, fadeOutCurve, duration)
};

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
    /// The way to start without the queue; no advertising is fine.
    virtual void Initialize(IAdvertisingManager* uiAdvertisingInfo) = 0;
    /// A screen where there is one of that name, else a popup.
    virtual void Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) = 0;
    /// Hides whatever is the current one of the same kind.
    virtual void Hide(const std::string& type, Action hideCallback = {}, Action hiddenCallback = {}) = 0;
    virtual void FadeIn(Action callback) = 0;
    virtual void FadeOut(Action callback) = 0;
    virtual void FadeInOut(Action inCallback, Action outCallback) = 0;
};

/// The root of the kit: its camera, its screens and popups, and the fade over all of them.
class UiManager final : public Engine::Component, public IUiManager, public IRegisterable {
public:
    /// The last one that woke; none before.
    static UiManager* Instance();
    /// Tells the player that something needs the internet. Programs without the kit's popups stay silent.
    static void ShowNoInternet();

    IAdvertisingManager* UiAdvertisingInfo() const override { return uiAdvertisingInfo; }
    void SetUiAdvertisingInfo(IAdvertisingManager* value) override { uiAdvertisingInfo = value; }
    UiScreenManager& ScreenManager() const override { return *screenManager; }
    UiPopupManager& PopupManager() const override { return *popupManager; }
    IUiAdsController* UiAdsController() const override { return uiAdsController.get(); }
    void SetUiAdsController(std::shared_ptr<IUiAdsController> value) override { uiAdsController = std::move(value); }
    Engine::Camera* UiCamera() const override { return uiCamera; }

    void Initialize(IAdvertisingManager* advertising) override;
    void Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) override;
    void Hide(const std::string& type, Action hideCallback = {}, Action hiddenCallback = {}) override;
    void FadeIn(Action callback) override { fadeComponent->FadeIn(std::move(callback)); }
    void FadeOut(Action callback) override { fadeComponent->FadeOut(std::move(callback)); }
    void FadeInOut(Action inCallback, Action outCallback) override;

    int Order() const override { return 23; }
    int ServiceId() const override { return 23; }
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) override;

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    Ref<Engine::Camera> uiCamera;
    Ref<UiScreenManager> screenManager;
    Ref<UiPopupManager> popupManager;
    Ref<FadeComponent> fadeComponent;
    IAdvertisingManager* uiAdvertisingInfo = nullptr;
    std::shared_ptr<IUiAdsController> uiAdsController;

    REFLECT(UiManager, Engine::Component, uiCamera, screenManager, popupManager, fadeComponent)
};

}  // namespace Modules::UiKit
