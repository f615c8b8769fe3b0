/*
 * Starts up the kit's root and passes requests on to the screen manager, the popup manager or the
 * fade. OnWake makes the object findable through Instance and hands both managers the camera.
 * Initialize picks the ads controller and publishes it as a service, Register requires such a
 * service before it offers this object as IUiManager, and OnUpdate drives the controller.
 */
#include "uikit/UiManager.h"

#include "engine/base/Time.h"
#include "uikit/UiAdsController.h"

namespace Modules::UiKit {

using General::Services;

static Ref<UiManager>& LastManager() {
    static Ref<UiManager> manager;
    return manager;
}

UiManager* UiManager::Instance() { return LastManager(); }

void UiManager::ShowNoInternet() {
    const std::shared_ptr<IUiManager> service = Services::GetService<IUiManager>();
    // The registered service goes first, then the manager that woke last; with neither, nothing is
    // shown.
    if (IUiManager* manager = service ? service.get() : Instance()) manager->PopupManager().Show(UiPopupType::NoInternet);
}

void UiManager::OnWake() {
    LastManager() = this;
    screenManager->Initialize(uiCamera);
    popupManager->Initialize(uiCamera);
}

void UiManager::OnUpdate() {
    if (uiAdsController) uiAdsController->CustomUpdate(Engine::Time::Delta());
}

void UiManager::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) {
    uiAdsController = Require<IUiAdsController>(Services::Container(), onError);
    // Without a controller, neither is the service created nor onComplete called.
    if (!uiAdsController) return;
    General::CreateService<UiManager>(container, this).BindTo<IUiManager>().AsSingleton();
    onComplete.Call();
}

void UiManager::Initialize(IAdvertisingManager* advertising) {
    uiAdvertisingInfo = advertising;
    if (advertising) {
        const auto controller = std::make_shared<Modules::UiKit::UiAdsController>(advertising);
        Services::CreateServiceSingleton<IUiAdsController, Modules::UiKit::UiAdsController>(controller);
        uiAdsController = controller;
    } else {
        // Takes the place of real advertising, so that uiAdsController is set either way.
        const auto controller = std::make_shared<FakeUiAdsController>();
        Services::CreateServiceSingleton<IUiAdsController, FakeUiAdsController>(controller);
        uiAdsController = controller;
    }
}

void UiManager::Show(const std::string& type, ScreenSettings settings, ScreenStateEvents events) {
    // A name that isn't a screen's goes to the popup manager, which warns if it has no template
    // either.
    if (screenManager->ContainsItem(type)) screenManager->Show(type, std::move(settings), std::move(events));
    else popupManager->Show(type, std::move(settings), std::move(events));
}

void UiManager::Hide(const std::string& type, Action hideCallback, Action hiddenCallback) {
    // The name only chooses the manager: what goes is the item current there.
    if (screenManager->ContainsItem(type)) screenManager->HideCurrent(std::move(hideCallback), std::move(hiddenCallback));
    else popupManager->HideCurrent(std::move(hideCallback), std::move(hiddenCallback));
}

void UiManager::FadeInOut(Action inCallback, Action outCallback) {
    FadeIn({this, [this, inCallback, outCallback] {
                inCallback.Call();
                // Follows inCallback, so what that changes is done before the fade out starts.
                FadeOut(outCallback);
            }});
}

}  // namespace Modules::UiKit
