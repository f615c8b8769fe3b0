/*
 * Builds a show as a sequence of camera moves, waits and calls, and plays one at a time. The Show
 * functions call Begin, which opens the park and creates the sequence, then add their steps and
 * finish with Run. The sequence and the park are remembered so that Dispose can abort an
 * unfinished show.
 */
#include "meta/ParkShows.h"

#include "engine/base/Log.h"
#include "meta/ItemGroup.h"
#include "meta/LocationController.h"
#include "meta/ParkController.h"
#include "meta/SequenceSteps.h"

namespace Modules::Meta {

bool ParkShows::TryBegin() {
    // Has to happen before Dispose, which drops the sequence and with it the knowledge that it
    // failed. latestType still names the type that was tried last.
    if (sequence && sequence->HasFailed()) std::erase(types, latestType);
    Dispose();
    for (const TryShow& type : types) {
        bool hasBegun = false;
        latestType = type;
        // If the type throws, hasBegun stays false and the next type gets its turn.
        Guarded("A park's show", this, [&] { hasBegun = type(); });
        if (hasBegun) return true;
    }
    return false;
}

void ParkShows::Dispose() {
    // The member is cleared first, so a nested call of Dispose finds nothing left to do.
    const auto last = std::exchange(sequence, nullptr);
    if (!last) return;
    last->Dispose();
    // A completed show leaves the park as it is; an aborted one may have stopped halfway, so the
    // stored state is shown again.
    if (!last->IsComplete() && currentPark) currentPark->ShowStoredState();
}

void ParkShows::JumpTo(const LocationController& location) {
    events.ImmediateCameraMove(CameraAnchorInfo::CreateWithTransform(*location.CameraAnchor()));
}

bool ParkShows::Begin(ParkController& park, const LocationController& location) {
    currentPark = &park;
    // Must be read before the park is activated, since callers choose their first steps by it.
    const bool wasActive = park.Owner().IsActive();
    park.Owner().SetActive(true);
    if (!wasActive) JumpTo(location);
    sequence = std::make_shared<ShowSequence>();
    return wasActive;
}

void ParkShows::AddMove(const Transform& anchor) { sequence->Add<MoveCameraSequenceStep>(anchor, events); }

void ParkShows::Run() {
    // Waiting and free look are a single step, since after a failure only the last step follows.
    sequence->Add<WaitForTimeSequenceStep>(0.3f, startFreeLook);
    // The copy keeps the sequence alive until Run returns, even if a step leads to Dispose and the
    // member is cleared.
    std::shared_ptr(sequence)->Run();
}

void ParkShows::ShowTrophy(ParkController& park, const std::string& locationId, const Transform& shelfAnchor,
                           std::unique_ptr<SequenceStepBase> placeTrophy, std::unique_ptr<SequenceStepBase> showPanel) {
    const LocationController& location = park.GetLocationController(locationId);
    if (Begin(park, location)) AddMove(*location.CameraAnchor());
    else sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(shelfAnchor);
    sequence->AddStep(std::move(placeTrophy));
    sequence->AddStep(std::move(showPanel));
    AddMove(*location.CameraAnchor());
    Run();
}

void ParkShows::ShowLocation(ParkController& park, const std::string& locationId) {
    LocationController& location = park.GetLocationController(locationId);
    Begin(park, park.FirstLocation());
    // Unlocked before the show plays, so if it is aborted, the restored park already has the
    // location open.
    park.Unlocks().UnlockLocation(locationId);
    sequence->Add<ShowNewLocationSequenceStep>(location, events);
    Run();
}

void ParkShows::ShowItem(ParkController& park, const std::string& itemId) {
    const std::optional<ItemQueryData> item = park.QueryItem(itemId);
    if (!item) throw KeyNotFoundError("The park has no item " + itemId);
    LocationController& location = *item->parentLocationController;
    const bool isOpen = park.IsLocationUnlocked(location.LocationId());
    const bool wasActive = Begin(park, isOpen ? location : park.FirstLocation());
    if (!isOpen) {
        park.Unlocks().UnlockLocation(location.LocationId());
        sequence->Add<ShowNewLocationSequenceStep>(location, events);
    }
    sequence->AddStep({this, [this, itemId] { events.StartItemPreview(itemId); }});
    // In an open park the camera moves to the location. In a park just opened, Begin has already
    // placed it there, so a pause of 0.5 s is enough. A location unlocked just now needs neither,
    // as its own step came first.
    if (isOpen && wasActive) AddMove(*location.CameraAnchor());
    else if (isOpen) sequence->Add<WaitForTimeSequenceStep>(0.5f);
    AddMove(*item->itemGroup->CameraAnchor());
    sequence->AddStep({this, [this, itemId] { events.RequestItemUnlockPanel(itemId); }});
    sequence->Add<WaitForItemUnlockSequenceStep>(events);
    sequence->Add<WaitForTimeSequenceStep>(1.0f);
    AddMove(*location.CameraAnchor());
    Run();
}

}  // namespace Modules::Meta
