/*
 * Shows vibration, music and sound as pairs of on and off objects, and flips the setting when its
 * button is clicked. The services hold the state and the popup keeps no copy: a click reads the
 * current value, writes its opposite and redraws from the service. The privacy button takes
 * another path, asking for an address that is opened only if the request is still pending when the
 * answer comes.
 */
#include "game/gui/SettingsPopup.h"

#include "engine/net/Internet.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "game/ServicesHub.h"
#include "game/base/VibrationService.h"
#include "game/sound/SoundsService.h"
#include "uikit/TermsAndPolicy.h"

namespace Mirovane {

using Modules::UiKit::TermsAndPolicy;

// Sets both objects on each call, so exactly one of the two is active whatever they showed before.
static void ShowSwitch(SceneObject& on, SceneObject& off, bool isOn) {
    on.SetActive(isOn);
    off.SetActive(!isOn);
}

void SettingsPopup::OnWake() {
    PopupType = Mirovane::PopupType::Settings;
    auto* privacy = Modules::General::Services::PrivacyManager();
    // Stays hidden if there is no privacy manager, or if it reports the button as unavailable.
    privacyPolicyButtonLayout->SetActive(privacy && privacy->IsPrivacyButtonAvailable());
}

void SettingsPopup::OnStart() {
    PopupBase::OnStart();
    vibrationService = &ServicesHub::Instance().VibrationService();
    soundsService = &ServicesHub::Instance().Sounds();
    UpdateVisualVibrationButton();
    UpdateVisualMusicButton();
    UpdateVisualSoundButton();
}

void SettingsPopup::OnEnable() {
    PopupBase::OnEnable();
    Listen(vibrationButton->Click, &SettingsPopup::VibrationButton_OnClick);
    Listen(musicButton->Click, &SettingsPopup::MusicButton_OnClick);
    Listen(sfxButton->Click, &SettingsPopup::SfxButton_OnClick);
    Listen(privacyPolicyButton->Click, &SettingsPopup::PrivacyPolicyButton_OnClick);
}

void SettingsPopup::OnDestroy() {
    // An answer that arrives later finds the flag cleared and opens nothing.
    isWaitingForPrivacyUrl = false;
    PopupBase::OnDestroy();
}

void SettingsPopup::UpdateVisualVibrationButton() {
    // The service stores the setting negated: a disabled value of false shows the on object.
    ShowSwitch(*vibrationButtonOn, *vibrationButtonOff, !vibrationService->IsVibrationDisabled());
}

void SettingsPopup::UpdateVisualMusicButton() { ShowSwitch(*musicButtonOn, *musicButtonOff, soundsService->IsMusicEnabled()); }
void SettingsPopup::UpdateVisualSoundButton() { ShowSwitch(*sfxButtonOn, *sfxButtonOff, soundsService->IsSoundEnabled()); }

void SettingsPopup::VibrationButton_OnClick() {
    vibrationService->SetIsVibrationDisabled(!vibrationService->IsVibrationDisabled());
    UpdateVisualVibrationButton();
}

void SettingsPopup::MusicButton_OnClick() {
    soundsService->SetIsMusicEnabled(!soundsService->IsMusicEnabled());
    UpdateVisualMusicButton();
}

void SettingsPopup::SfxButton_OnClick() {
    soundsService->SetIsSoundEnabled(!soundsService->IsSoundEnabled());
    UpdateVisualSoundButton();
}

void SettingsPopup::PrivacyPolicyButton_OnClick() {
    // Clicks during a pending request are ignored, so requests don't pile up.
    if (isWaitingForPrivacyUrl) return;
    isWaitingForPrivacyUrl = true;  // set first, since the callback may run immediately
    // If the search can't start, the flag is taken back, or else all further clicks would be
    // ignored.
    if (!TermsAndPolicy::FindAddress({this, &SettingsPopup::PrivacyPolicy_OnResponse})) isWaitingForPrivacyUrl = false;
}

void SettingsPopup::PrivacyPolicy_OnResponse(bool isSuccessful, const std::string& address) {
    // Don't open anything if the popup was closed meanwhile.
    if (std::exchange(isWaitingForPrivacyUrl, false) && isSuccessful) Internet::OpenAddress(address);
}

}  // namespace Mirovane
