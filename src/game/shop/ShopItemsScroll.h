#pragma once
#include "engine/base/Ease.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"
#include "game/shop/PagesHandler.h"
#include "game/shop/ScrollRectHandler.h"
#include "game/shop/ShopItemsGrid.h"

namespace Mirovane {

/// Leafs through pages of things: the next one peeps in at the side, a flick turns one page, and what is
/// let go in between snaps to the nearer one.
class ShopItemsScroll final : public Component {
public:
    void Init(const std::vector<ShopItemPtr>& items);
    /// Brings the thing's cell into view and lets it swell; nobody can touch anything meanwhile. None when
    /// it has no cell.
    ShopItemView* ShowItem(const ShopItemPtr& item, bool isTabChanged, const Action& onComplete = {});

    void SnapScroll();
    void SnapScroll(float targetPosition, float duration, const Action& onComplete = {});
    void StopSnapping();
    bool IsSnapping() const { return isSnapping; }

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDestroy() override { StopSnapping(); }

private:
    void PlayShowAnimation(const Action& onComplete);
    void UpdateLayout();
    /// The page and cell that show the thing, or the first riddle before it.
    std::pair<int, ShopItemView*> FindItemPage(const ShopItem& item) const;
    /// How far it is from one page to the next, as a share of the whole way.
    float PageStep() const { return 1.0f / static_cast<float>(std::max(pagesCount - 1, 1)); }
    /// From the first page to the last, in units of the canvas.
    float WholeWay() const;
    void ScrollRect_OnMoved(const Vector2& position);
    void ScrollRectHandler_OnDragStateChanged(bool isDragging);

    Ref<ShopItemsGrid> shopGridPrefab;
    Ref<PagesHandler> pagesHandler;
    Ref<LayoutGroup> gridsLayout;
    Ref<RectTransform> gridRect;  // what a page fills
    Ref<RectTransform> tabRect;   // what one sees of the row
    Ref<ScrollView> scrollRect;
    Ref<ScrollRectHandler> scrollRectHandler;
    Ref<SceneObject> touchBlocker;
    Ease snappingCurve = Ease::OutCubic;
    float nextItemOffset = 10;
    float scrollMaxBorderOffset = 200;
    float maxSwipeTimeForPageChange = 0.1f;
    float minSwipeDistanceToPageChange = 40;
    float snappingCellTime = 1;      // for the way from one page to the next
    float maxSpeedForSnapping = 50;  // units a second: what is slower snaps
    float showItemScrollDuration = 1;

    std::vector<Ref<ShopItemsGrid>> grids;  // those beyond the number of pages are hidden, and wait for more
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
