#pragma once
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"

namespace Modules::Meta {

class LocationController;
class ParkController;

/// Plays a park's shows (unlocking a location, building an item, a new trophy). The game decides when one is due and what follows.
class ParkShows final : public Object {
public:
    /// Starts a show of this kind if one is due, otherwise returns false.
    using Kind = Delegate<bool()>;

    /// Each show ends with `lookAround`, which lets the player look around and leave when ready.
    ParkShows(ParkEvents& events, Action lookAround, std::vector<Kind> kinds)
        : events(events), lookAround(std::move(lookAround)), kinds(std::move(kinds)) {}

    /// Starts the first show that is due, in the order of the kinds. If one fails, its kind is skipped until
    /// the game restarts, since it would be due again immediately.
    bool TryBegin();

    /// Shows a new trophy on the shelf in that location.
    void ShowTrophy(ParkController& park, const std::string& locationId, const Transform& shelfAnchor,
                    std::unique_ptr<SequenceStepBase> place, std::unique_ptr<SequenceStepBase> panel);
    void ShowLocation(ParkController& park, const std::string& locationId);
    /// Unlocks the item's location first if necessary.
    void ShowItem(ParkController& park, const std::string& itemId);
    /// Aborts the current show; the park returns to its saved state.
    void Dispose();
    void JumpTo(const LocationController& location);

private:
    /// Prepares a show. Returns false if the park was closed, in which case the camera is placed at the location.
    bool Begin(ParkController& park, const LocationController& location);
    void AddMove(const Transform& anchor);
    void RunToTheEnd();

    ParkEvents& events;
    Action lookAround;
    std::vector<Kind> kinds;
    Kind latestKind;
    std::shared_ptr<ShowSequence> sequence;
    Ref<ParkController> stage;  // the park in which the current show plays
};

}  // namespace Modules::Meta
