/*
 * Stores each reservation twice, from prize to caller and from caller to prize, so it can be
 * looked up from either side. The methods here write or remove both entries together.
 */
#include "uikit/templates/PrizePool.h"

#include "framework/Services.h"

namespace Modules::UiKit {

FlowKit::IDataStateService& PrizePoolState::DataStateService() {
    if (!dataStateService) dataStateService = General::Services::GetRequiredService<FlowKit::IDataStateService>();
    return *dataStateService;
}

void PrizePoolState::Reserve(const std::string& meta, const std::string& id) {
    DataStateService().Set(GetReservedLeaf(id), meta);
    DataStateService().Set(GetMetaLeaf(meta), id);
}

void PrizePoolState::Unreserve(const std::string& id) {
    // The caller's name must be read before the prize's own entry goes, as it is the key to the
    // other one.
    if (const std::string meta = Reserver(id); !meta.empty()) DataStateService().Remove(GetMetaLeaf(meta));
    DataStateService().Remove(GetReservedLeaf(id));
}

void PrizePoolState::DropReservation(const std::string& meta, const std::string& id) {
    DataStateService().Remove(GetMetaLeaf(meta));
    DataStateService().Remove(GetReservedLeaf(id));
}

}  // namespace Modules::UiKit
