#pragma once
#include "framework/startup/IRegisterable.h"
#include "uikit/flow/ISequencer.h"
#include "uikit/flow/StackWithCapacity.h"

namespace Modules::UiKit::FlowKit {

/// A state machine for a program's screen flow. It remembers the last states, so that the player can go back. A
/// state may already request the next one while it is being entered; that one follows as soon as it has been.
class FlowSequencer final : public Engine::Object, public ISequencer {
public:
    static constexpr size_t StackDepth = 50;

    /// The program's default instance; created on demand.
    static FlowSequencer& Instance();

    Event<ISequencerState&>& OnEnterState() override { return onEnterState; }
    Event<ISequencerState&>& OnExitState() override { return onExitState; }
    void SetState(const std::string& stateAlias, bool suspendCurrent = false, StateExitType exitType = StateExitType::Exit) override;
    void SetState(ISequencerState& state, bool suspendCurrent = false, StateExitType exitType = StateExitType::Exit) override;
    void RemoveState(ISequencerState& state) override;
    void ReplaceState(ISequencerState& oldState, const SequencerStatePtr& newState) override;
    ISequencerState* GetState(const std::string& stateAlias) const override;
    void CloseCurrentState() override;
    void ExecuteTransition(const std::string& transitionAlias) override;
    void MakeAnyStateTransition(ISequencerState& state, const std::string& transitionAlias, StateExitType exitType,
                                PredicateList predicates = {}) override;
    using ISequencer::MakeAnyStateTransition;
    void AddState(const SequencerStatePtr& state) override;
    TransitionList GetTransitionsToState(const ISequencerState& state) const override;
    TransitionList GetTransitionsWithAlias(const std::string& transitionAlias) const override;

    void AddStates(const std::vector<SequencerStatePtr>& newStates) {
        for (const SequencerStatePtr& state : newStates) AddState(state);
    }
    /// In the order they were added.
    const std::vector<ISequencerState*>& States() const { return states; }
    const TransitionList& AnyStateTransitions() const { return anyStateTransitions; }
    ISequencerState* CurrentState() const { return currentState; }
    /// Moves forward along the first available transition. `exitFromState` is only named in the log.
    void ExitState(const ISequencerState& exitFromState);
    void ExitState() {
        if (currentState) ExitState(*currentState);
    }
    /// Returns to the previous state; no-op if there is none.
    void RollbackState();
    void Register(General::IServiceContainer& container, const Action& onComplete = {});

private:
    void Enter(ISequencerState& state);
    void Take(const ISequencerTransition& transition);
    template <class F>
    TransitionList Select(F&& fits) const;

    Event<ISequencerState&> onEnterState, onExitState;
    ISequencerState* currentState = nullptr;
    bool isEntering = false;
    std::function<void()> next;  // requested while entering the current state
    StackWithCapacity<ISequencerState*> stateStack{StackDepth};
    std::vector<ISequencerState*> states;
    TransitionList anyStateTransitions;
    std::vector<SequencerStatePtr> owned;  // including removed ones, which transitions may still refer to
};

}  // namespace Modules::UiKit::FlowKit
