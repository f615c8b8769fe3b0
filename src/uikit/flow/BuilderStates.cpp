/*
 * Ties a sequencer state to the builder service: entering configures the builder and listens for
 * its exit event, which closes the state, and leaving removes that listener. Subclasses supply
 * only Start, which runs last, when the builder is initialised and the listener is in place.
 */
#include "uikit/flow/BuilderStates.h"

#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::FlowKit {

using namespace Builder;

void BuilderState::OnEnter() {
    SequencerState::OnEnter();
    const std::shared_ptr<IBuilderService> builder = IBuilderService::Find();
    if (!builder) return CloseState();
    const auto settings = std::dynamic_pointer_cast<IBuilderSettings>(Settings);
    // The cast gives null for missing settings as well as for settings of another type. Only the
    // second is an error; missing ones are passed on as null.
    if (Settings && !settings) throw Engine::InvalidCastError("The builder needs an IBuilderSettings");
    builder->Initialize(settings);
    Event<>& closed = builder->Events().OnExit;
    closed.Remove(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);  // if it was suspended, and now starts again
    closed.Add(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
    if (!Start()) CloseState();
}

void BuilderState::OnExit() {
    // The service is looked up again and may be null, as in programs without a builder.
    if (const auto builder = IBuilderService::Find())
        builder->Events().OnExit.Remove(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
    SequencerState::OnExit();
}

bool BuilderFreeLookState::Start() {
    IBuilderService::Get().StartFreeLook();
    return true;
}

bool BuilderUnlockState::Start() { return IBuilderService::Get().TryShowUnlock(); }

}  // namespace Modules::UiKit::FlowKit
