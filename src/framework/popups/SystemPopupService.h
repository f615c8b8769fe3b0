/*
 * Lets other code show and hide system dialogs through an interface, and registers itself with the
 * service container at startup. Buttons may be given without callbacks, and two buttons ask for
 * the vertical layout unless the caller says otherwise.
 */
#pragma once
#include "framework/abstraction/ISystemPopupService.h"
#include "framework/startup/IRegisterable.h"

namespace Modules::General {

/// Started before all other services, so that they can report failures to the player.
class SystemPopupService final : public Engine::Object, public ISystemPopupService, public IRegisterable {
public:
    void ShowPopupWithoutButtons(const std::string& title, const std::string& message) override;
    void HidePopupWithoutButtons() override;
    void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                   Engine::Action callback = {}) override;
    void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message, const std::string& firstButtonTitle,
                                 const std::string& secondButtonTitle, Engine::Action firstButtonCallback = {},
                                 Engine::Action secondButtonCallback = {}, bool isVerticalLayout = true) override;

    // Must stay below the order of the other services, such as the scheduler's -250, for this one
    // to start first.
    int Order() const override { return -300; }
    int ServiceId() const override { return 300; }
    // Calls onComplete before it returns and doesn't use onError.
    void Register(IServiceContainer& container, const Engine::Action& onComplete, const ErrorCallback& onError) override;

    REFLECT(SystemPopupService, Engine::Object)
};

}  // namespace Modules::General
