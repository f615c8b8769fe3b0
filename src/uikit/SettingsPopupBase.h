#pragma once
#include "engine/ui/Button.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/events/EventDispatcher.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// What the settings need from the program.
class IPopupSettingsSettings : public IScreenSettings {
public:
    virtual const Engine::Delegate<bool()>& IsPrivacyPolicyAvailable() const = 0;
};

/// Uses the program's privacy manager.
class PopupSettingsSettings final : public IPopupSettingsSettings {
public:
    const Engine::Delegate<bool()>& IsPrivacyPolicyAvailable() const override;
};

/// Published on the framework's event bus when the player flips a switch; one event per switch.
struct SwitchChanged : General::IEvent {
    explicit SwitchChanged(bool isOn) : isOn(isOn) {}
    bool isOn;
};
struct VibrationValueChanged final : SwitchChanged {
    using SwitchChanged::SwitchChanged;
};
struct MusicValueChanged final : SwitchChanged {
    using SwitchChanged::SwitchChanged;
};
struct SoundValueChanged final : SwitchChanged {
    using SwitchChanged::SwitchChanged;
};

/// The kit's settings popup: three switches and a link to the privacy policy.
///
/// The switches are stored by the statistics manager; without one, by the popup itself.
class SettingsPopupBase : public UiPopup {
public:
    /// An optional button: either both references are set or neither. Otherwise every call throws.
    struct ButtonWithRoot {
        Ref<Engine::Button> button;
        Ref<Engine::SceneObject> root;
        void AddListenerIfSet(const Action& listener) const;
        void RemoveListenerIfSet(const Action& listener) const;
        void SetActiveIfSet(bool isActive) const;

    private:
        void Check() const;
        REFLECT_RECORD(ButtonWithRoot, button, root)
    };

    virtual General::IStatisticsManager* StatisticsService() { return General::Services::StatisticsManager(); }
    General::ISoundManager* SoundManager() const { return General::Services::SoundManager(); }
    virtual bool IsVibrationEnabled();
    virtual void SetIsVibrationEnabled(bool value);
    virtual bool IsMusicEnabled();
    virtual void SetIsMusicEnabled(bool value);
    virtual bool IsSoundEnabled();
    virtual void SetIsSoundEnabled(bool value);

    /// Accepts its own type of settings or null.
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnShow() override;
    void OnHide() override;

    /// Opens another popup on top. The templated version also returns it; null if it can't be shown.
    virtual void ShowOverlayPopup(const std::string& popupType, ScreenSettings screenSettings);
    template <class T>
    T* ShowOverlayPopup(const std::string& popupType, ScreenSettings screenSettings) {
        return UiManager()->PopupManager().Show<T>(popupType, std::move(screenSettings));
    }
    virtual void CloseButton_OnClick();
    virtual void PrivacyButton_OnClick();
    virtual void VibrationButton_OnClick() { SetIsVibrationEnabled(!IsVibrationEnabled()); }
    virtual void MusicButton_OnClick() { SetIsMusicEnabled(!IsMusicEnabled()); }
    virtual void SoundButton_OnClick() { SetIsSoundEnabled(!IsSoundEnabled()); }
    // The result of the ad that may be shown together with the popup.
    virtual void SettingsOpenAd_OnShow(AdActionResultType) {}
    virtual void SettingsHideAd_OnShow(AdActionResultType) {}

private:
    static void ShowSwitch(Engine::SceneObject& on, Engine::SceneObject& off, bool isOn);
    void TermsAndPolicy_OnFound(bool isSuccessful, const std::string& address);

    Ref<Engine::Button> closeButton;
    Ref<Engine::SceneObject> optionalButtonsRoot;  // hidden if none of the buttons is visible; optional
    ButtonWithRoot privacyButton;
    Ref<Engine::Button> vibrationButton;
    Ref<Engine::SceneObject> enabledVibrationObject, disabledVibrationObject;
    Ref<Engine::Button> musicButton;
    Ref<Engine::SceneObject> enabledMusicObject, disabledMusicObject;
    Ref<Engine::Button> soundButton;
    Ref<Engine::SceneObject> enabledSoundObject, disabledSoundObject;
    std::shared_ptr<IPopupSettingsSettings> popupSettings;
    bool isVibrationOn = true, isMusicOn = true, isSoundOn = true;  // used if there is no statistics manager

    REFLECT(SettingsPopupBase, UiPopup, closeButton, optionalButtonsRoot, privacyButton, vibrationButton, enabledVibrationObject,
            disabledVibrationObject, musicButton, enabledMusicObject, disabledMusicObject, soundButton, enabledSoundObject,
            disabledSoundObject)
};

}  // namespace Modules::UiKit
