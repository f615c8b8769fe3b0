#pragma once
#include "engine/base/Ease.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"
#include "game/shop/PagesHandler.h"
#include "game/shop/ScrollRectHandler.h"
#include "game/shop/ShopItemsGrid.h"

namespace Mirovane {

/// Scrolls through pages of items: part of the next page is visible at the side, a flick turns one page, and on
/// release it snaps to a page.
class ShopItemsScroll final : public Component {
public:
    void Init(const std::vector<ShopItemPtr>& items);
    /// Scrolls to the item's cell and highlights it, while input is blocked. Returns null if there is no such cell.
    ShopItemView* ShowItem(const ShopItemPtr& item, bool isTabChanged, const Action& onComplete = {});
    /// The page and cell that show the item, or the first question mark if that comes before it.
    std::pair<int, ShopItemView*> FindItemPage(const ShopItem& item) const;
    /// Lets the current page's cells pop in.
    void PlayShowAnimation(const Action& onComplete);
    void UpdateLayout();

    void SnapScroll();
    void SnapScroll(float targetPosition, float duration, const Action& onComplete = {});
    void StopSnapping();

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override { StopSnapping(); }

private:
    /// The distance between two pages as a fraction of the whole range.
    float PageStep() const { return 1.0f / static_cast<float>(std::max(pagesCount - 1, 1)); }
    /// Of all pages, in canvas units. Converts distances between scroll positions, which range from 0 to 1.
    float RowWidth() const;
    void ScrollRect_OnMoved(const Vector2& position);
    void ScrollRectHandler_OnDragStateChanged(bool isDragging);

    Ref<ShopItemsGrid> shopGridPrefab;
    Ref<PagesHandler> pagesHandler;
    Ref<LayoutGroup> gridsLayout;
    Ref<RectTransform> gridRect;  // the area of a page
    Ref<RectTransform> tabRect;   // the visible area
    Ref<ScrollView> scrollRect;
    Ref<ScrollRectHandler> scrollRectHandler;
    Ref<SceneObject> touchBlocker;
    Ease snappingCurve = Ease::OutCubic;
    float nextItemOffset = 10;
    float scrollMaxBorderOffset = 200;
    float maxSwipeTimeForPageChange = 0.1f;
    float minSwipeDistanceToPageChange = 40;
    float snappingCellTime = 1;      // seconds to move by one page
    float maxSpeedForSnapping = 50;  // units per second, below which it snaps
    float showItemScrollDuration = 1;

    std::vector<Ref<ShopItemsGrid>> grids;  // surplus ones are hidden and reused
    int pagesCount = 0;
    float lastScrollPosition = 0;
    float swipeStartPosition = 0;
    float swipeStartTime = 0;
    int pageOnSwipeBegin = -1;
    bool isSnapping = false;

    REFLECT(ShopItemsScroll, Component, shopGridPrefab, pagesHandler, gridsLayout, gridRect, tabRect, scrollRect, scrollRectHandler,
            touchBlocker, snappingCurve, nextItemOffset, scrollMaxBorderOffset, maxSwipeTimeForPageChange, minSwipeDistanceToPageChange,
            snappingCellTime, maxSpeedForSnapping, showItemScrollDuration)
};

}  // namespace Mirovane
