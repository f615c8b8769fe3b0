#pragma once
#include "engine/base/Ease.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

/// One cell of the shop: a thing that is owned, to be worn by a tap, or a riddle.
class ShopItemView final : public Component {
public:
    /// None for a riddle.
    void UpdateInfo(const ShopItemPtr& item);
    /// Swells and sinks back once.
    void PlayHighlightAnimation(const Action& onComplete);
    void ResetHighlight();
    const ShopItemPtr& Item() const { return item; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override { Tweens::Kill(this, TweenMatch::Id); }

private:
    void ShowItem(const ShopItem& item);
    void ShowUnknownItem();
    void Button_OnClick();

    Ref<Image> background, unknownItemIcon, itemIcon, newIcon;
    Ref<SceneObject> selectedFrame;
    Ref<Button> button;
    Ease highlightItemCurve = Ease::InOutSine;
    float highlightTargetScale = 1.25f;
    float highlightDuration = 0.6f;  // out and back

    IShopService* shopService = nullptr;
    Ref<Canvas> foreground;  // lifts it above its neighbours while it swells
    ShopItemPtr item;

    REFLECT(ShopItemView, Component, background, unknownItemIcon, itemIcon, newIcon, selectedFrame, button, highlightItemCurve,
            highlightTargetScale, highlightDuration)
};

}  // namespace Mirovane
