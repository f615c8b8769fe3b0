/*
 * Tracks which pieces of a decoration are built and builds them one at a time, in the order in
 * which they are found among the children. The park keeps the record of completed pieces. The
 * status here is a summary of it, set by Initialize and refreshed after each build.
 */
#include "meta/DecorObject.h"

#include <algorithm>

#include "meta/FreeLookTarget.h"

namespace Modules::Meta {

const std::vector<Ref<DecorItem>>& DecorObject::DecorItems() {
    // Once pieces are found the list is final; children added later aren't noticed.
    if (decorItems.empty())
        for (DecorItem* item : GetComponentsInChildren<DecorItem>(true)) decorItems.emplace_back(item);
    return decorItems;
}

int DecorObject::ItemCompletedCount() {
    IPark& park = IPark::Of(*this);
    return static_cast<int>(std::count_if(DecorItems().begin(), DecorItems().end(),
                                          [&](const Ref<DecorItem>& item) { return park.IsDecorItemCompleted(locationId, *item); }));
}

FreeLookTarget* DecorObject::Target() const { return GetComponent<FreeLookTarget>(); }

void DecorObject::Initialize(const std::string& id) {
    // Stored first, as both updates use it to query the park.
    locationId = id;
    UpdateStatus();
    UpdateDecorItems();
}

void DecorObject::UpdateStatus() {
    if (!IPark::Of(*this).IsLocationUnlocked(locationId)) status = DecorObjectStatus::Locked;
    else status = IsObjectCompleted() ? DecorObjectStatus::Complete : DecorObjectStatus::Incomplete;
}

void DecorObject::UpdateDecorItems() {
    for (const Ref<DecorItem>& item : DecorItems()) item->SetActive(IPark::Of(*this).IsDecorItemCompleted(locationId, *item));
}

void DecorObject::OpenItem(const std::string& placement) {
    IPark& park = IPark::Of(*this);
    const auto next = std::find_if(DecorItems().begin(), DecorItems().end(),
                                   [&](const Ref<DecorItem>& item) { return !park.IsDecorItemCompleted(locationId, *item); });
    // Everything is built already, so nothing is recorded and no event is sent.
    if (next == decorItems.end()) return;
    // Recorded before UpdateStatus, or the last piece would leave the status at Incomplete.
    park.CompleteDecorItem(locationId, **next);
    (*next)->Open();
    UpdateStatus();
    park.DecorEvents().OpenItem(this);
    park.DecorEvents().SucceedRewardedVideo({placement, (*next)->GetName()});
}

}  // namespace Modules::Meta
