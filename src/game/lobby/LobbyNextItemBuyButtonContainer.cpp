/*
 * Switches between the affordable and the too expensive button, and decides on enabling whether to
 * stay visible at all. OnUpdate compares the money with the amount at the last refresh, and a
 * closed unlock panel causes a refresh too, as the next item has then changed. Both paths also
 * invalidate the bounce resolver, since this button may have gained or lost its right to bounce.
 */
#include "game/lobby/LobbyNextItemBuyButtonContainer.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PlayerDataService.h"
#include "game/gui/GuiData.h"
#include "game/lobby/LobbyUnlockService.h"

namespace Mirovane::Gui {

static bool IsBuyingAvailable(int money) {
    return LobbyUnlockServiceExtension::IsBuyingAvailable(ServicesHub::Instance().LobbyUnlockService(), money);
}

void LobbyNextItemBuyButtonContainer::OnWake() {
    buyingAvailableAnimator = buyingAvailableButton->GetComponentInChildren<Animator>(true);
    buttonBounceResolver = GetComponentInParent<SingleButtonBounceResolver>(true);
}

void LobbyNextItemBuyButtonContainer::OnEnable() {
    ServicesHub& hub = ServicesHub::Instance();
    savedMoneyNow = hub.CurrencyService().GetMoney();
    const bool hasNoItems = LobbyUnlockServiceExtension::GetUnlockedItemsCount(hub.LobbyUnlockService()) == 0;
    // At level 2 the button is hidden. From level 3 it shows if the next item is affordable or if
    // something has been unlocked before, even when money is short.
    if (!CanShowBuyButton(hub.PlayerDataService().CurrentLevel()) || (hasNoItems && !IsBuyingAvailable(savedMoneyNow)))
        return Owner().SetActive(false);
    Listen(hub.GameEventService().LobbyEvents().ItemUnlockPanelHidden,
           &LobbyNextItemBuyButtonContainer::LobbyEvents_OnItemUnlockPanelHidden);
}

void LobbyNextItemBuyButtonContainer::OnUpdate() {
    if (ServicesHub::Instance().CurrencyService().GetMoney() == savedMoneyNow) return;
    Refresh();
    ResolveBounce();
}

void LobbyNextItemBuyButtonContainer::Refresh() {
    // Saved first, so that the next OnUpdate sees no change and IsBounceAvailable judges by the
    // same amount as this refresh.
    savedMoneyNow = ServicesHub::Instance().CurrencyService().GetMoney();
    const bool isAvailable = IsBuyingAvailable(savedMoneyNow);
    buyingAvailableButton->Owner().SetActive(isAvailable);
    buyingNotAvailableButton->Owner().SetActive(!isAvailable);
    (isAvailable ? buyingAvailableButton : buyingNotAvailableButton)->RefreshPriceLabel();
}

void LobbyNextItemBuyButtonContainer::LobbyEvents_OnItemUnlockPanelHidden(const std::string&) {
    Refresh();
    ResolveBounce();
}

void LobbyNextItemBuyButtonContainer::ResolveBounce() {
    if (buttonBounceResolver) buttonBounceResolver->Invalidate();
}

// A button that isn't visible must not claim the bounce.
bool LobbyNextItemBuyButtonContainer::IsBounceAvailable() { return Owner().IsActiveInHierarchy() && IsBuyingAvailable(savedMoneyNow); }

void LobbyNextItemBuyButtonContainer::SetBounceActive(bool isActive) {
    // The bounce is played on the affordable variant only, the one IsBounceAvailable stands for.
    Data::DataHub::Instance().Gui()->SetButtonBounceActive(*buyingAvailableAnimator, isActive);
}

}  // namespace Mirovane::Gui
