#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace Modules::Meta {

using namespace Engine;

/// One look of a new item, on offer: the card tries it out, the button on it builds it, for money or for a video.
/// `Cell` is the program's own class.
template <class Cell, class ItemVariant, class VideoButton>
class VariantCell : public Component {
public:
    Event<Cell*> SelectClick;

    const ItemVariant& Variant() const { return *variant; }
    SceneObject* ActionButtonGo() const { return actionButtonGo; }
    // Each card has one of these.
    Button* GetHammersButton() const { return actionButtonGo->GetComponent<Button>(); }
    VideoButton* GetRewardedVideoButton() const { return actionButtonGo->GetComponent<VideoButton>(); }
    void SetSelected(bool isSelected) {
        selectionAnimator->SetBool("IsSelected", isSelected);
        // Its clips let the button grow; where they cannot be read it is there at once.
        if (!selectionAnimator->Controller()) actionButtonGo->GetTransform().Parent()->SetLocalScale(isSelected ? 1.0f : 0.0f);
    }
    void ShowPrice(int price) {
        for (const Ref<Label>& label : priceLabels) label->text = std::to_string(price);
    }
    /// Nobody is told of it any more.
    void Dispose() {
        SelectClick.Clear();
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
