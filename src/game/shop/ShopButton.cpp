/*
 * Requests the shop state on a click and shows a dot while the service lists at least one item
 * type that money can unlock; the dot is worked out on waking and again at each MoneyChanged
 * event.
 */
#include "game/shop/ShopButton.h"

#include "game/GameManager.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

void ShopButton::OnWake() {
    shopService = &ServicesHub::Instance().ShopService();
    UpdateNotification();
}

void ShopButton::OnEnable() {
    Listen(button->Click, &ShopButton::Button_OnClick);
    Listen(ServicesHub::Instance().GameEventService().CurrencyEvents().MoneyChanged, this, [this](int, int) { UpdateNotification(); });
}

void ShopButton::UpdateNotification() { notificationIcon->Owner().SetActive(!shopService->GetItemTypesUnlockWithMoneyAvailable().empty()); }

void ShopButton::Button_OnClick() { GameManager::Instance()->RequestGameState(GameStateType::Shop); }

}  // namespace Mirovane
