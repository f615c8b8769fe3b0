#pragma once
#include "game/base/GameEventService.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/AvailableButton.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/NewItemUnlockPanel.h"
#include "game/gui/ScreenService.h"
#include "game/shop/ShopTabsHandler.h"

namespace Mirovane {

/// The shop: all collectible items, by type. A tap selects an owned item, and money buys a new one. After a level with
/// a new item, it opens at that item.
class ShopScreen final : public ScreenBase {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void UpdateButtons();
    void AdsButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* button, AdActionResultType result);
    void OpenNewButton_OnClick();
    void CloseButton_OnClick();
    void TabsHandler_OnTabChanged(const ShopTabSettings* oldTab, const ShopTabSettings* newTab);

    Ref<AutomaticMoneyCounter> ticketsCounter;
    Ref<Button> closeButton;
    Ref<ShopTabsHandler> tabsHandler;
    Ref<CancellableRewardVideoButton> adsButton;
    Ref<Label> adsButtonTicketsLabel;
    Ref<AvailableButton> openNewButton;
    Ref<SceneObject> tooExpensiveRoot, allOwnedRoot;  // show why the button is disabled

    ICurrencyService* currencyService = nullptr;
    IShopService* shopService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Data::ShopData* shopData = nullptr;
    Ref<Gui::NewItemUnlockPanel> newItemUnlockPanel;

    REFLECT(ShopScreen, ScreenBase, ticketsCounter, closeButton, tabsHandler, adsButton, adsButtonTicketsLabel, openNewButton,
            tooExpensiveRoot, allOwnedRoot)
};

}  // namespace Mirovane
