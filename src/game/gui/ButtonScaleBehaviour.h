/*
 * Holds the settings and the state of a button's scaling. Four ScaleData assets describe the
 * movements, and InteractionActive together with the idle flags decides whether one may begin. The
 * engine callbacks find the button on waking, try the idle loop on enabling, and stop the
 * animation on disabling or destruction.
 */
#pragma once
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "game/base/Game.h"
#include "game/gui/ScaleData.h"

namespace Mirovane {

/// Shrinks a button while it is pressed, springs back, and can pulse to attract attention.
class ButtonScaleBehaviour final : public Component, public PointerDownHandler, public PointerUpHandler {
public:
    bool IsEnabled() const { return isEnabled; }
    void SetIsEnabled(bool value);
    bool IsIdleBlocked() const { return isIdleBlocked; }
    // Blocks only the idle loop: presses still move the button, unlike with SetIsEnabled(false),
    // which stops both.
    void SetIsIdleBlocked(bool value);
    bool InteractionActive() const { return button && isEnabled && (button->interactable || !disableIfNotInteractable); }
    void UpdateIdleAnimation();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    /// Not called by the engine: a button stays pressed until the pointer is released.
    void OnPointerExit(const PointerEvent& event) { OnPointerUp(event); }

protected:
    void OnWake() override { button = GetComponent<Button>(); }
    void OnEnable() override { UpdateIdleAnimation(); }
    void OnUpdate() override;
    void OnDisable() override { StopAnimation(); }
    void OnDestroy() override { StopAnimation(); }

private:
    enum class ButtonScaleState { None, AnimatingPointerDown, AnimatingPointerUp, AnimatingIdle };
    void StopAnimation();
    Tween Scale(const ScaleData& data);

    // If false, a button that isn't interactable still gives way and may pulse.
    bool disableIfNotInteractable = true;
    Ref<ScaleData> pointerDownScaleData, pointerUpScaleData, scaleUpIdleData, scaleDownIdleData;
    bool enableIdleAnimation = false;
    Ref<Button> button;
    ButtonScaleState currentState = ButtonScaleState::None;
    // The button's interactable value at the last idle update; OnUpdate compares it to notice a
    // change.
    bool lastInteractableCheck = false;
    bool isIdleBlocked = false;
    bool isEnabled = true;

    REFLECT(ButtonScaleBehaviour, Component, disableIfNotInteractable, pointerDownScaleData, pointerUpScaleData, scaleUpIdleData,
            scaleDownIdleData, enableIdleAnimation)
};

}  // namespace Mirovane
