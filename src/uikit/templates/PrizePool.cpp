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

}  // namespace Modules::UiKit
