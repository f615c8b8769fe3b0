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
    /// Without the margins.
    Vector2 ContentSize() const;

    /// Fills the rectangle, the cells in its middle.
    void UpdateLayout(const RectTransform& rect);
    /// Shows these entries and riddles for those that are locked, beginning with the given one; cells
    /// beyond the last are hidden.
    void Fill(const std::vector<ShopItemPtr>& items, int first);
    /// The cells pop in.
    void PlayShowAnimation(const Action& onComplete);
    const std::vector<Ref<ShopItemView>>& AvailableItems() const { return availableItems; }

protected:
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    void ResetItems();

    Ref<LayoutGroup> gridLayout;
    int columnsNum = 3;
    int rowsNum = 3;
    std::vector<Ref<ShopItemView>> availableItems;
    Ref<SceneObject> guest;  // stands in the last row while it is free
    Ease scaleCurve = Ease::OutBack;
    float scaleDuration = 0.3f;
    float delayBetweenItems = 0.1f;  // before the cells come, all together

    REFLECT(ShopItemsGrid, Component, gridLayout, columnsNum, rowsNum, availableItems, guest, scaleCurve, scaleDuration, delayBetweenItems)
};

}  // namespace Mirovane
