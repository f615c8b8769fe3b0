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
class SequencerTransition {
public:
    int Priority = TransitionPriority::Medium;  // lowest first
    ISequencerState* To = nullptr;
    PredicateList Predicates;
    std::string Alias;
    StateExitType ExitType = StateExitType::Exit;  // of the target state
    bool IsDefault = false;                        // used if no other is possible
    bool ShouldSuspendState = false;               // the current state will be resumed later

    SequencerTransition& SetPriority(int value) { return Priority = value, *this; }
    SequencerTransition& SetTargetState(ISequencerState& state) { return To = &state, *this; }
    SequencerTransition& SetAlias(std::string value) { return Alias = std::move(value), *this; }
    /// Suspending requires the exit type Rollback; these setters keep the two consistent.
    SequencerTransition& SetExitType(StateExitType value);
    SequencerTransition& SetShouldSuspendState(bool value);
    SequencerTransition& SetPredicates(PredicateList value) { return Predicates = std::move(value), *this; }
    SequencerTransition& AddPredicates(Predicate value) { return Predicates.push_back(std::move(value)), *this; }
    SequencerTransition& SetIsDefault(bool value) { return IsDefault = value, *this; }

    /// Whether the transition is currently possible. It isn't if the target offers a video whose
    /// placement is disabled.
    bool CheckPredicates() const;
};
using TransitionList = std::vector<std::shared_ptr<SequencerTransition>>;

}  // namespace Modules::UiKit::FlowKit
