#pragma once
#include "engine/ui/Button.h"

namespace DevMenu {

/// A button that one puts where it is in nobody's way. Pulling it is no click.
class DraggableButton final : public Engine::CanvasElement, public Engine::PointerBeginDragHandler, public Engine::PointerDragHandler {
public:
    Engine::Event<> OnClick;

    void ShowImage() { image->color = imageStartColor; }
    /// It is still there, and can be clicked.
    void HideImage() { image->color = Engine::Clear; }

    void OnPointerBeginDrag(const Engine::PointerEvent&) override {}
    void OnPointerDrag(const Engine::PointerEvent& event) override;

protected:
    void OnWake() override;

private:
    Engine::Ref<Engine::Image> image;
    Engine::Color imageStartColor;
    REFLECT(DraggableButton, Engine::CanvasElement)
};

}  // namespace DevMenu
