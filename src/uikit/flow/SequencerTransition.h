#pragma once
#include <functional>

#include "engine/base/Enum.h"
#include "engine/base/Object.h"

namespace Modules::UiKit::FlowKit {

class ISequencerState;

/// Whether a state that closes itself leads to the next or the previous state.
enum class StateExitType { Exit, Rollback };
REFLECT_ENUM(StateExitType, Exit, Rollback)

struct TransitionPriority {
    static constexpr int High = 0, Medium = 1, Low = 2;
};

using Predicate = std::function<bool()>;
using PredicateList = std::vector<Predicate>;

/// A transition between two states of a flow.
class ISequencerTransition {
public:
    virtual ~ISequencerTransition() = default;
    int Priority = TransitionPriority::Medium;  // lowest first
    ISequencerState* To = nullptr;
    PredicateList Predicates;
    std::string Alias;
    StateExitType ExitType = StateExitType::Exit;  // of the target state
    bool IsDefault = false;                        // used if no other is possible
    bool ShouldSuspendState = false;               // the current state will be resumed later

    ISequencerTransition& SetPriority(int value) { return Priority = value, *this; }
    ISequencerTransition& SetTargetState(ISequencerState& state) { return To = &state, *this; }
    ISequencerTransition& SetAlias(std::string value) { return Alias = std::move(value), *this; }
    /// Suspending requires the exit type Rollback; these setters keep the two consistent.
    ISequencerTransition& SetExitType(StateExitType value);
    ISequencerTransition& SetShouldSuspendState(bool value);
    ISequencerTransition& SetPredicates(PredicateList value) { return Predicates = std::move(value), *this; }
    ISequencerTransition& AddPredicates(Predicate value) { return Predicates.push_back(std::move(value)), *this; }
    ISequencerTransition& SetIsDefault(bool value) { return IsDefault = value, *this; }

    /// Whether the transition is currently possible. It isn't if the target offers a video whose
    /// placement is disabled.
    virtual bool CheckPredicates() const = 0;
};
using TransitionList = std::vector<std::shared_ptr<ISequencerTransition>>;

/// Possible if all its conditions are met.
class SequencerTransition final : public ISequencerTransition {
public:
    bool CheckPredicates() const override;
};

}  // namespace Modules::UiKit::FlowKit
