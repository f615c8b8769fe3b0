/*
 * Builds pools from lists of ids and makes them the current ones.
 */
#include "uikit/templates/PrizePoolManager.h"

namespace Modules::UiKit {

void PrizePoolManager::SetPoolFromAbTest(const AbData& abData) {
    Pools pools;
    // A list without ids still gets its own, empty pool.
    for (const auto& [list, ids] : abData)
        for (std::vector<SimplePrizeInfo>& pool = pools[list]; const std::string& id : ids) pool.emplace_back(id);
    SetPrizePools(std::move(pools));
}

}  // namespace Modules::UiKit
