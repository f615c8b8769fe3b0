#pragma once
#include "engine/haptics/Haptics.h"
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IVibrationService;
}  // namespace Hc::Services

namespace Mirovane {

enum class SoundButtonClickType { None, Click, Back };
REFLECT_ENUM(SoundButtonClickType, None, Click, Back)

/// Plays a sound and vibrates on a click. Must be attached to the button itself. A disabled button stays silent.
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

}  // namespace Mirovane
