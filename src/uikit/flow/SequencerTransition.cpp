/*
 * Decides whether a transition is possible, and keeps exit type and suspension consistent by
 * letting the later setter win: SetShouldSuspendState(true) followed by SetExitType(Exit) ends up
 * not suspending.
 */
#include "uikit/flow/SequencerTransition.h"

#include <algorithm>

#include "uikit/flow/ISequencerState.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit::FlowKit {

ISequencerTransition& ISequencerTransition::SetExitType(StateExitType value) {
    ExitType = value;
    if (value != StateExitType::Rollback) ShouldSuspendState = false;
    return *this;
}

ISequencerTransition& ISequencerTransition::SetShouldSuspendState(bool value) {
    ShouldSuspendState = value;
    if (value) ExitType = StateExitType::Rollback;
    return *this;
}

static bool HasNothingToOffer(const ISequencerState& state) {
    const auto* settings = dynamic_cast<const IAdvertisedScreenSettings*>(state.Settings.get());
    return settings &&
           RewardedVideoPlacements::SettingsOf(settings->Placement()).showAdsState == General::RewardedVideoShowingAdsState::None;
}

// The target must be set by now. Without predicates all_of is true, so only the placement check
// counts, and settings that are null or not of the advertised kind pass it.
bool SequencerTransition::CheckPredicates() const {
    return !HasNothingToOffer(*To) && std::all_of(Predicates.begin(), Predicates.end(), [](const Predicate& each) { return each(); });
}

}  // namespace Modules::UiKit::FlowKit
