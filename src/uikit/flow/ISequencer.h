#pragma once
#include "uikit/flow/ISequencerState.h"

namespace Modules::UiKit::FlowKit {

class SequencerState;

/// Controls the states of a flow.
class ISequencer {
public:
    virtual ~ISequencer() = default;
    virtual Event<ISequencerState&>& OnEnterState() = 0;
    virtual Event<ISequencerState&>& OnExitState() = 0;

    /// Throws an argument error if there is no state with that name.
    virtual void SetState(const std::string& stateAlias, bool suspendCurrent = false, StateExitType exitType = StateExitType::Exit) = 0;
    virtual void SetState(ISequencerState& state, bool suspendCurrent = false, StateExitType exitType = StateExitType::Exit) = 0;
    /// Transitions to it remain.
    virtual void RemoveState(ISequencerState& state) = 0;
    /// The new state takes over all transitions to and from the old one, except those from any state. It doesn't take over
    /// settings and event handlers.
    virtual void ReplaceState(ISequencerState& oldState, const SequencerStatePtr& newState) = 0;
    /// Null if there is no such state.
    virtual ISequencerState* GetState(const std::string& stateAlias) const = 0;

    /// Leaves the current state, forwards or backwards, depending on how it was entered.
    virtual void CloseCurrentState() = 0;
    /// Follows the transition with that name, ignoring its conditions: one from the current state, or else one from
    /// any state. No-op if there is none.
    virtual void ExecuteTransition(const std::string& transitionAlias) = 0;

    virtual void MakeAnyStateTransition(ISequencerState& state, const std::string& transitionAlias, StateExitType exitType,
                                        PredicateList predicates = {}) = 0;
    void MakeAnyStateTransition(ISequencerState& state, const std::string& transitionAlias, PredicateList predicates = {}) {
        MakeAnyStateTransition(state, transitionAlias, StateExitType::Exit, std::move(predicates));
    }
    /// Registers a state and keeps it alive.
    virtual void AddState(const SequencerStatePtr& state) = 0;
    virtual TransitionList GetTransitionsToState(const ISequencerState& state) const = 0;
    virtual TransitionList GetTransitionsWithAlias(const std::string& transitionAlias) const = 0;

    template <class T = SequencerState>
    T& CreateState(const std::string& stateAlias = {}, const std::string& prefabAlias = {}, ScreenSettings settings = {}) {
        const auto state = std::make_shared<T>();
        if (!prefabAlias.empty()) state->PrefabAlias = prefabAlias;
        if (!stateAlias.empty()) state->StateAlias = stateAlias;
        state->Sequencer = this;
        state->Settings = std::move(settings);
        AddState(state);
        return *state;
    }
};

}  // namespace Modules::UiKit::FlowKit
