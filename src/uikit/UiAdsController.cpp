/*
 * Connects the kit's ad requests to the advertising manager. Register has to find that manager
 * first, since the other methods use it without a check.
 */
#include "uikit/UiAdsController.h"

#include "engine/input/Input.h"
#include "framework/Services.h"

namespace Modules::UiKit {

using General::AdModule;

void UiAdsController::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback& onError) {
    // The manager comes from the global container, while the controller is registered in the one
    // passed in.
    advertisingManager = Require<General::IAdvertisingManager>(General::Services::Container(), onError).get();
    if (!advertisingManager) return;
    General::CreateService<UiAdsController>(container, this).BindTo<IUiAdsController>().AsSingleton();
    onComplete.Call();
}

void UiAdsController::ShowInterstitial(const char* placement, const AdCallback& callback) {
    // An unavailable placement is answered at once, so the caller still learns the result.
    if (advertisingManager->IsAdModuleByPlacementAvailable(AdModule::Interstitial, placement))
        advertisingManager->TryShowAdByModule(AdModule::Interstitial, placement, callback);
    else callback.Call(AdActionResultType::NotAvailable);
}

void UiAdsController::TryShowResultRewardVideo(AdCallback callback) {
    advertisingManager->TryShowAdByModule(AdModule::RewardedVideo, "AfterResult", std::move(callback));
}

void UiAdsController::CustomUpdate(float deltaTime) {
    if (Engine::Input::PointerIsDown()) advertisingManager->ResetInactivityTimer();
    else advertisingManager->UpdateInactivityTimer(deltaTime);
}

}  // namespace Modules::UiKit
