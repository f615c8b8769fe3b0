#pragma once
#include "uikit/ScreenSettings.h"
#include "uikit/flow/SequencerTransition.h"

namespace Modules::UiKit::FlowKit {

class ISequencer;

/// Whether a state is really entered. One that is not leads on at once, forward or back.
enum class StateSkipType { None, Exit, Rollback };
REFLECT_ENUM(StateSkipType, None, Exit, Rollback)

/// One step of a flow, and the ways that lead on from it. What happens in it is for derived classes.
class ISequencerState : public Engine::Object {
public:
    ISequencerState();

    Event<> OnEnterEvent, OnExitEvent, OnSuspendEvent, OnUnsuspendEvent;

    std::string PrefabAlias;  // the screen or popup that it shows
    std::string StateAlias;
    bool IsExclusiveUI = true;  // the screen before goes when it is entered
    bool IsSuspended = false;   // entering it takes it up again; set by whoever wants that
    StateSkipType StateSkip = StateSkipType::None;
    StateExitType CurrentExitType = StateExitType::Exit;
    ISequencer* Sequencer = nullptr;
    ScreenSettings Settings;  // for what it shows

    int StateId() const { return stateId; }
    const TransitionList& Transitions() const { return *transitions; }

    // For the sequencer.
    virtual void OnEnter() { OnEnterEvent.Raise(); }
    virtual void OnExit() { OnExitEvent.Raise(); }
    virtual void OnSuspend() { OnSuspendEvent.Raise(); }
    virtual void OnUnsuspend() { OnUnsuspendEvent.Raise(); }

    /// Leaves the sequencer's current state, which is this one as a rule.
    void CloseState();
    /// Takes the place of another state. They share their transitions from then on.
    void Copy(const ISequencerState& state);

    /// A new way on, to be completed by its setters.
    SequencerTransition& MakeTransition(ISequencerState& state);

    // The same in one call. Each gives the state that it is called on, so that calls chain.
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
    int stateId;  // in the order of their making
    std::shared_ptr<TransitionList> transitions = std::make_shared<TransitionList>();
};
using SequencerStatePtr = std::shared_ptr<ISequencerState>;

}  // namespace Modules::UiKit::FlowKit
