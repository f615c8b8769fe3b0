/*
 * Connects a button's click to the vibration service. OnWake fetches both, OnEnable subscribes,
 * and the handler passes on hapticType, the one setting that is reflected.
 */
#pragma once
#include "engine/haptics/Haptics.h"
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IVibrationService;
}

namespace Mirovane {

/// Vibrates on a click.
class ButtonVibration final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    HapticType hapticType = HapticType::Selection;
    IVibrationService* vibrations = nullptr;
    Ref<Button> button;
    REFLECT(ButtonVibration, Component, hapticType)
};

}  // namespace Mirovane
