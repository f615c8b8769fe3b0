#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/fair/FunFairData.h"
#include "game/gui/RewardVideoButtons.h"

namespace Mirovane {

/// One look of a new item, on offer. Chosen, it shows the button that builds it.
class FunFairVariantCell final : public Component {
public:
    Event<FunFairVariantCell*> SelectClick;

    void Initialize(const Data::ItemData& item, const Data::ItemVariant& variant);
    void SetSelected(bool isSelected) { selectionAnimator->SetBool("IsSelected", isSelected); }
    const Data::ItemVariant& Variant() const { return *variant; }
    SceneObject* ActionButtonGo() const { return actionButtonGo; }

protected:
    void OnEnable() override;

private:
    Ref<Image> variantImage;
    Ref<Animator> selectionAnimator;
    Ref<Button> selectButton;
    Ref<SceneObject> actionButtonGo;
    std::vector<Ref<Label>> priceLabels;
    const Data::ItemVariant* variant = nullptr;

    REFLECT(FunFairVariantCell, Component, variantImage, selectionAnimator, selectButton, actionButtonGo, priceLabels)
};

namespace FunFairVariantCellExtension {
inline Button* GetHammersButton(const FunFairVariantCell& cell) { return cell.ActionButtonGo()->GetComponent<Button>(); }
inline CancellableRewardVideoButton* GetRewardedVideoButton(const FunFairVariantCell& cell) {
    return cell.ActionButtonGo()->GetComponent<CancellableRewardVideoButton>();
}
}  // namespace FunFairVariantCellExtension

}  // namespace Mirovane
