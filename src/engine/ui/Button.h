#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

namespace Engine {

/// Something to click. It gives way while it is pressed, and looks switched off while it is.
///
///     Listen(button->Click, &SettingsPopup::CloseButton_OnClick);
class Button : public CanvasElement,
               public PointerDownHandler,
               public PointerUpHandler,
               public PointerExitHandler,
               public PointerClickHandler {
public:
    bool interactable = true;
    /// Handlers may leave, or take the button away, while it calls them.
    Event<> Click;

    Ref<RectTransform> face;  // sinks while it is pressed
    float sink = 11;
    Ref<Image> image;  // shows other sprites while the button is off
    Ref<Sprite> offSprite;
    Ref<Image> faceImage;
    Ref<Sprite> offFaceSprite;

    /// Itself and all canvas groups above it.
    bool IsInteractable() const { return interactable && CanvasGroup::IsInteractable(Owner()); }
    bool IsPressed() const { return isPressed; }
    /// As if it had been clicked, if it can be.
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
    bool looksOff = false;
    float depth = 0;  // of the face, 1 for pressed in
    Ref<Sprite> onSprite, onFaceSprite;

    REFLECT(Button, CanvasElement, interactable, face, sink, image, offSprite, faceImage, offFaceSprite)
};

}  // namespace Engine
