#include "uikit/widgets/HorizontalScroll.h"

#include "engine/base/Time.h"
#include "uikit/widgets/Copies.h"

namespace Modules::UiKit {

void HorizontalScroll::OnEnable() {
    Listen(ViewportRect().Resized, &HorizontalScroll::FitPages);
    FitPages();
}

void HorizontalScroll::Initialize(int count) {
    DropPosition();
    currentCount = count;
    ShowCopies(pool, contentPrefab, viewport->GetTransform(), count);
    FitPages();
    paginationDots->Initialize(count, 0);
}

void HorizontalScroll::FitPages() {
    for (const auto& page : pool) page->Owner().GetRectTransform()->SetSize(ViewportRect().Size());
}

void HorizontalScroll::SetActiveIndex(int index) {
    currentIndex = std::clamp(index, 0, std::max(currentCount - 1, 0));
    paginationDots->ChangeActiveIndex(currentIndex);
}

void HorizontalScroll::DropPosition() {
    MoveTo(0);
    currentIndex = 0;
    paginationDots->ChangeActiveIndex(0);
}

Engine::Canvas* HorizontalScroll::ParentCanvas() {
    if (!canvas) canvas = GetComponentInParent<Engine::Canvas>(true);
    return canvas;
}

void HorizontalScroll::MoveTo(float value) {
    position = value;
    viewport->padding.x = std::trunc(value);
}

float HorizontalScroll::DragDistance(const Engine::PointerEvent& event) {
    const auto from = event.ToLocal({dragStartX, event.position.y}, ViewportRect()), to = event.ToLocal(event.position, ViewportRect());
    return from && to ? to->x - from->x : 0;
}

void HorizontalScroll::OnPointerBeginDrag(const Engine::PointerEvent& event) {
    isDragging = true;
    dragStartX = event.position.x;
}

void HorizontalScroll::OnPointerDrag(const Engine::PointerEvent& event) {
    if (isDragging) MoveTo(DragDistance(event) + PagePosition());
}

void HorizontalScroll::OnPointerEndDrag(const Engine::PointerEvent& event) {
    isDragging = false;
    const float distance = DragDistance(event);
    SetActiveIndex(currentIndex + (distance < dragThreshold ? 1 : distance > dragThreshold ? -1 : 0));
}

void HorizontalScroll::OnUpdate() {
    const float target = PagePosition(), step = scrollSpeed * Engine::Time::Delta();
    if (!isDragging && position != target) MoveTo(position + std::clamp(target - position, -step, step));
}

}  // namespace Modules::UiKit
