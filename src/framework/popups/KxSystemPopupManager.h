#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {

class ILocalizationManager {
public:
    virtual ~ILocalizationManager() = default;
    virtual std::string LocalizedStringOrSource(const std::string& source) = 0;
};

/// System dialogs, shown on top of the game even while it is paused.
class KxSystemPopupManager {
public:
    static constexpr const char* NoLocalizationManagerText = "KxSystemPopupManager: You need to Initialize() it first!";

    /// Must be called before anything else; later calls are ignored.
    static void Initialize(ILocalizationManager* manager = nullptr);
    static void ShowPopupWithoutButtons(const std::string& title, const std::string& message);
    static void HidePopupWithoutButtons();
    static void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle, Engine::Action callback);
    static void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message, const std::string& firstButtonTitle,
                                        const std::string& secondButtonTitle, Engine::Action firstButtonCallback,
                                        Engine::Action secondButtonCallback, bool isVerticalLayout);

    /// For the phone's dialogs, which identify buttons by name: returns a name for the callback, or "" for null.
    static std::string CheckCallback(Engine::Action callback);
    /// Called by the phone when the button is pressed. Each name works once.
    static void PopUpManagerCallback(const std::string& callbackName);

private:
    static void CheckInitialization();
    static std::string CheckText(const std::string& value);
};

}  // namespace Modules::General
