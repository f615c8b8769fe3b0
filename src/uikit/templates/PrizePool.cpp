#include "uikit/templates/PrizePool.h"

#include "framework/Services.h"

namespace Modules::UiKit {

FlowKit::IDataStateService& PrizePoolState::Data() {
    if (!dataStateService) dataStateService = General::Services::GetRequiredService<FlowKit::IDataStateService>();
    return *dataStateService;
}

void PrizePoolState::Reserve(const std::string& meta, const std::string& id) {
    Data().Set(GetReservedLeaf(id), meta);
    Data().Set(GetMetaLeaf(meta), id);
}

void PrizePoolState::Unreserve(const std::string& id) {
    if (const std::string meta = Reserver(id); !meta.empty()) Data().Remove(GetMetaLeaf(meta));
    Data().Remove(GetReservedLeaf(id));
}

void PrizePoolState::DropReservation(const std::string& meta, const std::string& id) {
    Data().Remove(GetMetaLeaf(meta));
    Data().Remove(GetReservedLeaf(id));
}

void PrizePoolManager::SetPoolFromAbTest(const AbData& abData) {
    Pools pools;
    for (const auto& [list, ids] : abData)
        for (std::vector<SimplePrizeInfo>& pool = pools[list]; const std::string& id : ids) pool.emplace_back(id);
    SetPrizePools(std::move(pools));
}

}  // namespace Modules::UiKit
