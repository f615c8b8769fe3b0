/*
 * Lays out item pages side by side in a scroll view and brings the row to rest on a page. Init
 * fills and reuses the grids, then sets the layout, position and page dots. After that, OnUpdate
 * starts a snap once the row is slow and not being dragged, while a quick flick chooses the
 * neighbouring page at once. PagesHandler holds the current page, which is the target of each
 * plain snap. The flag isSnapping keeps movement caused by a snap from changing that page or
 * starting another snap.
 */
#include "game/shop/ShopItemsScroll.h"

#include "engine/base/Time.h"

namespace Mirovane {

void ShopItemsScroll::OnEnable() {
    Listen(scrollRect->Moved, &ShopItemsScroll::ScrollRect_OnMoved);
    Listen(scrollRectHandler->OnDragStateChanged, &ShopItemsScroll::ScrollRectHandler_OnDragStateChanged);
}

// ---- pages

void ShopItemsScroll::Init(const std::vector<ShopItemPtr>& items) {
    StopSnapping();
    const int count = static_cast<int>(items.size());
    pagesCount = 0;
    // Each page moves the start on by its capacity, which must be above zero for the loop to end:
    // 20 items at 9 per page start at 0, 9 and 18, which makes three pages.
    for (int first = 0; first < count; ++pagesCount) {
        if (pagesCount == static_cast<int>(grids.size()))
            grids.emplace_back(Instantiate(shopGridPrefab.Get(), &gridsLayout->GetTransform()));
        ShopItemsGrid& grid = *grids[static_cast<size_t>(pagesCount)];
        grid.Owner().SetActive(true);
        grid.Fill(items, first);
        first += grid.ItemsPerPage();
    }
    for (size_t i = static_cast<size_t>(pagesCount); i < grids.size(); ++i) grids[i]->Owner().SetActive(false);
    UpdateLayout();
    scrollRect->SetHorizontalPosition(0);
    // Must come before the animation, which asks the handler for the current page.
    pagesHandler->Init(pagesCount, 0);
    PlayShowAnimation({});
    scrollRect->SetEnabled(pagesCount > 1);
}

void ShopItemsScroll::UpdateLayout() {
    for (ShopItemsGrid* grid : grids) grid->UpdateLayout(*gridRect);
    if (pagesCount == 0) return;
    const float page = grids.front()->Size().x;
    // Puts the neighbour's cells nextItemOffset beyond the visible edge when a page is centred; a
    // negative offset lets them show. With a tab of 1000, a page of 800, content of 700 and an
    // offset of 10, spacing is 850 - 800 + 10 = 60. The next centre is then 860 away and its cells
    // start at 860 - 350 = 510, just past the edge at 500.
    const float spacing = (tabRect->Size().x + grids.front()->ContentSize().x) * 0.5f - page + nextItemOffset;
    gridsLayout->spacing.x = spacing;
    auto& row = *gridsLayout->GetComponent<RectTransform>();
    const float pages = static_cast<float>(pagesCount);
    row.SetSize({page * pages + spacing * (pages - 1) + gridsLayout->padding.x + gridsLayout->padding.z, row.Size().y});
}

void ShopItemsScroll::PlayShowAnimation(const Action& onComplete) {
    if (pagesCount == 0) return onComplete ? onComplete() : void();
    // Scrolling stays off until the cells have appeared; the callback turns it on again.
    scrollRect->horizontal = false;
    grids[static_cast<size_t>(pagesHandler->CurrentPage())]->PlayShowAnimation({this, [this, onComplete] {
                                                                                    scrollRect->horizontal = true;
                                                                                    if (onComplete) onComplete();
                                                                                }});
}

// ---- scrolling

float ShopItemsScroll::RowWidth() const { return gridsLayout->GetComponent<RectTransform>()->Size().x; }

void ShopItemsScroll::OnUpdate() {
    const float position = scrollRect->HorizontalPosition();
    // Turns the change in position into canvas units per second: 0.01 of a row of 3000 in 0.02 s
    // is 1500, far too fast to snap at the default limit of 50.
    const float speed = std::abs(position - lastScrollPosition) * RowWidth() / Time::UnscaledDelta();
    if (!isSnapping && !scrollRectHandler->IsDragging() && speed <= maxSpeedForSnapping) SnapScroll();
    lastScrollPosition = position;
}

void ShopItemsScroll::SnapScroll() {
    if (pagesCount < 2) return;
    const float target = static_cast<float>(pagesHandler->CurrentPage()) * PageStep();
    const float distance = std::abs(scrollRect->HorizontalPosition() - target);
    // This runs in every slow frame, so the half unit of tolerance keeps a resting row from
    // starting new tweens. The time grows with the distance: with three pages a step is 0.5, so
    // 0.1 off target takes a fifth of snappingCellTime.
    if (distance * RowWidth() > 0.5f) SnapScroll(target, snappingCellTime * distance / PageStep());
}

void ShopItemsScroll::SnapScroll(float targetPosition, float duration, const Action& onComplete) {
    StopSnapping();
    scrollRect->StopMovement();
    // Set only after StopSnapping, which clears it.
    isSnapping = true;
    Tweens::To(scrollRect, &ScrollView::HorizontalPosition, &ScrollView::SetHorizontalPosition, targetPosition, duration)
        .SetEase(snappingCurve)
        .OnComplete(this, [this, onComplete] {
            isSnapping = false;
            if (onComplete) onComplete();
        });
}

void ShopItemsScroll::StopSnapping() {
    if (scrollRect) Tweens::Kill(scrollRect);
    isSnapping = false;
}

// Splits the range evenly among the pages: with three, 0.4 gives page 1. Position 1 gives 3 and a
// negative one gives -1, so SwitchPage has to cope with indices outside the range.
void ShopItemsScroll::ScrollRect_OnMoved(const Vector2& position) {
    // While it snaps, the dots already show the target page.
    if (!isSnapping) pagesHandler->SwitchPage(static_cast<int>(std::floor(position.x * static_cast<float>(pagesCount))));
    // The limit is in canvas units, so 200 on a row of 2000 allows positions from -0.1 to 1.1. The
    // lower bound of 1 avoids a division by zero.
    const float border = scrollMaxBorderOffset / std::max(RowWidth(), 1.0f);
    if (position.x > 1 + border) scrollRect->SetHorizontalPosition(1 + border);
    else if (position.x < -border) scrollRect->SetHorizontalPosition(-border);
}

void ShopItemsScroll::ScrollRectHandler_OnDragStateChanged(bool isDragging) {
    if (isDragging) {
        StopSnapping();
        swipeStartPosition = scrollRect->HorizontalPosition();
        swipeStartTime = Time::UnscaledNow();
        pageOnSwipeBegin = pagesHandler->CurrentPage();
        return;
    }
    const float offset = (scrollRect->HorizontalPosition() - swipeStartPosition) * RowWidth();
    if (Time::UnscaledNow() - swipeStartTime <= maxSwipeTimeForPageChange && std::abs(offset) >= minSwipeDistanceToPageChange) {
        // Counts from the page at the start of the drag, because the movement may have switched
        // the page already and the flick would then turn two. Slower or shorter drags are left to
        // OnUpdate.
        pagesHandler->SwitchPage(pageOnSwipeBegin + (offset < 0 ? -1 : 1));
        SnapScroll();
    }
}

// ---- showing an item

std::pair<int, ShopItemView*> ShopItemsScroll::FindItemPage(const ShopItem& item) const {
    for (int page = 0; page < pagesCount; ++page)
        for (ShopItemView* view : grids[static_cast<size_t>(page)]->AvailableItems())
            if (!view->Item() || view->Item()->InventoryItem == item.InventoryItem) return {page, view};
    return {0, nullptr};
}

ShopItemView* ShopItemsScroll::ShowItem(const ShopItemPtr& item, bool isTabChanged, const Action& onComplete) {
    const auto [page, view] = FindItemPage(*item);
    if (!view) {
        // Callers that wait for the end are called back even if there is nothing to show.
        if (onComplete) onComplete();
        return nullptr;
    }
    // Input stays blocked through scrolling or pop-in and the highlight; only the highlight's
    // callback releases it.
    touchBlocker->SetActive(true);
    const Action highlight(this, [this, view = Ref<ShopItemView>(view), onComplete] {
        view->PlayHighlightAnimation({this, [this, onComplete] {
                                          touchBlocker->SetActive(false);
                                          if (onComplete) onComplete();
                                      }});
    });
    const float target = static_cast<float>(page) * PageStep();
    if (isTabChanged) scrollRect->SetHorizontalPosition(target);
    // Comes after the jump, since movement can switch the page too, and before the animation,
    // which plays on the current page.
    pagesHandler->SwitchPage(page);
    if (isTabChanged) PlayShowAnimation(highlight);
    else {
        // Within 5% of a page step the row counts as being there, so the highlight needn't wait
        // for a scroll.
        const bool isOnPage = std::abs(scrollRect->HorizontalPosition() - target) < PageStep() * 0.05f;
        SnapScroll(target, isOnPage ? 0 : showItemScrollDuration, highlight);
    }
    return view;
}

}  // namespace Mirovane
