#pragma once
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"
#include "uikit/widgets/PaginationDots.h"

namespace Modules::UiKit {

/// Scrolls through pages as wide as its viewport: they follow the finger and snap to a page on release. The row
/// must be a layout group that starts at the left and keeps its children's sizes.
class HorizontalScroll final : public Engine::Component,
                               public Engine::PointerBeginDragHandler,
                               public Engine::PointerDragHandler,
                               public Engine::PointerEndDragHandler {
public:
    void Initialize(int count);
    /// Scrolls to a page; the index is clamped.
    void SetActiveIndex(int index);
    /// Returns to the first page immediately.
    void DropPosition();
    /// All pages created so far. Only the first ones are in use, and must be filled by the caller.
    const std::vector<Engine::Ref<Engine::Transform>>& Childs() const { return pool; }
    Engine::Canvas* ParentCanvas();
    Engine::RectTransform& ViewportRect() const { return *viewport->Owner().GetRectTransform(); }

    void OnPointerBeginDrag(const Engine::PointerEvent& event) override;
    void OnPointerDrag(const Engine::PointerEvent& event) override;
    void OnPointerEndDrag(const Engine::PointerEvent& event) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override { isDragging = false; }

private:
    void FitPages();
    /// Since the drag began, in canvas units.
    float DragDistance(const Engine::PointerEvent& event);
    /// The row's position at which the current page is in the viewport.
    float PagePosition() const { return -ViewportRect().Size().x * static_cast<float>(currentIndex); }
    void MoveTo(float value);

    float dragThreshold = 0;   // drags below this value turn to the next page, above it to the previous
    float scrollSpeed = 4000;  // units per second
    Engine::Ref<Engine::LayoutGroup> viewport;
    Engine::Ref<Engine::Transform> contentPrefab;
    Engine::Ref<PaginationDots> paginationDots;
    Engine::Ref<Engine::Canvas> canvas;
    std::vector<Engine::Ref<Engine::Transform>> pool;
    int currentCount = 0;
    int currentIndex = 0;
    bool isDragging = false;
    float dragStartX = 0;
    float position = 0;  // of the row; the layout receives it rounded

    REFLECT(HorizontalScroll, Engine::Component, dragThreshold, scrollSpeed, viewport, contentPrefab, paginationDots)
};

}  // namespace Modules::UiKit
