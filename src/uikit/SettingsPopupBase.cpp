/*
 * Shows three on/off switches and an optional privacy button in a popup, and carries out their
 * clicks. A switch's value comes from the statistics manager or, without one, from the popup's own
 * field. A click inverts it, and the setter updates the field, the display and the managers before
 * it publishes an event. Initialize decides whether the privacy button is visible; showing and
 * hiding the popup also ask for an interstitial if an ads controller is registered.
 */
#include "uikit/SettingsPopupBase.h"

#include "engine/net/Internet.h"
#include "framework/abstraction/Analytics.h"
#include "framework/abstraction/ISoundManager.h"
#include "uikit/TermsAndPolicy.h"
#include "uikit/UiPopupMessage.h"

namespace Modules::UiKit {

using General::EventDispatcher;
using General::Services;

const Engine::Delegate<bool()>& PopupSettingsSettings::IsPrivacyPolicyAvailable() const {
    // Static because a reference to it is returned. The manager is looked up at each call rather
    // than kept, so one registered later is found; without one the answer is false.
    static const Engine::Delegate<bool()> isAvailable([] {
        General::IPrivacyManager* privacy = Services::PrivacyManager();
        return privacy && privacy->IsPrivacyButtonAvailable();
    });
    return isAvailable;
}

// ---- showing and hiding

void SettingsPopupBase::OnEnable() {
    UiPopup::OnEnable();
    // The program may have changed them since the last time.
    ShowSwitch(*enabledVibrationObject, *disabledVibrationObject, IsVibrationEnabled());
    ShowSwitch(*enabledMusicObject, *disabledMusicObject, IsMusicEnabled());
    ShowSwitch(*enabledSoundObject, *disabledSoundObject, IsSoundEnabled());
    Listen(closeButton->Click, &SettingsPopupBase::CloseButton_OnClick);
    // Added directly rather than with Listen, so OnDisable has to remove it, naming the same
    // object and method.
    privacyButton.AddListenerIfSet({this, &SettingsPopupBase::PrivacyButton_OnClick});
    Listen(vibrationButton->Click, &SettingsPopupBase::VibrationButton_OnClick);
    Listen(musicButton->Click, &SettingsPopupBase::MusicButton_OnClick);
    Listen(soundButton->Click, &SettingsPopupBase::SoundButton_OnClick);
}

void SettingsPopupBase::OnDisable() {
    UiPopup::OnDisable();
    privacyButton.RemoveListenerIfSet({this, &SettingsPopupBase::PrivacyButton_OnClick});
}

void SettingsPopupBase::Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) {
    // settings is copied, not moved, because the cast below still needs it.
    UiPopup::Initialize(settings, std::move(stateEvents));
    popupSettings = std::dynamic_pointer_cast<IPopupSettingsSettings>(settings);
    // The cast gives null both for null settings, which are accepted, and for settings of another
    // type, which are rejected here.
    if (settings && !popupSettings) throw Engine::InvalidCastError("The settings popup requires IPopupSettingsSettings");
    // Null settings show the button, while PopupSettingsSettings without a privacy manager hides
    // it. The first call returns the delegate, the second runs it.
    const bool isPrivacyShown = !popupSettings || popupSettings->IsPrivacyPolicyAvailable()();
    privacyButton.SetActiveIfSet(isPrivacyShown);
    if (optionalButtonsRoot) optionalButtonsRoot->SetActive(isPrivacyShown);
}

void SettingsPopupBase::OnShow() {
    UiPopup::OnShow();
    // Without the service SettingsOpenAd_OnShow isn't called at all, so an override can't count on
    // it.
    if (const auto ads = Services::GetService<IUiAdsController>())
        ads->TryShowSettingsScreenShowInterstitial({this, &SettingsPopupBase::SettingsOpenAd_OnShow});
}

void SettingsPopupBase::OnHide() {
    UiPopup::OnHide();
    if (const auto ads = Services::GetService<IUiAdsController>())
        ads->TryShowSettingsScreenHideInterstitial({this, &SettingsPopupBase::SettingsHideAd_OnShow});
}

