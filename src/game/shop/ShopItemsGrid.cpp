/*
 * Shows a slice of the item list in a fixed set of cells that are reused for each fill. Fill first
 * resets the cells to question marks, then hides the unused ones and hands over the known items.
 * UpdateLayout has to run before ContentSize is read, because it sets the padding which that
 * subtracts.
 */
#include "game/shop/ShopItemsGrid.h"

#include "game/ServicesHub.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane {

int ShopItemsGrid::ItemsPerPage() const { return std::min(columnsNum * rowsNum, static_cast<int>(availableItems.size())); }
Vector2 ShopItemsGrid::Size() const { return GetComponent<RectTransform>()->Size(); }

Vector2 ShopItemsGrid::ContentSize() const {
    const Vector4& padding = gridLayout->padding;
    return Size() - Vector2(padding.x + padding.z, padding.y + padding.w);
}

void ShopItemsGrid::UpdateLayout(const RectTransform& rect) {
    GetComponent<RectTransform>()->SetSize(rect.Size());
    const Vector2 cells(static_cast<float>(columnsNum), static_cast<float>(rowsNum));
    // Half of what cells and gaps leave over goes to each side: three columns of 100 with gaps of
    // 10 in a width of 400 give (400 - 300 - 20) / 2 = 40.
    const Vector2 free = (rect.Size() - gridLayout->cellSize * cells - gridLayout->spacing * (cells - Vector2(1))) * 0.5f;
    gridLayout->padding = {free.x, free.y, free.x, free.y};
    gridLayout->columns = columnsNum;
}

void ShopItemsGrid::ResetItems() {
    Tweens::Kill(this, TweenMatch::Id);
    // ResetHighlight also restores scale 1, which an interrupted pop-in may have left smaller.
    for (const Ref<ShopItemView>& view : availableItems) {
        view->ResetHighlight();  // throws if a cell couldn't be loaded
        view->UpdateInfo(nullptr);
    }
}

void ShopItemsGrid::Fill(const std::vector<ShopItemPtr>& items, int first) {
    ResetItems();
    // With 3 x 3 cells the limit is 9 - 3 = 6 remaining items, which leaves the last row free.
    if (mascot) mascot->SetActive(static_cast<int>(items.size()) - first <= ItemsPerPage() - columnsNum);
    for (size_t i = 0; i < availableItems.size(); ++i) {
        const size_t index = static_cast<size_t>(first) + i;
        const bool isUsed = index < items.size() && static_cast<int>(i) < ItemsPerPage();
        availableItems[i]->Owner().SetActive(isUsed);
        // Unknown items need no call, as the reset has already made their cells question marks.
        if (isUsed && !items[index]->IsUnknown()) availableItems[i]->UpdateInfo(items[index]);
    }
}

void ShopItemsGrid::PlayShowAnimation(const Action& onComplete) {
    Tweens::Kill(this, TweenMatch::Id);
    auto sequence = Tweens::Sequence(this);
    for (ShopItemView* view : availableItems) {
        if (!view->Owner().IsActiveInHierarchy()) continue;
        view->GetTransform().SetLocalScale(0);
        // All cells are inserted at the same time, so they grow together after one delay.
        sequence.Insert(delayBetweenItems, Tweens::Scale(view, 1, scaleDuration).SetEase(scaleCurve));
    }
    if (onComplete) sequence.Then(onComplete);
    ServicesHub::Instance().GameEventService().GalleryEvents().BeginGridItemsShow();
}

}  // namespace Mirovane
