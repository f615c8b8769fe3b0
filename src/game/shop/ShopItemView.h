#pragma once
#include "engine/base/Ease.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

/// A cell of the shop: an owned item, which a tap selects, or a question mark.
class ShopItemView final : public Component {
public:
    /// Null shows the question mark.
    void UpdateInfo(const ShopItemPtr& item);
    // Only change the appearance.
    void ShowItem(const ShopItem& item);
    void ShowUnknownItem();
    /// Grows and shrinks back once.
    void PlayHighlightAnimation(const Action& onComplete);
    void ResetHighlight();
    const ShopItemPtr& Item() const { return item; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    void Button_OnClick();

    Ref<Image> background, unknownItemIcon, itemIcon, newIcon;
    Ref<SceneObject> selectedFrame;
    Ref<Button> button;
    Ease highlightItemCurve = Ease::InOutSine;
    float highlightTargetScale = 1.25f;
    float highlightDuration = 0.6f;  // for both directions together

    IShopService* shopService = nullptr;
    Ref<Canvas> foreground;  // draws it on top of its neighbours while it is enlarged
    ShopItemPtr item;

    REFLECT(ShopItemView, Component, background, unknownItemIcon, itemIcon, newIcon, selectedFrame, button, highlightItemCurve,
            highlightTargetScale, highlightDuration)
};

}  // namespace Mirovane
