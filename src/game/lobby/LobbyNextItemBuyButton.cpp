/*
 * Shows the price and icon of the next item to buy, and buys it on a click. Both paths ask the
 * unlock service anew, so they follow it as items are unlocked.
 */
#include "game/lobby/LobbyNextItemBuyButton.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/CurrencyService.h"
#include "game/gui/MoneyFormat.h"
#include "game/lobby/LobbyItemAssetData.h"
#include "game/lobby/LobbyUnlockService.h"

namespace Mirovane::Gui {

static Data::LobbyItemAssetData* NextItem() {
    return LobbyUnlockServiceExtension::GetItemToBuyAssetData(ServicesHub::Instance().LobbyUnlockService());
}

void LobbyNextItemBuyButton::OnWake() {
    buyButton = GetComponent<Button>();
    RefreshPriceLabel();
}

void LobbyNextItemBuyButton::OnEnable() {
    // A variant without a Button only shows the price.
    if (buyButton) Listen(buyButton->Click, &LobbyNextItemBuyButton::BuyButton_OnClick);
}

void LobbyNextItemBuyButton::RefreshPriceLabel() {
    const Data::LobbyItemAssetData* item = NextItem();
    priceLabel->text = item ? MoneyFormat::GetString(item->Price()) : "N/A";
    // With no next item the label reads "N/A" and the icon stays as it was.
    if (!item) return;
    ServicesHub& hub = ServicesHub::Instance();
    itemIconImage->sprite = hub.AssetServices().Lobby().LoadUnlockPanelSprite(*hub.LobbyUnlockService().GetNextItemIdToUnlock());
}

void LobbyNextItemBuyButton::BuyButton_OnClick() {
    const Data::LobbyItemAssetData* item = NextItem();
    if (!item) return;
    ServicesHub& hub = ServicesHub::Instance();
    // The price belongs to the item that is still locked, so it is paid before UnlockItem changes
    // which one is next.
    hub.CurrencyService().SpendMoney(item->Price());
    hub.LobbyUnlockService().UnlockItem(*hub.LobbyUnlockService().GetNextItemIdToUnlock());
}

}  // namespace Mirovane::Gui
