/*
 * Gives states their ids, their transition lists and the calls that build a flow. GoesTo adds a
 * transition to this state's own list, while GoesAfterAnyState hands it to the sequencer, which
 * must be set by then; CloseState needs it too.
 */
#include "uikit/flow/ISequencerState.h"

#include "engine/base/Statics.h"
#include "uikit/flow/ISequencer.h"

namespace Modules::UiKit::FlowKit {

static int nextStateId = 0;
static const Engine::Statics::Reset reset{[] { nextStateId = 0; }};

ISequencerState::ISequencerState() : stateId(nextStateId++) {}

void ISequencerState::CloseState() {
    // A suspended state isn't the current one, so closing it must not end the state that is.
    // Clearing the flag is enough.
    if (!std::exchange(IsSuspended, false)) Sequencer->CloseCurrentState();
}

void ISequencerState::Copy(const ISequencerState& state) {
    stateId = state.stateId;
    Sequencer = state.Sequencer;
    StateAlias = state.StateAlias;
    // The pointer is copied, not the list, so a transition added to either state later belongs to
    // both.
    transitions = state.transitions;
    PrefabAlias = state.PrefabAlias;
    StateSkip = state.StateSkip;
}

ISequencerTransition& ISequencerState::MakeTransition(ISequencerState& state) {
    transitions->push_back(std::make_shared<SequencerTransition>());
    return transitions->back()->SetTargetState(state);
}

ISequencerState& ISequencerState::GoesTo(ISequencerState& state, const char* transitionAlias, StateExitType exitType,
                                         PredicateList predicates) {
    MakeTransition(state).SetAlias(transitionAlias).SetExitType(exitType).SetPredicates(std::move(predicates));
    return *this;
}

ISequencerState& ISequencerState::GoesTo(ISequencerState& state, int priority, StateExitType exitType, PredicateList predicates) {
    MakeTransition(state).SetPriority(priority).SetExitType(exitType).SetPredicates(std::move(predicates));
    return *this;
}

ISequencerState& ISequencerState::GoesAfterAnyState(const std::string& transitionAlias, StateExitType exitType, PredicateList predicates) {
    Sequencer->MakeAnyStateTransition(*this, transitionAlias, exitType, std::move(predicates));
    return *this;
}

}  // namespace Modules::UiKit::FlowKit
