#include "game/shop/PaidPrizes.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/shop/ShopService.h"

namespace Mirovane {

static constexpr const char* Key = Hc::PrefsKeys::Inventory::PaidPrizes;

/// "1_4" is an item, by the numbers of type and value; "0_40" is 40 tickets.
static std::string ToText(const std::optional<InventoryItem>& item, int tickets) {
    return item ? fmt::format("{}_{}", static_cast<int>(item->ItemType()), item->Value()) : fmt::format("0_{}", tickets);
}

static std::vector<std::string> Read() {
    std::vector<std::string> prizes = Split(ServicesHub::Instance().PrefsService().GetString(Key, "").value_or(""), ' ');
    std::erase(prizes, "");
    return prizes;
}
static void Write(const std::vector<std::string>& prizes) {
    ServicesHub::Instance().PrefsService().SetString(Key, fmt::format("{}", fmt::join(prizes, " ")));
}

void PaidPrizes::Promise(const std::optional<InventoryItem>& item, int tickets) {
    std::vector<std::string> prizes = Read();
    prizes.push_back(ToText(item, tickets));
    Write(prizes);
}

static void Forget(const std::string& prize) {
    std::vector<std::string> prizes = Read();
    const auto promise = std::find(prizes.begin(), prizes.end(), prize);
    if (promise == prizes.end()) return;
    prizes.erase(promise);
    Write(prizes);
}

void PaidPrizes::Keep(const std::optional<InventoryItem>& item, int tickets) { Forget(ToText(item, tickets)); }

void PaidPrizes::GiveAll() {
    for (const std::string& prize : Read()) {
        const std::vector<std::string> parts = Split(prize, '_');
        const auto type = ParseEnum<InventoryItemType>(parts.front());
        if (!type || !EnumInfoOf<InventoryItemType>().Contains(static_cast<int64_t>(*type))) continue;  // a newer version will give it
        Forget(prize);
        const int value = parts.size() > 1 ? ParseInt(parts[1]).value_or(0) : 0;
        if (type == InventoryItemType::None) ServicesHub::Instance().CurrencyService().EarnMoney(value);
        else ServicesHub::Instance().ShopService().TryUnlockItem(InventoryItem::AsEnum(*type, value), true);
    }
}

}  // namespace Mirovane
