#pragma once
#include "engine/ui/Button.h"

namespace DevMenu {

/// A button that can be dragged out of the way. Dragging doesn't count as a click.
class DraggableButton final : public Engine::CanvasElement, public Engine::PointerBeginDragHandler, public Engine::PointerDragHandler {
public:
    Engine::Event<> OnClick;

    void ShowImage() { image->color = imageStartColor; }
    /// Makes it invisible, but still clickable.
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