void SettingsPopupBase::ShowOverlayPopup(const std::string& popupType, ScreenSettings screenSettings) {
    UiManager()->PopupManager().Show(popupType, std::move(screenSettings));
}

void SettingsPopupBase::CloseButton_OnClick() { UiManager()->PopupManager().HideCurrent(); }

// ---- switches

void SettingsPopupBase::ShowSwitch(Engine::SceneObject& on, Engine::SceneObject& off, bool isOn) {
    on.SetActive(isOn);
    off.SetActive(!isOn);
}

bool SettingsPopupBase::IsVibrationEnabled() { return StatisticsService() ? StatisticsService()->IsVibrationEnabled() : isVibrationOn; }
bool SettingsPopupBase::IsMusicEnabled() { return StatisticsService() ? StatisticsService()->IsMusicEnabled() : isMusicOn; }
bool SettingsPopupBase::IsSoundEnabled() { return StatisticsService() ? StatisticsService()->IsSoundEnabled() : isSoundOn; }

// Example: a click while vibration is on passes false, so the "enabled" object is deactivated, the
// "disabled" one activated, and the event carries isOn = false. The event comes last so that
// handlers asking IsVibrationEnabled already get the new value. The same value set twice is
// published twice.
void SettingsPopupBase::SetIsVibrationEnabled(bool value) {
    isVibrationOn = value;
    ShowSwitch(*enabledVibrationObject, *disabledVibrationObject, value);
    if (auto* statistics = StatisticsService()) statistics->SetIsVibrationEnabled(value);
    EventDispatcher::Dispatch(VibrationValueChanged(value));
}

void SettingsPopupBase::SetIsMusicEnabled(bool value) {
    isMusicOn = value;
    ShowSwitch(*enabledMusicObject, *disabledMusicObject, value);
    if (auto* statistics = StatisticsService()) statistics->SetIsMusicEnabled(value);
    // The two managers are independent: if one is missing, the other still gets the value.
    if (auto* sounds = SoundManager()) sounds->SetIsMusicEnabled(value);
    EventDispatcher::Dispatch(MusicValueChanged(value));
}

void SettingsPopupBase::SetIsSoundEnabled(bool value) {
    isSoundOn = value;
    ShowSwitch(*enabledSoundObject, *disabledSoundObject, value);
    if (auto* statistics = StatisticsService()) statistics->SetIsSoundEnabled(value);
    if (auto* sounds = SoundManager()) sounds->SetIsSoundEnabled(value);
    EventDispatcher::Dispatch(SoundValueChanged(value));
}

// ---- privacy

void SettingsPopupBase::PrivacyButton_OnClick() { TermsAndPolicy::FindAddress({this, &SettingsPopupBase::TermsAndPolicy_OnFound}); }

void SettingsPopupBase::TermsAndPolicy_OnFound(bool isSuccessful, const std::string& address) {
    // The address is used only on success. This isn't reached if FindAddress itself returned
    // false.
    if (isSuccessful) Engine::Internet::OpenAddress(address);
    else ShowOverlayPopup(UiPopupType::Message, std::make_shared<PopupMessageSettings>("Cannot receive Terms and Policy URL", Action()));
}

void SettingsPopupBase::ButtonWithRoot::Check() const {
    // True if exactly one of them is set: a button without a root gives false != true and throws.
    // With both unset it passes, and the callers do nothing.
    if (!button != !root) throw Engine::InvalidOperationError("Set or unset both button and root");
}

void SettingsPopupBase::ButtonWithRoot::AddListenerIfSet(const Action& listener) const {
    Check();
    if (button) button->Click.Add(listener);
}

void SettingsPopupBase::ButtonWithRoot::RemoveListenerIfSet(const Action& listener) const {
    Check();
    if (button) button->Click.Remove(listener);
}

void SettingsPopupBase::ButtonWithRoot::SetActiveIfSet(bool isActive) const {
    Check();
    if (root) root->SetActive(isActive);
}

}  // namespace Modules::UiKit
