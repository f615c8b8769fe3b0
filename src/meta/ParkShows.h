#pragma once
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"

namespace Modules::Meta {

class LocationController;
class ParkController;

/// Plays a park's shows: a location is unlocked, an item built, or a trophy added. The game decides which one is due.
class ParkShows final : public Object {
public:
    /// Starts a type of show if it is due, otherwise returns false.
    using TryShow = Delegate<bool()>;

    /// Each show ends with `startFreeLook`, which lets the player look around and leave.
    ParkShows(ParkEvents& events, Action startFreeLook, std::vector<TryShow> types)
        : events(events), startFreeLook(std::move(startFreeLook)), types(std::move(types)) {}

    /// Starts the first type of show that is due; returns false if none is. If a show fails, its type is skipped
    /// until the game restarts, since it would be due again immediately.
    bool TryBegin();

    /// Shows a new trophy on the shelf in that location. `placeTrophy` puts it there, `showPanel` announces it.
    void ShowTrophy(ParkController& park, const std::string& locationId, const Transform& shelfAnchor,
                    std::unique_ptr<SequenceStepBase> placeTrophy, std::unique_ptr<SequenceStepBase> showPanel);
    void ShowLocation(ParkController& park, const std::string& locationId);
    /// Unlocks the item's location first if necessary.
    void ShowItem(ParkController& park, const std::string& itemId);
    /// Aborts the current show; the park returns to its saved state.
    void Dispose();
    /// Moves the camera there immediately.
    void JumpTo(const LocationController& location);

private:
    /// Prepares a show. Returns false if the park was closed, in which case the camera is placed at the location.
    bool Begin(ParkController& park, const LocationController& location);
    void AddMove(const Transform& anchor);
    /// Adds free look as the last step, and starts the show.
    void Run();

    ParkEvents& events;
    Action startFreeLook;
    std::vector<TryShow> types;
    TryShow latestType;
    std::shared_ptr<ShowSequence> sequence;
    Ref<ParkController> currentPark;
};

}  // namespace Modules::Meta
