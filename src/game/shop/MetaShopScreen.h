/*
 * Declares the screen that owns the slots, the shop view behind them and at most one reward panel
 * at a time. Initialize must run before a slot can report that it was opened.
 */
#pragma once
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/RewardTicketsPanel.h"
#include "game/gui/ScreenService.h"
#include "game/shop/MetaShopRewardSlot.h"
#include "game/shop/MetaShopView.h"

namespace Mirovane::Gui {

/// A shop with three offers; its counter and the seller are visible behind the screen.
class MetaShopScreen final : public ScreenBase {
public:
    using ScreenBase::Initialize;
    // The using-declaration above keeps the base class's Initialize visible, which this one would
    // otherwise hide.
    void Initialize();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void RewardSlot_OnOpen(MetaShopRewardSlot& slot);
    void ReactToPurchase();
    void ShowContinue();
    void DisposePanels();
    void CloseButton_OnClick();

    Ref<Button> buttonClose;
    // Their number decides how many offers are generated.
    std::vector<Ref<MetaShopRewardSlot>> slots;
    Ref<CanvasGroup> slotsCanvasGroup;
    Ref<Button> continueButton;
    Ref<CanvasGroup> continueCanvasGroup;

    // This and the panels are created at runtime, so they aren't listed for reflection.
    Ref<MetaShopView> shopView;
    Ref<NewItemUnlockPanel> newItemUnlockPanel;
    Ref<RewardTicketsPanel> rewardTicketsPanel;
    bool hasLeft = false;

    REFLECT(MetaShopScreen, ScreenBase, buttonClose, slots, slotsCanvasGroup, continueButton, continueCanvasGroup)
};

}  // namespace Mirovane::Gui
