#pragma once
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Pointer.h"

namespace Engine {

/// A clickable button. It sinks while pressed and looks different while it isn't interactable.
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

    Ref<RectTransform> face;  // sinks while pressed
    float sink = 11;
    Ref<Image> image;  // shows another sprite while the button isn't interactable
    Ref<Sprite> offSprite;
    Ref<Image> faceImage;
    Ref<Sprite> offFaceSprite;

    /// Its own flag and all canvas groups above it.
    bool IsInteractable() const { return interactable && CanvasGroup::IsInteractable(Owner()); }
    bool IsPressed() const { return isPressed; }
    /// Acts like a click, if interactable.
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
    float depth = 0;  // of the face; 1 is fully pressed
    Ref<Sprite> onSprite, onFaceSprite;

    REFLECT(Button, CanvasElement, interactable, face, sink, image, offSprite, faceImage, offFaceSprite)
};

}  // namespace Engine
