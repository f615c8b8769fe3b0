#pragma once
#include "uikit/ScreenSettings.h"
#include "uikit/flow/SequencerTransition.h"

namespace Modules::UiKit::FlowKit {

class ISequencer;

/// Whether a state is skipped when entered, and in which direction.
enum class StateSkipType { None, Exit, Rollback };
REFLECT_ENUM(StateSkipType, None, Exit, Rollback)

/// A step of a flow, with its transitions. Derived classes define what happens in it.
class ISequencerState : public Engine::Object {
public:
    ISequencerState();

    Event<> OnEnterEvent, OnExitEvent, OnSuspendEvent, OnUnsuspendEvent;

    std::string PrefabAlias;  // the screen or popup to show
    std::string StateAlias;
    bool IsExclusiveUI = true;  // hides the previous screen on entry
    bool IsSuspended = false;   // going back resumes it; false again if its screen has been replaced meanwhile
    StateSkipType StateSkip = StateSkipType::None;
    StateExitType CurrentExitType = StateExitType::Exit;
    ISequencer* Sequencer = nullptr;
    ScreenSettings Settings;  // passed to the screen or popup

    int StateId() const { return stateId; }
    void SetStateId(int value) { stateId = value; }
    const TransitionList& Transitions() const { return *transitions; }
    void SetTransitions(TransitionList value) { transitions = std::make_shared<TransitionList>(std::move(value)); }

    // Called by the sequencer.
    virtual void OnEnter() { OnEnterEvent.Raise(); }
    virtual void OnExit() { OnExitEvent.Raise(); }
    virtual void OnSuspend() { IsSuspended = true, OnSuspendEvent.Raise(); }
    virtual void OnUnsuspend() { IsSuspended = false, OnUnsuspendEvent.Raise(); }

    /// Leaves the sequencer's current state, which is normally this one. If this one is suspended, going back will start
    /// it again instead of resuming it.
    void CloseState();
    /// Replaces another state; both share their transitions from then on.
    void Copy(const ISequencerState& state);

    /// Creates a transition, to be configured with its setters.
    ISequencerTransition& MakeTransition(ISequencerState& state);

    // Creates a transition in one call. Returns this state for chaining.
    ISequencerState& GoesTo(ISequencerState& state, PredicateList predicates = {}) { return GoesTo(state, "", std::move(predicates)); }
    ISequencerState& GoesTo(ISequencerState& state, const char* transitionAlias, PredicateList predicates = {}) {
        return GoesTo(state, transitionAlias, StateExitType::Exit, std::move(predicates));
    }
    ISequencerState& GoesTo(ISequencerState& state, StateExitType exitType, PredicateList predicates = {}) {
        return GoesTo(state, "", exitType, std::move(predicates));
    }
    ISequencerState& GoesTo(ISequencerState& state, const char* transitionAlias, StateExitType exitType, PredicateList predicates = {});
    ISequencerState& GoesTo(ISequencerState& state, int priority, PredicateList predicates = {}) {
        return GoesTo(state, priority, StateExitType::Exit, std::move(predicates));
    }
    ISequencerState& GoesTo(ISequencerState& state, int priority, StateExitType exitType, PredicateList predicates = {});
    ISequencerState& GoesAfter(ISequencerState& state, PredicateList predicates = {}) {
        return state.GoesTo(*this, std::move(predicates)), *this;
    }
    ISequencerState& GoesAfter(ISequencerState& state, StateExitType exitType, PredicateList predicates = {}) {
        return state.GoesTo(*this, exitType, std::move(predicates)), *this;
    }
    ISequencerState& GoesAfterAnyState(const std::string& transitionAlias, PredicateList predicates = {}) {
        return GoesAfterAnyState(transitionAlias, StateExitType::Exit, std::move(predicates));
    }
    ISequencerState& GoesAfterAnyState(const std::string& transitionAlias, StateExitType exitType, PredicateList predicates = {});

private:
    int stateId;  // in order of creation
    std::shared_ptr<TransitionList> transitions = std::make_shared<TransitionList>();
};
using SequencerStatePtr = std::shared_ptr<ISequencerState>;

}  // namespace Modules::UiKit::FlowKit
