#pragma once
#include "uikit/flow/SequencerState.h"

namespace Modules::UiKit::FlowKit {

/// Hands over to the builder, and is over when the builder is left. A program without one goes on at once.
class BuilderState : public SequencerState {
public:
    void OnEnter() final;
    void OnExit() final;

protected:
    /// False when there is nothing to do in the builder.
    virtual bool Start() = 0;
};

/// Lets the player look round in what has been built.
class BuilderFreeLookState final : public BuilderState {
protected:
    bool Start() override;
};

/// Shows what has become free, if anything has.
class BuilderUnlockState final : public BuilderState {
protected:
    bool Start() override;
};

}  // namespace Modules::UiKit::FlowKit
