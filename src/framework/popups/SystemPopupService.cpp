/*
 * Gives the static KxSystemPopupManager the form of a service, so that callers can get it from the
 * container as ISystemPopupService. Popup calls are forwarded with their arguments unchanged, and
 * the class adds no fields of its own. Register has to run before them, since it initializes the
 * manager.
 */
#include "framework/popups/SystemPopupService.h"

#include "framework/ioc/FluentDescriptor.h"
#include "framework/popups/KxSystemPopupManager.h"

namespace Modules::General {

using Engine::Action;

void SystemPopupService::Register(IServiceContainer& container, const Action& onComplete, const ErrorCallback&) {
    // Comes before the binding and onComplete, so that whoever gets the service finds the manager
    // ready. No localization manager is passed, so the default null applies.
    KxSystemPopupManager::Initialize();
    Foundation::Ioc::CreateService<SystemPopupService>(container, this).BindTo<ISystemPopupService>().AsSingleton();
    onComplete.Call();
}

void SystemPopupService::ShowPopupWithoutButtons(const std::string& title, const std::string& message) {
    KxSystemPopupManager::ShowPopupWithoutButtons(title, message);
}

void SystemPopupService::HidePopupWithoutButtons() { KxSystemPopupManager::HidePopupWithoutButtons(); }

void SystemPopupService::ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle, Action callback) {
    KxSystemPopupManager::ShowPopUp(title, message, buttonTitle, std::move(callback));
}

void SystemPopupService::ShowPopUpWithTwoButtons(const std::string& title, const std::string& message, const std::string& firstButtonTitle,
                                                 const std::string& secondButtonTitle, Action firstButtonCallback,
                                                 Action secondButtonCallback, bool isVerticalLayout) {
    KxSystemPopupManager::ShowPopUpWithTwoButtons(title, message, firstButtonTitle, secondButtonTitle, std::move(firstButtonCallback),
                                                  std::move(secondButtonCallback), isVerticalLayout);
}

}  // namespace Modules::General
