/*
 * Declares message dialogs with no, one or two buttons, whose presses are reported through
 * optional callbacks.
 */
#pragma once
#include "engine/base/Delegate.h"

namespace Modules::General {
inline namespace Abstraction {

/// System dialogs, shown on top of the game.
class ISystemPopupService {
public:
    virtual ~ISystemPopupService() = default;
    /// Stays until hidden.
    virtual void ShowPopupWithoutButtons(const std::string& title, const std::string& message) = 0;
    // Takes no handle, so callers can't choose which popup to hide if several parts of the game
    // show one.
    virtual void HidePopupWithoutButtons() = 0;
    virtual void ShowPopUp(const std::string& title, const std::string& message, const std::string& buttonTitle,
                           Engine::Action callback = {}) = 0;
    // The layout flag comes last, so changing it means passing both callbacks, even if empty.
    virtual void ShowPopUpWithTwoButtons(const std::string& title, const std::string& message, const std::string& firstButtonTitle,
                                         const std::string& secondButtonTitle, Engine::Action firstButtonCallback = {},
                                         Engine::Action secondButtonCallback = {}, bool isVerticalLayout = true) = 0;
};

}  // namespace Abstraction
}  // namespace Modules::General
