/*
 * Decides during the start whether the game may run, using a flag from the A/B test data. Register
 * answers through one of two callbacks: onComplete if the flag allows the game, or onError with
 * Failed after telling the player.
 */
#include "framework/startup/RemoteAvailabilityService.h"

#include "framework/Services.h"
#include "framework/abstraction/AbTest.h"
#include "framework/abstraction/ISystemPopupService.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

/// Without remote data the game is available.
static bool IsApplicationEnabled(IServiceContainer& container) {
    const auto abTestService = container.GetService<IAbTestService>();
    // A missing service counts as enabled, just like the missing key below. Other exceptions pass
    // through to the caller of Register.
    if (!abTestService) return true;
    try {
        return abTestService->GetTestData<RemoteAvailabilityAbTestData>()->IsApplicationEnabled;
    } catch (const Engine::KeyNotFoundError&) {
        return true;
    }
}

void RemoteAvailabilityService::Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) {
    if (IsApplicationEnabled(container)) {
        CustomDebug::Log("Application is allowed to run");
        return onComplete.Call();
    }
    // The popup is optional: without a popup service the failure is still logged and reported.
    if (ISystemPopupService* popups = Services::SystemPopupService())
        popups->ShowPopupWithoutButtons("Error", "Sorry, this game is unavailable in your country");
    CustomDebug::LogError("Application is not allowed to run");
    onError.Call(this, InitializationStatus::Failed);
}

}  // namespace Modules::General
