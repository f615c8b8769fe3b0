#pragma once
#include "engine/ui/CanvasGroup.h"
#include "uikit/templates/TemplateServices.h"
#include "uikit/templates/builder/BuilderData.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit::Builder {

/// One look of an item, on offer: the card tries it out, the button on it builds it.
class BuilderVariantCell final : public Component {
public:
    using RewardAction = Delegate<void(AdActionResultType)>;
    Event<BuilderVariantCell*> SelectClick;

    const ItemVariant& Variant() const { return *variant; }
    SceneObject* ActionButtonGo() const { return actionButtonGo; }
    Button* GetHammersButton() const { return actionButtonGo->GetComponent<Button>(); }
    RewardedVideoAdvertisingButton* GetRewardedVideoButton() const { return actionButtonGo->GetComponent<RewardedVideoAdvertisingButton>(); }
    void Initialize(const std::string& itemId, const ItemVariant& newVariant, const std::string& rewardedVideoPlacement, Action onHammer,
                    RewardAction onReward);
    void Dispose();
    void SetSelected(bool isSelected) { selectionAnimator->SetBool("IsSelected", isSelected); }
    void ShowPrice(int price);

protected:
    void OnEnable() override { Listen(selectButton->Click, &BuilderVariantCell::SelectButton_OnClick); }

private:
    void SelectButton_OnClick() { SelectClick.Raise(this); }
    void UnlockForHammersButton_OnClick();
    void UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType);

    Ref<Image> variantImage;
    Ref<Animator> selectionAnimator;
    Ref<Button> selectButton;
    Ref<SceneObject> actionButtonGo;
    std::vector<Ref<Label>> priceLabels;
    Action onHammer;
    RewardAction onReward;
    const ItemVariant* variant = nullptr;
    REFLECT(BuilderVariantCell, Component, variantImage, selectionAnimator, selectButton, actionButtonGo, priceLabels)
};

/// The choice how a new item looks. What is touched stands in the world at once.
class BuilderUnlockPanel final : public Component {
public:
    static constexpr const char* RewardedVideoPlacement = "BuilderUnlock";
    Event<BuilderUnlockPanel*> Finished;

    void Show();
    void Hide(bool isAnimated);
    void SetItemId(const std::string& newItemId);
    void SelectCell(BuilderVariantCell* cellToSelect);
    void UnlockSelectedVariant();
    void DisposeVariantCells();

protected:
    void OnDestroy() override;

private:
    void UnlockForAdsButton_OnRewardedVideoButtonShow(AdActionResultType resultType);

    Ref<CanvasGroup> canvasGroup;
    Ref<Transform> variantCellsRoot;
    Ref<BuilderVariantCell> hammerVariantCells, rewardedVariantCells;
    std::string itemId;
    std::vector<Ref<BuilderVariantCell>> variantCells;
    Ref<BuilderVariantCell> selectedCell;
    REFLECT(BuilderUnlockPanel, Component, canvasGroup, variantCellsRoot, hammerVariantCells, rewardedVariantCells)
};

}  // namespace Modules::UiKit::Builder
