#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"
#include "uikit/widgets/PaginationDots.h"

namespace Modules::UiKit {

/// Leafs through pages as wide as its window: they follow the finger, and glide to one of them when it lets
/// go. The row is a layout group that begins at the left and leaves its children their size.
class HorizontalScroll final : public Engine::Component,
                               public Engine::PointerBeginDragHandler,
                               public Engine::PointerDragHandler,
                               public Engine::PointerEndDragHandler {
public:
    void Initialize(int count);
    /// Glides to a page; beyond an end to the last one there.
    void SetActiveIndex(int index);
    /// Back to the first page at once.
    void DropPosition();
    /// All pages ever made; the first ones are in use, for the caller to fill.
    const std::vector<Engine::Ref<Engine::Transform>>& Childs() const { return pool; }
    Engine::Canvas* ParentCanvas();
    Engine::RectTransform& ViewportRect() const { return *viewport->Owner().GetRectTransform(); }

    void OnPointerBeginDrag(const Engine::PointerEvent& event) override;
    void OnPointerDrag(const Engine::PointerEvent& event) override;
    void OnPointerEndDrag(const Engine::PointerEvent& event) override;

protected:
    void OnUpdate() override;
    void OnDisable() override { isDragging = false; }

private:
    /// How far the finger has come since the drag began, in units of the canvas.
    float WayOf(const Engine::PointerEvent& event);
    float RestPosition() const { return -ViewportRect().Size().x * static_cast<float>(currentIndex); }
    void MoveTo(float value);

    float dragThreshold = 0;   // dragged less than that turns to the next page, more to the one before
    float scrollSpeed = 4000;  // units a second
    Engine::Ref<Engine::LayoutGroup> viewport;
    Engine::Ref<Engine::Transform> contentPrefab;
    Engine::Ref<PaginationDots> paginationDots;
    Engine::Ref<Engine::Canvas> canvas;
    std::vector<Engine::Ref<Engine::Transform>> pool;
    int currentCount = 0;
    int currentIndex = 0;
    bool isDragging = false;
    float dragStartX = 0;
    float position = 0;  // of the row; the layout gets it in whole units

    REFLECT(HorizontalScroll, Engine::Component, dragThreshold, scrollSpeed, viewport, contentPrefab, paginationDots)
};

}  // namespace Modules::UiKit
