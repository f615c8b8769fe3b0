/*
 * Declares the shop screen, which fills its slots from the settings and offers a way on when
 * nothing else can be bought. The virtual methods are the steps from an opened slot through its
 * reward popup to the reaction, so a subclass can replace one of them and keep the others.
 */
#pragma once
#include "engine/ui/CanvasGroup.h"
#include "uikit/UiScreen.h"
#include "uikit/templates/ThreeItemShopRewardSlot.h"
#include "uikit/templates/ThreeItemShopView.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::CanvasGroup;

/// A shop with three offers. Once the player can't buy anything else, only the continue button remains.
class ThreeItemShopScreenBase : public UiScreen {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnHide() override;
    virtual void ReactOnUnlock();
    virtual void RewardSlot_OnOpen(const ThreeItemShopRewardInfo& reward);
    virtual void ButtonClose_OnClick();
    virtual void OnNewItemUnlockPanelClose() { ReactOnUnlock(); }

private:
    // Called when the offers have faded out, to swap them for the continue button.
    void ShowContinue();

    Ref<ThreeItemShopView> shopViewPrefab;
    Ref<Button> buttonClose;
    Ref<MoneyWidget> moneyWidget;
    std::vector<Ref<ThreeItemShopRewardSlot>> slots;
    Ref<CanvasGroup> slotsCanvasGroup;
    Ref<Button> continueButton;
    Ref<CanvasGroup> continueCanvasGroup;
    // Created by the first Initialize with settings and kept for later ones; null until then.
    Ref<ThreeItemShopView> shopView;
    std::shared_ptr<IThreeItemShopScreenSettings> settings;

    REFLECT(ThreeItemShopScreenBase, UiScreen, shopViewPrefab, buttonClose, moneyWidget, slots, slotsCanvasGroup, continueButton,
            continueCanvasGroup)
};

}  // namespace Modules::UiKit
