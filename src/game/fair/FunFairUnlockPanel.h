#pragma once
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "game/ServicesHub.h"
#include "game/fair/FunFairVariantCell.h"

namespace Mirovane {

/// The choice how a new item looks. What is touched stands in the park at once; hammers build it.
class FunFairUnlockPanel final : public Component {
public:
    static constexpr const char* RewardedVideoPlacement = "fun_fair_unlock";
    Event<FunFairUnlockPanel*> Finished;

    void Show();
    void Hide(bool isAnimated);
    void SetItemId(const std::string& newItemId);

protected:
    void OnDestroy() override;

private:
    void AddCell(const Data::ItemData& item, const Data::ItemVariant& variant);
    void DisposeCells();
    void SelectCell(FunFairVariantCell* cell);
    void UnlockSelectedVariant();
    void RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);

    Ref<CanvasGroup> canvasGroup;
    Ref<Transform> variantCellsRoot;
    std::string itemId;
    std::vector<Ref<FunFairVariantCell>> variantCells;
    Ref<FunFairVariantCell> selectedCell;

    REFLECT(FunFairUnlockPanel, Component, canvasGroup, variantCellsRoot)
};

}  // namespace Mirovane
