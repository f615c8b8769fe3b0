/*
 * Remembers the fair's decorations, stores which are completed, and keeps a flag for new ones. The
 * flag compares the number of incomplete objects now with the number stored at the last scroll
 * request. After a location unlock the statuses are updated before counting, as the count relies
 * on them. A scroll request stores the current count first, so the comparison that follows clears
 * the flag.
 */
#include "game/fair/FunFairDecorService.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "game/base/FunFairEvents.h"

namespace Hc::Services {

// Location "Pier" and item "Lamp" give "pier_lamp". Names that differ only in case share a key,
// and another format would lose sight of completions already stored.
static std::string Key(const std::string& locationId, const DecorItem& decorItem) {
    return ToLower(locationId) + "_" + ToLower(decorItem.GetName());
}

void FunFairDecorServiceImpl::StartListeningSubscriptionRequests() {
    auto& fair = gameEventService->FunFairEvents();
    fair.LocationVisualUnlockFinished.Add(this, &FunFairDecorServiceImpl::FunFairEvents_OnLocationVisualUnlockFinished);
    fair.FunFairShowed.Add(this, &FunFairDecorServiceImpl::SetIsNewObjects);
    gameEventService->FunFairDecorEvents().DecorScrollRequest.Add(this, &FunFairDecorServiceImpl::FunFairDecorEvents_OnDecorScrollRequest);
}

std::vector<Ref<DecorObject>> FunFairDecorServiceImpl::DecorObjects() {
    std::erase(decorObjects, nullptr);  // of a park that has gone
    return decorObjects;
}

void FunFairDecorServiceImpl::SetObjects(const std::vector<DecorObject*>& objects) {
    // Objects already known are skipped, so setting them again adds no duplicates. Listeners get
    // the whole list, not only the additions.
    for (DecorObject* object : objects)
        if (std::find(decorObjects.begin(), decorObjects.end(), object) == decorObjects.end()) decorObjects.emplace_back(object);
    gameEventService->FunFairDecorEvents().UpdateDecorObjects(DecorObjects());
}

bool FunFairDecorServiceImpl::IsItemCompleted(const std::string& locationId, const DecorItem& decorItem) {
    return prefsService->GetBool(Key(locationId, decorItem), false);
}

void FunFairDecorServiceImpl::UnlockItem(const std::string& locationId, const DecorItem& decorItem) {
    prefsService->SetBool(Key(locationId, decorItem), true);
}

bool FunFairDecorServiceImpl::IsNewObjects() { return prefsService->GetBool(PrefsKeys::Decor::IsNewObjects, false); }

int FunFairDecorServiceImpl::CountIncompleteObjects() const {
    // References to objects that are gone can still be in the list, since only DecorObjects()
    // removes them.
    return static_cast<int>(std::count_if(decorObjects.begin(), decorObjects.end(), [](const Ref<DecorObject>& object) {
        return object && object->Status() == Modules::Meta::DecorObjectStatus::Incomplete;
    }));
}

void FunFairDecorServiceImpl::SetIsNewObjects() {
    // With 2 stored and 3 incomplete the flag becomes true; with 2 stored and 2 or fewer
    // incomplete it becomes false.
    prefsService->SetBool(PrefsKeys::Decor::IsNewObjects,
                          prefsService->GetInt(PrefsKeys::Decor::QuantityUnlocked, 0) < CountIncompleteObjects());
}

void FunFairDecorServiceImpl::FunFairEvents_OnLocationVisualUnlockFinished(const std::string&) {
    for (const Ref<DecorObject>& object : decorObjects)
        if (object) object->UpdateStatus();
    SetIsNewObjects();
}

void FunFairDecorServiceImpl::FunFairDecorEvents_OnDecorScrollRequest() {
    prefsService->SetInt(PrefsKeys::Decor::QuantityUnlocked, CountIncompleteObjects());
    SetIsNewObjects();
}

}  // namespace Hc::Services
