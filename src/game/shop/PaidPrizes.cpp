/*
 * Keeps a list of pending prizes as one string in the prefs, such as "1_4 0_40". Add and Remove
 * rewrite the whole string for each change. GiveAll goes through the entries, takes each readable
 * one off the list and hands it over. Add and Remove must get the same values, because entries are
 * matched by their text.
 */
#include "game/shop/PaidPrizes.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/shop/InventoryService.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

static constexpr const char* Key = Hc::PrefsKeys::Inventory::PaidPrizes;

/// "1_4" is an item, by the numbers of type and value; "0_40" is 40 tickets.
static std::string ToText(const std::optional<InventoryItem>& item, int tickets) {
    // If there is an item, the tickets are ignored. GiveAll takes the type number 0 as the sign
    // for tickets, so no item may use it.
    return item ? fmt::format("{}_{}", static_cast<int>(item->ItemType()), item->Value()) : fmt::format("0_{}", tickets);
}

static std::vector<std::string> Read() {
    std::vector<std::string> prizes = Split(ServicesHub::Instance().PrefsService().GetString(Key, "").value_or(""), ' ');
    // Empty parts are dropped so that they aren't taken for prizes.
    std::erase(prizes, "");
    return prizes;
}
static void Write(const std::vector<std::string>& prizes) { ServicesHub::Instance().PrefsService().SetString(Key, Join(prizes, " ")); }

void PaidPrizes::Add(const std::optional<InventoryItem>& item, int tickets) {
    std::vector<std::string> prizes = Read();
    prizes.push_back(ToText(item, tickets));
    Write(prizes);
}

static void RemoveOne(const std::string& prize) {
    std::vector<std::string> prizes = Read();
    const auto found = std::find(prizes.begin(), prizes.end(), prize);
    if (found == prizes.end()) return;
    // Only one of several equal entries goes: if "0_40" is pending twice, one stays.
    prizes.erase(found);
    Write(prizes);
}

void PaidPrizes::Remove(const std::optional<InventoryItem>& item, int tickets) { RemoveOne(ToText(item, tickets)); }

void PaidPrizes::GiveAll() {
    IShopService& shop = ServicesHub::Instance().ShopService();
    // Read returns a separate list, so RemoveOne can rewrite the stored one during the loop.
    for (const std::string& prize : Read()) {
        if (prize.starts_with("0_")) {
            // Taken off the list before the payout, so that the same entry can't be paid twice.
            RemoveOne(prize);
            // "0_40" without its first two characters gives 40; a number that can't be parsed
            // counts as 0.
            ServicesHub::Instance().CurrencyService().EarnMoney(ParseInt(prize.substr(2)).value_or(0));
            continue;
        }
        const std::optional<InventoryItem> item = Hc::Services::InventoryService::Parse(prize);
        if (!item) continue;  // unknown to this version; a newer one will give it
        RemoveOne(prize);
        if (!shop.TryUnlockItem(*item, true)) ServicesHub::Instance().InventoryService().TryAddItem(*item, true);  // no longer on offer
    }
}

}  // namespace Mirovane
