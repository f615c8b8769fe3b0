#pragma once
#include "uikit/flow/SequencerState.h"

namespace Modules::UiKit::FlowKit {

/// Opens the builder, and finishes when the player leaves it. Finishes immediately in programs without one.
class BuilderState : public SequencerState {
public:
    void OnEnter() final;
    void OnExit() final;

protected:
    /// False if there is nothing to do in the builder.
    virtual bool Start() = 0;
};

/// Lets the player look around the park.
class BuilderFreeLookState final : public BuilderState {
protected:
    bool Start() override;
};

/// Shows newly unlocked items, if there are any.
class BuilderUnlockState final : public BuilderState {
protected:
    bool Start() override;
};

}  // namespace Modules::UiKit::FlowKit
