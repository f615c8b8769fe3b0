/*
 * Declares the component that joins the kit's parts: callers reach the screens, popups, ads
 * controller and fade through it. The scene parts are reflected references, and both managers must
 * be set before OnWake, which uses them unchecked. The advertising members are filled at run time
 * instead, by Initialize, Register or the setters.
 */
#pragma once
#include "framework/Services.h"
#include "framework/startup/IRegisterable.h"
#include "uikit/FadeComponent.h"
#include "uikit/IUiManager.h"

namespace Modules::UiKit {

using General::IAdvertisingManager;
using General::InitializationStatus;
using General::IRegisterable;
using General::IServiceContainer;

/// The root of the kit: its camera, screens and popups, and the fade over all of them.
class UiManager final : public Engine::Component, public IUiManager, public IRegisterable {
public:
    /// The most recently created manager; null if there is none.
    static UiManager* Instance();
    /// Shows the popup saying that an internet connection is needed. No-op in programs without the kit's popups.
    static void ShowNoInternet();

    IAdvertisingManager* UiAdvertisingInfo() const override { return uiAdvertisingInfo; }
    // Only stores the pointer; the ads controller stays as it is, whereas Initialize replaces
    // both.
    void SetUiAdvertisingInfo(IAdvertisingManager* value) override { uiAdvertisingInfo = value; }
    UiScreenManager& ScreenManager() const override { return *screenManager; }
    UiPopupManager& PopupManager() const override { return *popupManager; }
    IUiAdsController* UiAdsController() const override { return uiAdsController.get(); }
    // Null is allowed: OnUpdate then skips the controller.
    void SetUiAdsController(std::shared_ptr<IUiAdsController> value) override { uiAdsController = std::move(value); }
    Engine::Camera* UiCamera() const override { return uiCamera; }
    // Asks the services on each call, so it can differ from UiAdvertisingInfo, which returns the
    // stored pointer.
    IAdvertisingManager* AdvertisingManager() const { return General::Services::AdvertisingManager(); }
    General::ISoundManager* SoundManager() const { return General::Services::SoundManager(); }

    // Null means no advertising; a fake ads controller is used then.
    void Initialize(IAdvertisingManager* advertising) override;
    void Show(const std::string& type, ScreenSettings settings = {}, ScreenStateEvents events = {}) override;
    void Hide(const std::string& type, Action hideCallback = {}, Action hiddenCallback = {}) override;
    void FadeIn(Action callback) override { fadeComponent->FadeIn(std::move(callback)); }
    void FadeOut(Action callback) override { fadeComponent->FadeOut(std::move(callback)); }
    void FadeInOut(Action inCallback, Action outCallback) override;

    int Order() const override { return 23; }
    int ServiceId() const override { return 23; }
    // Calls onComplete only after the service is created, which needs an ads controller among the
    // services.
    void Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) override;

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    Ref<Engine::Camera> uiCamera;
    Ref<UiScreenManager> screenManager;
    Ref<UiPopupManager> popupManager;
    Ref<FadeComponent> fadeComponent;
    // Not owned: whoever passes it in must keep it alive for as long as it may be read here.
    IAdvertisingManager* uiAdvertisingInfo = nullptr;
    // Ownership is shared with the service that Initialize creates.
    std::shared_ptr<IUiAdsController> uiAdsController;

    REFLECT(UiManager, Engine::Component, uiCamera, screenManager, popupManager, fadeComponent)
};

}  // namespace Modules::UiKit
