/*
 * Declares a popup that presents an unlocked reward's image, together with its settings. Showing
 * it requires an IPopupUnlockSettings; the continue button then leads to Hide.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "uikit/UiPopup.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/TemplateSetting.h"

namespace Modules::UiKit {

using Engine::Image;

class IPopupUnlockSettings : public IScreenSettings {
public:
    ABSTRACT_SETTING(Ref<Engine::Sprite>, Image)
    ABSTRACT_SETTING(Action, OnScreenHide)
};
class PopupUnlockSettings final : public IPopupUnlockSettings {
    SETTING(Ref<Engine::Sprite>, Image)
    SETTING(Action, OnScreenHide)
};

/// Celebrates a newly unlocked reward.
class UiPopupUnlock : public UiPopup {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    // Hide is virtual, so the button also reaches an override in a subclass.
    void OnEnable() override { Listen(continueButton->Click, &UiPopupUnlock::Hide); }
    virtual void Hide();

private:
    Ref<Engine::Button> continueButton;
    Ref<Engine::Image> contentImage;
    Ref<Engine::ParticleSystem> confetti;
    SoundSettings openScreenSoundSettings;
    // Kept from Initialize until Hide. As run-time state it isn't listed in REFLECT.
    Action onScreenHide;
    REFLECT(UiPopupUnlock, UiPopup, continueButton, contentImage, confetti, openScreenSoundSettings)
};

}  // namespace Modules::UiKit
