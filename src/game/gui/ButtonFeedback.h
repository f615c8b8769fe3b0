/*
 * Gives buttons their feedback: scaling under the pointer, vibration on a click, an animator
 * switch and a rotating spinner. ButtonScaleBehaviour takes its movements from ScaleData assets
 * and keeps one state that says which animation is running. Pointer events, changes to its two
 * flags and the per-frame check all feed that state, and OnDisable and OnDestroy end whatever
 * runs. The components work separately and share no state.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Ease.h"
#include "engine/haptics/Haptics.h"
#include "engine/resources/Asset.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IVibrationService;
}

namespace Mirovane {

/// One step of a button's movement.
class ScaleData final : public Asset {
public:
    Ease ease;
    float duration = 0.1f;
    Vector3 scale{1, 1, 1};
    REFLECT(ScaleData, Asset, ease, duration, scale)
};

/// A button gives way under the finger, springs back, and may breathe while it waits to be pressed.
class ButtonScaleBehaviour final : public Component, public PointerDownHandler, public PointerUpHandler, public PointerExitHandler {
public:
    bool IsEnabled() const { return isEnabled; }
    void SetIsEnabled(bool value);
    bool IsIdleBlocked() const { return isIdleBlocked; }
    void SetIsIdleBlocked(bool value);
    // An example: a button with interactable false still reacts if disableIfNotInteractable is
    // false, but nothing reacts while isEnabled is false. The result is also false until OnWake
    // has found a button.
    bool InteractionActive() const { return button && isEnabled && (button->interactable || !disableIfNotInteractable); }
    void UpdateIdleAnimation();

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;
    // Leaving the button counts as releasing it, so a finger that slides off doesn't leave it
    // pressed in.
    void OnPointerExit(const PointerEvent& event) override { OnPointerUp(event); }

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

    bool disableIfNotInteractable = true;
    // Either pointer asset may be left empty, which skips that movement; the idle pair is needed
    // once enableIdleAnimation is set.
    Ref<ScaleData> pointerDownScaleData, pointerUpScaleData, scaleUpIdleData, scaleDownIdleData;
    bool enableIdleAnimation = false;
    Ref<Button> button;
    // Pointer animations take precedence: the idle one may start only from None.
    ButtonScaleState currentState = ButtonScaleState::None;
    bool lastInteractableCheck = false;
    bool isIdleBlocked = false;
    bool isEnabled = true;

    REFLECT(ButtonScaleBehaviour, Component, disableIfNotInteractable, pointerDownScaleData, pointerUpScaleData, scaleUpIdleData,
            scaleDownIdleData, enableIdleAnimation)
};

/// A click can be felt.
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

/// One switch of an animator, written only when it changes.
class AnimationBool final : public Component {
public:
    void Set(bool value);

protected:
    void OnStart() override;

private:
    std::string triggerName;
    bool TrueOnStart = false;
    Ref<Animator> animator;
    bool cachedValue = false;
    REFLECT(AnimationBool, Component, triggerName, TrueOnStart)
};

/// Turns while something loads.
class Spinner final : public Component {
public:
    // Showing and hiding switch the whole owner object, not just this component.
    void Show() { Owner().SetActive(true); }
    void Hide() { Owner().SetActive(false); }

protected:
    void OnUpdate() override { GetTransform().Rotate(Vector3(0, 0, speed)); }

private:
    float speed = -6;  // degrees in a frame
    REFLECT(Spinner, Component, speed)
};

}  // namespace Mirovane
