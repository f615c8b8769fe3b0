#pragma once
#include "engine/ui/Button.h"
#include "framework/Services.h"
#include "framework/abstraction/IStatisticsManager.h"
#include "framework/events/EventDispatcher.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

using General::AdActionResultType;

/// What the settings want to know of the program around them.
class IPopupSettingsSettings : public IScreenSettings {
public:
    virtual const Engine::Delegate<bool()>& IsPrivacyPolicyAvailable() const = 0;
};

/// Asks the program's privacy manager.
class PopupSettingsSettings final : public IPopupSettingsSettings {
public:
    const Engine::Delegate<bool()>& IsPrivacyPolicyAvailable() const override;
};

/// The player has turned a switch. Each has an event of its own on the framework's bus.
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

/// The kit's settings: three switches and the way to the privacy policy.
///
/// The switches are kept by the statistics manager. Without one the popup itself knows where they stand.
class SettingsPopupBase : public UiPopup {
public:
    virtual General::IStatisticsManager* StatisticsService() { return General::Services::StatisticsManager(); }
    virtual bool IsVibrationEnabled();
    virtual void SetIsVibrationEnabled(bool value);
    virtual bool IsMusicEnabled();
    virtual void SetIsMusicEnabled(bool value);
    virtual bool IsSoundEnabled();
    virtual void SetIsSoundEnabled(bool value);

    /// With settings of its own kind, or none.
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnShow() override;
    void OnHide() override;

    /// Lays another popup over this one; none when there is no such popup.
    virtual void ShowOverlayPopup(const std::string& popupType, ScreenSettings screenSettings);
    template <class T>
    T* ShowOverlayPopup(const std::string& popupType, ScreenSettings screenSettings) {
        return Popups().Show<T>(popupType, std::move(screenSettings));
    }
    virtual void CloseButton_OnClick();
    virtual void PrivacyButton_OnClick();
    virtual void VibrationButton_OnClick() { SetIsVibrationEnabled(!IsVibrationEnabled()); }
    virtual void MusicButton_OnClick() { SetIsMusicEnabled(!IsMusicEnabled()); }
    virtual void SoundButton_OnClick() { SetIsSoundEnabled(!IsSoundEnabled()); }
    // How the advertisements ended that may come with the popup.
    virtual void SettingsOpenAd_OnShow(AdActionResultType) {}
    virtual void SettingsHideAd_OnShow(AdActionResultType) {}

private:
    /// Both are there, or neither is.
    struct ButtonWithRoot {
        Ref<Engine::Button> button;
        Ref<Engine::SceneObject> root;
        void Check() const;
        void SetActiveIfSet(bool isActive) const;
        REFLECT_RECORD(ButtonWithRoot, button, root)
    };
    static UiPopupManager& Popups();
    static void ShowSwitch(Engine::SceneObject& on, Engine::SceneObject& off, bool isOn);
    void TermsAndPolicy_OnFound(bool isSuccessful, const std::string& address);

    Ref<Engine::Button> closeButton;
    Ref<Engine::SceneObject> optionalButtonsRoot;  // hidden while none of them is shown; may be left out
    ButtonWithRoot privacyButton;
    Ref<Engine::Button> vibrationButton;
    Ref<Engine::SceneObject> enabledVibrationObject, disabledVibrationObject;
    Ref<Engine::Button> musicButton;
    Ref<Engine::SceneObject> enabledMusicObject, disabledMusicObject;
    Ref<Engine::Button> soundButton;
    Ref<Engine::SceneObject> enabledSoundObject, disabledSoundObject;
    std::shared_ptr<IPopupSettingsSettings> popupSettings;
    bool isVibrationOn = true, isMusicOn = true, isSoundOn = true;  // while nobody else keeps them

    REFLECT(SettingsPopupBase, UiPopup, closeButton, optionalButtonsRoot, privacyButton, vibrationButton, enabledVibrationObject,
            disabledVibrationObject, musicButton, enabledMusicObject, disabledMusicObject, soundButton, enabledSoundObject,
            disabledSoundObject)
};

}  // namespace Modules::UiKit
