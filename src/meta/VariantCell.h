#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Modules::Meta {

using namespace Engine;

/// A variant in an UnlockPanel: tapping the card previews it, its button builds it, for money or a video. `Cell` is
/// the derived class.
template <class Cell, class ItemVariant, class VideoButton>
class VariantCell : public Component {
public:
    Event<Cell*> SelectClick;

    const ItemVariant& Variant() const { return *variant; }
    SceneObject* ActionButtonGo() const { return actionButtonGo; }
    Button* GetHammersButton() const { return actionButtonGo->GetComponent<Button>(); }
    /// Null if the variant is paid for with money.
    VideoButton* GetRewardedVideoButton() const { return actionButtonGo->GetComponent<VideoButton>(); }
    void SetSelected(bool isSelected) {
        selectionAnimator->SetBool("IsSelected", isSelected);
        // The animation normally scales the button up; without it, show the button immediately.
        if (!selectionAnimator->Controller()) actionButtonGo->GetTransform().Parent()->SetLocalScale(isSelected ? 1.0f : 0.0f);
    }
    void ShowPrice(int price) {
        for (const Ref<Label>& label : priceLabels) label->text = std::to_string(price);
    }
    /// Stops waiting for a video.
    void Dispose() {
        if (VideoButton* video = GetRewardedVideoButton()) video->StopRewardRequest();
    }

protected:
    void OnEnable() override { Listen(selectButton->Click, &VariantCell::SelectButton_OnClick); }
    void SelectButton_OnClick() { SelectClick.Raise(static_cast<Cell*>(this)); }

    Ref<Image> variantImage;
    Ref<Animator> selectionAnimator;
    Ref<Button> selectButton;
    Ref<SceneObject> actionButtonGo;
    std::vector<Ref<Label>> priceLabels;
    const ItemVariant* variant = nullptr;
};

}  // namespace Modules::Meta
