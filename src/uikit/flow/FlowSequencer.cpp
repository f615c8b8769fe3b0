/*
 * Drives a flow from state to state. Each change goes through SetState, which puts the target on
 * the stack, exits or suspends the old state, and then enters, resumes or skips the new one.
 * Closing a state leads either forwards along a transition or back by popping the stack, and both
 * call SetState again. A request made while a state is being entered waits until the entry is
 * over.
 */
#include "uikit/flow/FlowSequencer.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "framework/Services.h"

namespace Modules::UiKit::FlowKit {

using namespace Engine;

static std::unique_ptr<FlowSequencer>& Shared() {
    // The pointer's holder is never deleted, so the instance isn't destroyed with the other
    // statics at program exit. After the reset below, the next Instance call makes a new one.
    static auto* instance = new std::unique_ptr<FlowSequencer>();
    return *instance;
}
static const Statics::Reset reset{[] { Shared() = nullptr; }};

FlowSequencer& FlowSequencer::Instance() {
    if (!Shared()) Shared() = std::make_unique<FlowSequencer>();
    return *Shared();
}

void FlowSequencer::Register(General::IServiceContainer& container, const Action& onComplete) {
    General::CreateService<FlowSequencer>(container).SetImplementationInstance(this).BindTo<ISequencer>().AsSingleton();
    onComplete.Call();
}

void FlowSequencer::SetState(const std::string& stateAlias, bool suspendCurrent, StateExitType exitType) {
    ISequencerState* state = GetState(stateAlias);
    if (!state) throw ArgumentError("No state for alias " + stateAlias + " found");
    SetState(*state, suspendCurrent, exitType);
}

void FlowSequencer::SetState(ISequencerState& state, bool suspendCurrent, StateExitType exitType) {
    // Only the last request survives: if OnEnter asks for A and then for B, B follows. The state
    // is captured by reference, so it must live until then.
    if (isEntering) {
        next = [=, this, &state] { SetState(state, suspendCurrent, exitType); };
        return;
    }
    stateStack.Push(&state);
    if (&state == currentState) return;
    ISequencerState* const previous = currentState;
    // A skipped state passes without OnEnter, so it gets no OnExit or OnSuspend either.
    if (previous && previous->StateSkip == StateSkipType::None) {
        if (suspendCurrent) {
            previous->OnSuspend();
        } else {
            onExitState.Raise(*previous);
            previous->OnExit();
        }
    }
    Log::Info("State: set from {} ({}) to {} ('{}')", previous ? std::to_string(previous->StateId()) : "",
              previous ? previous->StateAlias : "", state.StateId(), state.StateAlias);

    // Must come before the skips, because ExitState reads the transitions of currentState and
    // RollbackState avoids returning to it.
    currentState = &state;
    state.CurrentExitType = exitType;
    if (state.StateSkip == StateSkipType::Exit) return ExitState();
    if (state.StateSkip == StateSkipType::Rollback) return RollbackState();
    if (state.IsSuspended) return state.OnUnsuspend();
    Enter(state);
    // The request is taken out before it runs, because the nested SetState may store another one.
    if (const auto change = std::exchange(next, {})) change();
}

void FlowSequencer::Enter(ISequencerState& state) {
    isEntering = true;
    try {
        onEnterState.Raise(state);
        state.OnEnter();
    } catch (...) {
        // If the flag stayed set after a failed entry, later requests would only be stored and
        // never run.
        isEntering = false;
        next = {};
        throw;
    }
    isEntering = false;
}

void FlowSequencer::CloseCurrentState() {
    if (!currentState) return;
    switch (currentState->CurrentExitType) {
        case StateExitType::Exit:
            return ExitState();
        case StateExitType::Rollback:
            return RollbackState();
    }
    throw Error(fmt::format("Invalid Exit Type at state {} - ({})", currentState->StateId(), currentState->StateAlias));
}

void FlowSequencer::Take(const ISequencerTransition& transition) {
    transition.To->IsSuspended = false;  // only going back resumes a state
    SetState(*transition.To, transition.ShouldSuspendState, transition.ExitType);
}

// Lower priorities go first, and the stable sort keeps the list order among equals: 1, 0, 1 are
// tried as second, first, third. If none is possible, the first default transition is taken
// without checking its conditions. The copied lists keep the transitions alive while Take runs.
void FlowSequencer::ExitState(const ISequencerState& exitFromState) {
    if (!currentState) return;
    const TransitionList unsorted = currentState->Transitions();
    TransitionList transitions = unsorted;
    std::stable_sort(transitions.begin(), transitions.end(), [](const auto& a, const auto& b) { return a->Priority < b->Priority; });
    for (const auto& each : transitions)
        if (each->CheckPredicates()) return Take(*each);
    for (const auto& each : unsorted) {
        if (!each->IsDefault) continue;
        Log::Error("Performing default transition");
        return Take(*each);
    }
    Log::Error("No suitable state found while exiting from {}", exitFromState.StateId());
}

// With the stack A, B, B and B current, the search stops at A and the loop pops all three.
// SetState then pushes A again, so the stack ends up with just A. If only B were there, nothing
// would be popped.
void FlowSequencer::RollbackState() {
    // The state may be on the stack several times, if it was requested while it was current. Skipped ones would lead back to it.
    const auto canReturnTo = [this](const ISequencerState* state) {
        return state != currentState && state->StateSkip == StateSkipType::None;
    };
    size_t count = stateStack.Count();
    while (count > 0 && !canReturnTo(stateStack[count - 1])) --count;
    if (count == 0) return;
    ISequencerState* previous = nullptr;
    while (stateStack.Count() >= count) previous = stateStack.Pop();
    SetState(*previous, false, previous->CurrentExitType);
}

void FlowSequencer::ExecuteTransition(const std::string& transitionAlias) {
    // The current state's own transitions win over those from any state with the same name. An
    // empty name matches the first transition without one.
    for (const TransitionList& list : {currentState ? currentState->Transitions() : TransitionList(), anyStateTransitions})
        for (const auto& each : list)
            if (each->Alias == transitionAlias) return Take(*each);
}

void FlowSequencer::MakeAnyStateTransition(ISequencerState& state, const std::string& transitionAlias, StateExitType exitType,
                                           PredicateList predicates) {
    anyStateTransitions.push_back(std::make_shared<SequencerTransition>());
    anyStateTransitions.back()->SetTargetState(state).SetAlias(transitionAlias).SetExitType(exitType).SetPredicates(std::move(predicates));
}

void FlowSequencer::AddState(const SequencerStatePtr& state) {
    // Ids decide, not names, so two states can share a name; GetState then finds the one added
    // first.
    const bool isKnown = std::any_of(states.begin(), states.end(), [&](const auto* each) { return each->StateId() == state->StateId(); });
    if (isKnown) return;
    state->Sequencer = this;
    owned.push_back(state);
    states.push_back(state.get());
}

void FlowSequencer::RemoveState(ISequencerState& state) { std::erase(states, &state); }

void FlowSequencer::ReplaceState(ISequencerState& oldState, const SequencerStatePtr& newState) {
    // Taken before the removal, so that the old state's transitions are walked too. The new state
    // shares them after Copy, so one that led from the old state to itself now leads to the new
    // one.
    const std::vector<ISequencerState*> before = states;
    RemoveState(oldState);
    newState->Copy(oldState);
    owned.push_back(newState);
    states.push_back(newState.get());
    for (const ISequencerState* state : before)
        for (const auto& each : state->Transitions())
            if (each->To == &oldState) each->To = newState.get();
}

ISequencerState* FlowSequencer::GetState(const std::string& stateAlias) const {
    const auto found = std::find_if(states.begin(), states.end(), [&](const auto* each) { return each->StateAlias == stateAlias; });
    // Unnamed states can't be found, although several may be registered.
    return !stateAlias.empty() && found != states.end() ? *found : nullptr;
}

template <class F>
TransitionList FlowSequencer::Select(F&& fits) const {
    TransitionList found;
    const auto select = [&](const TransitionList& list) { std::copy_if(list.begin(), list.end(), std::back_inserter(found), fits); };
    for (const ISequencerState* state : states) select(state->Transitions());
    select(anyStateTransitions);
    return found;
}

TransitionList FlowSequencer::GetTransitionsToState(const ISequencerState& state) const {
    return Select([&](const auto& each) { return each->To == &state; });
}
TransitionList FlowSequencer::GetTransitionsWithAlias(const std::string& transitionAlias) const {
    return Select([&](const auto& each) { return each->Alias == transitionAlias; });
}

}  // namespace Modules::UiKit::FlowKit
