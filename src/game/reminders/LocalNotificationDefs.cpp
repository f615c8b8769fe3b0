/*
 * Puts together the pool of daily texts, with one that depends on the player's keys.
 */
#include "game/reminders/LocalNotificationDefs.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/base/CurrencyService.h"

namespace Hc::Services {

std::vector<LocalNotificationDef> LocalNotificationDefs::GenerateDaily(ICurrencyService& currencyService) {
    std::vector<LocalNotificationDef> defs{RareLog, UniqueCannon, Lootbox, Fair, ThrowTheLog, FreeMinute, SomeFun, Bored};
    // With 1 key the text asks for 2. A negative count is taken as 0 and asks for 3, and from 3
    // keys on no text is added.
    if (const int missing = 3 - std::max(currencyService.GetKeys(), 0); missing > 0)
        defs.push_back({fmt::format("Collect {0} keys!", missing), "😎 Come On! Win a best prize!"});
    return defs;
}

}  // namespace Hc::Services
