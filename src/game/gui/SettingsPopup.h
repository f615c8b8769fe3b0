/*
 * Each switch is a button with two objects, one for on and one for off, that mirror a setting kept
 * in the vibration or sounds service. The click handlers change the setting and then call the
 * matching Update method.
 */
#pragma once
#include "game/gui/ScreenService.h"

namespace Hc::Services {
class ISoundsService;
class IVibrationService;
}  // namespace Hc::Services

namespace Mirovane {

/// Three switches and a link to the privacy policy.
class SettingsPopup final : public PopupBase {
protected:
    void OnWake() override;
    void OnStart() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void VibrationButton_OnClick();
    void MusicButton_OnClick();
    void SfxButton_OnClick();
    void PrivacyPolicyButton_OnClick();
    // Receives the answer to the request from PrivacyPolicyButton_OnClick, possibly before that
    // call has returned.
    void PrivacyPolicy_OnResponse(bool isSuccessful, const std::string& address);
    void UpdateVisualVibrationButton();
    void UpdateVisualMusicButton();
    void UpdateVisualSoundButton();

    Ref<Button> vibrationButton;
    Ref<SceneObject> vibrationButtonOn, vibrationButtonOff;
    Ref<Button> musicButton;
    Ref<SceneObject> musicButtonOn, musicButtonOff;
    Ref<Button> sfxButton;
    Ref<SceneObject> sfxButtonOn, sfxButtonOff;
    Ref<SceneObject> privacyPolicyButtonLayout;
    Ref<Button> privacyPolicyButton;
    // Both services are fetched in OnStart, before the first redraw reads them.
    IVibrationService* vibrationService = nullptr;
    ISoundsService* soundsService = nullptr;
    // True from a click until the answer, a failed start or the destruction of the popup.
    bool isWaitingForPrivacyUrl = false;

    REFLECT(SettingsPopup, PopupBase, vibrationButton, vibrationButtonOn, vibrationButtonOff, musicButton, musicButtonOn, musicButtonOff,
            sfxButton, sfxButtonOn, sfxButtonOff, privacyPolicyButtonLayout, privacyPolicyButton)
};

}  // namespace Mirovane
