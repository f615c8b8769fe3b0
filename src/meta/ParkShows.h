#pragma once
#include "meta/ParkEvents.h"
#include "meta/ShowSequence.h"

namespace Modules::Meta {

class LocationController;
class ParkController;

/// Composes the shows of a park. When one is due, and what comes after it, is up to the program.
class ParkShows final : public Object {
public:
    /// Begins the show of one kind that is due; false when there is none.
    using Kind = Delegate<bool()>;

    /// Each show ends with `lookAround`: one may look around, and goes on when one likes.
    ParkShows(ParkEvents& events, Action lookAround, std::vector<Kind> kinds)
        : events(events), lookAround(std::move(lookAround)), kinds(std::move(kinds)) {}

    /// Begins the first show that is due, in the order of the kinds. After one that has failed none of its kind comes
    /// before the next start: it would be due again at once.
    bool TryBegin();

    /// At the shelf, which stands in that location.
    void ShowTrophy(ParkController& park, const std::string& locationId, const Transform& shelfAnchor,
                    std::unique_ptr<SequenceStepBase> place, std::unique_ptr<SequenceStepBase> panel);
    void ShowLocation(ParkController& park, const std::string& locationId);
    /// Opens its location first, if need be.
    void ShowItem(ParkController& park, const std::string& itemId);
    /// Gives up whatever runs; the park looks as it is stored.
    void Dispose();
    void JumpTo(const LocationController& location);

private:
    /// An empty show in an open park; false when the park was closed: then the camera stands at the location.
    bool Begin(ParkController& park, const LocationController& location);
    void AddMove(const Transform& anchor);
    void RunToTheEnd();

    ParkEvents& events;
    Action lookAround;
    std::vector<Kind> kinds;
    Kind latestKind;
    std::shared_ptr<ShowSequence> sequence;
    Ref<ParkController> stage;  // the park where it plays
};

}  // namespace Modules::Meta
