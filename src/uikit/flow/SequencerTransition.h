#pragma once
#include <functional>

#include "engine/base/Enum.h"
#include "engine/base/Object.h"

namespace Modules::UiKit::FlowKit {

class ISequencerState;

/// How a state is left when it closes itself: on to the next one, or back to the one before.
enum class StateExitType { Exit, Rollback };
REFLECT_ENUM(StateExitType, Exit, Rollback)

struct TransitionPriority {
    static constexpr int High = 0, Medium = 1, Low = 2;
};

using Predicate = std::function<bool()>;
using PredicateList = std::vector<Predicate>;

/// A way from one state of a flow to another.
class SequencerTransition {
public:
    int Priority = TransitionPriority::Medium;  // the lowest is tried first
    ISequencerState* To = nullptr;
    PredicateList Predicates;
    std::string Alias;
    StateExitType ExitType = StateExitType::Exit;  // of the state that it leads to
    bool IsDefault = false;                        // taken when no other can be
    bool ShouldSuspendState = false;               // the state that is left is not over

    SequencerTransition& SetPriority(int value) { return Priority = value, *this; }
    SequencerTransition& SetTargetState(ISequencerState& state) { return To = &state, *this; }
    SequencerTransition& SetAlias(std::string value) { return Alias = std::move(value), *this; }
    /// Who suspends a state comes back to it: these two go together.
    SequencerTransition& SetExitType(StateExitType value);
    SequencerTransition& SetShouldSuspendState(bool value);
    SequencerTransition& SetPredicates(PredicateList value) { return Predicates = std::move(value), *this; }
    SequencerTransition& AddPredicates(Predicate value) { return Predicates.push_back(std::move(value)), *this; }
    SequencerTransition& SetIsDefault(bool value) { return IsDefault = value, *this; }

    /// Whether it may be taken now. None leads to a screen that offers a video when there is none to offer.
    bool CheckPredicates() const;
};
using TransitionList = std::vector<std::shared_ptr<SequencerTransition>>;

}  // namespace Modules::UiKit::FlowKit
