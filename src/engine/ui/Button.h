#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

namespace Engine {

/// A clickable button. Its face moves down while pressed. It looks different while `interactable` is false.
///
///     Listen(button->Click, &SettingsPopup::CloseButton_OnClick);
class Button : public CanvasElement,
               public PointerDownHandler,
               public PointerUpHandler,
               public PointerExitHandler,
               public PointerClickHandler {
public:
    bool interactable = true;
    /// Handlers may unsubscribe or even destroy the button.
    Event<> Click;

    Ref<RectTransform> face;  // moves down while pressed
    float pressDepth = 11;    // by this distance
    Ref<Image> image;         // shows another sprite while `interactable` is false
    Ref<Sprite> disabledSprite;
    Ref<Image> faceImage;
    Ref<Sprite> disabledFaceSprite;

    /// False if the button itself or a canvas group above it is disabled.
    bool IsInteractable() const { return interactable && CanvasGroup::IsInteractable(Owner()); }
    bool IsPressed() const { return isPressed; }
    /// Raises Click, if the button is interactable.
    void Press();

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;

private:
    void ShowState();
    void MoveFace(float depth);

    bool isPressed = false;
    bool looksDisabled = false;
    float depth = 0;  // from 0, released, to 1, fully pressed
    Ref<Sprite> enabledSprite, enabledFaceSprite;

    REFLECT(Button, CanvasElement, interactable, face, pressDepth, image, disabledSprite, faceImage, disabledFaceSprite)
};

}  // namespace Engine
