#pragma once
#include "engine/haptics/Haptics.h"
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class ISoundsService;
class IVibrationService;
}  // namespace Hc::Services

namespace Mirovane {

enum class SoundButtonClickType { None, Click, Back };
REFLECT_ENUM(SoundButtonClickType, None, Click, Back)

/// A click is heard and felt. Belongs on the button itself; one that is switched off stays silent.
class ButtonSound final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();

    SoundButtonClickType clickType = SoundButtonClickType::Click;
    HapticType haptic = HapticType::LightImpact;
    IVibrationService* vibrationService = nullptr;
    REFLECT(ButtonSound, Component, clickType, haptic)
};

/// A popup is heard when it comes and when it goes, also one that is kept for the next time.
class PopupSound final : public Component {
protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    ISoundsService* soundsService = nullptr;
    REFLECT(PopupSound, Component)
};

}  // namespace Mirovane
