/*
 * Pays a ticket reward straight into the currency service; unlike a skin, it can be given
 * repeatedly, and TryGive always reports success.
 */
#include "game/shop/TicketsRewardItem.h"

#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/Paths.h"

namespace Mirovane::Data {

Sprite* TicketsRewardItem::GetIcon() const { return Resources::Load<Sprite>(Paths::Common::TextureTickets); }
bool TicketsRewardItem::TryGive() {
    ServicesHub::Instance().CurrencyService().EarnMoney(rewardAmount);
    return true;
}

}  // namespace Mirovane::Data
