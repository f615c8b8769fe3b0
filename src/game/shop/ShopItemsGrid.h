#pragma once
#include "engine/base/Ease.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "game/shop/ShopItemView.h"

namespace Mirovane {

/// One page of cells.
class ShopItemsGrid final : public Component {
public:
    int ItemsPerPage() const;
    Vector2 Size() const;
    /// Excluding margins.
    Vector2 ContentSize() const;

    /// Fills the rectangle, with the cells centred.
    void UpdateLayout(const RectTransform& rect);
    /// Shows the items starting at index `first`, with question marks for locked ones. Unused cells are hidden.
    void Fill(const std::vector<ShopItemPtr>& items, int first);
    /// Turns all cells into question marks.
    void ResetItems();
    /// Lets the cells pop in.
    void PlayShowAnimation(const Action& onComplete);
    const std::vector<Ref<ShopItemView>>& AvailableItems() const { return availableItems; }

protected:
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    Ref<LayoutGroup> gridLayout;
    int columnsNum = 3;
    int rowsNum = 3;
    std::vector<Ref<ShopItemView>> availableItems;
    Ref<SceneObject> mascot;  // visible if the last row is empty
    Ease scaleCurve = Ease::OutBack;
    float scaleDuration = 0.3f;
    float delayBetweenItems = 0.1f;  // total delay before the cells appear

    REFLECT(ShopItemsGrid, Component, gridLayout, columnsNum, rowsNum, availableItems, mascot, scaleCurve, scaleDuration, delayBetweenItems)
};

}  // namespace Mirovane
