#pragma once
#include "framework/startup/IRegisterable.h"
#include "uikit/flow/ISequencer.h"
#include "uikit/flow/StackWithCapacity.h"

namespace Modules::UiKit::FlowKit {

/// The screen flow of a program as a state machine. It remembers the last fifty states, so that one can lead back to where
/// the player came from. States may lead on while they are being entered.
class FlowSequencer final : public Engine::Object, public ISequencer {
public:
    static constexpr size_t StackDepth = 50;

    /// The one that all share who have none of their own.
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
    void AddState(const SequencerStatePtr& state) override;
    TransitionList GetTransitionsToState(const ISequencerState& state) const override;
    TransitionList GetTransitionsWithAlias(const std::string& transitionAlias) const override;

    ISequencerState* CurrentState() const { return currentState; }
    /// Forward, by the first way that may be taken.
    void ExitState();
    /// To the state before.
    void RollbackState();
    void Register(General::IServiceContainer& container, const Action& onComplete = {});

private:
    void Take(const SequencerTransition& transition);
    template <class F>
    TransitionList Select(F&& fits) const;

    Event<ISequencerState&> onEnterState, onExitState;
    ISequencerState* currentState = nullptr;
    StackWithCapacity<ISequencerState*> stateStack{StackDepth};
    std::vector<ISequencerState*> states;  // in the order of their adding
    TransitionList anyStateTransitions;
    std::vector<SequencerStatePtr> owned;  // removed ones too, since others may still lead to them
};

}  // namespace Modules::UiKit::FlowKit
